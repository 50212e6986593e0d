/*
 * Wraps the navigators of the inbox and the ranking as screens of their own. The inbox screen
 * clears the stack when a link arrives, and the ranking screen adds an alert about a lost
 * connection.
 */
import type { NavigationProp } from '@react-navigation/native';
import { type ComponentType, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { links } from '#/platform/links';
import { R } from '#/resource/registry';
import { NinjaView, type NinjaViewHandle } from '#/uikit/popups/NinjaView';

/*
 * Pages above the tabs for features that are tabs in other editions.
 */

interface InboxProps {
  screenProps: { rootNavigation: NavigationProp<Routes> };
}

/**
 * Call this outside of rendering. Each call creates a new component type, which React would mount
 * afresh, losing the state of the pages inside.
 */
export function inboxPage(InboxNavigator: ComponentType<InboxProps>) {
  return function InboxScreen({ navigation }: { navigation: NavigationProp<Routes> & { popToTop(): void } }) {
    useEffect(
      () =>
        // The link's own screen opens above the tabs.
        links.subscribe(() => {
          // If another page is in front, the stack is left as it is.
          if (navigation.isFocused()) navigation.popToTop();
        }),
      [navigation],
    );
    return <InboxNavigator screenProps={{ rootNavigation: navigation }} />;
  };
}

export function rankingPage(RankingNavigator: ComponentType<{ isShowHeader: boolean }>) {
  return function RankingScreen({ isShowHeader = true }: { isShowHeader?: boolean }) {
    const isConnected = useAppSelector(({ connection }) => connection.isConnected);
    const alert = useRef<NinjaViewHandle>(null);
    useEffect(() => {
      // The effect also runs on mounting, so a member who opens the page offline sees the alert at
      // once.
      if (!isConnected) alert.current?.summon(true, R.I18n.t('error_no_internet_connection'));
    }, [isConnected]);
    return (
      <View style={styles.screen}>
        <RankingNavigator isShowHeader={isShowHeader} />
        <NinjaView ref={alert} backgroundColor={R.Colors.bottomAlert} />
      </View>
    );
  };
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
