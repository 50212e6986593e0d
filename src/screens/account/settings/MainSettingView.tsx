/*
 * Shows the settings menu, with a sign-in prompt above it for visitors who are not signed in.
 * `useMenuScreen` supplies the groups of items, which are filtered by sign-in state and drawn by
 * `MenuGroup`; a press then goes through `choose`, which picks the way to open the item. The title
 * is left out inside a tab.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { getSessionInfo } from '#/action/session/sessionInfo';
import { useIsInTab } from '#/app/gate/useIsInTab';
import { Communication } from '#/core/communication';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { RequireLoginView } from '#/uikit/page/RequireLoginView';

import { type MenuItem, textOf } from '../menu/menuItem';
import { useMenuScreen } from '../menu/menuScreen';
import { SettingItemView } from '../menu/SettingItemView';
import { Signature } from '../menu/Signature';
import { openWebEntry } from '../menu/webEntry';

type Navigation = StackNavigationProp<Routes>;

/**
 * The first match decides. The key 'browser' launches the URL even if the item has a callback, and
 * a callback wins over a `routeName`. An item with none of these is opened as a web entry.
 */
function choose(item: MenuItem, navigation: Navigation): void {
  const { key, routeName, url, callback } = item;
  if (key === 'browser') Communication.launchURL(url);
  else if (callback) callback(navigation);
  else if (routeName) navigation.navigate(routeName as 'ProfileSetting', { title: textOf(item) });
  else openWebEntry(item, navigation);
}

/** In editions with favourite stores, this fetches what the member has changed on another phone. */
function useFreshMember(): void {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  // Reads the sign-in state from the store without subscribing to it, so the fetch belongs to the
  // opening of the menu and does not run again because the member signs in while it is open.
  useEffect(() => {
    if (!R.Constants.enableFavoriteStore || !getState().user.isLoggedIn) return;
    // The action has already logged the failure.
    dispatch(getSessionInfo()).catch(() => undefined);
  }, [dispatch, getState]);
}

function MenuGroup({ items, navigation }: { items: readonly MenuItem[]; navigation: Navigation }) {
  // The group draws the line above its first item, and each item the line below itself. Three
  // items thus get four lines, with none drawn twice between neighbours.
  const line = { borderColor: R.Colors.sectionDivider };
  // One switch controls both looks: items get either their own icon or the "next" icon, not both.
  const hasIcons = R.Layout.useMenuItemStyleForSettingItem;
  return (
    <View style={[styles.group, line]}>
      {items.map((item) => (
        <View key={item.key} testID={R.IDs.settingMenuList} style={[styles.item, line]}>
          <SettingItemView
            title={item.title}
            translated={item.translated}
            itemKey={item.key}
            icon={hasIcons ? item.icon : undefined}
            showIconNext={!hasIcons}
            onClicked={() => choose(item, navigation)}
          />
        </View>
      ))}
    </View>
  );
}

/** The menu of the settings. */
export function MainSettingView() {
  const navigation = useNavigation<Navigation>();
  const { params } = useRoute<RouteProp<Routes, 'MainSetting'>>();
  const isInTab = useIsInTab();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const { menuItems } = useMenuScreen('MainSettingView', { navigation });
  useFreshMember();

  const { groupMarginItemSetting: gap, useMenuItemStyleForSettingItem } = R.Layout;
  // Only an explicit false shows an item to signed-out visitors, so an item without `requireLogin`
  // stays hidden from them. Groups that end up empty are removed, because each would add a gap and
  // `items[0]!.key` below needs a first item.
  const groups = menuItems
    .map((group) => group.filter(({ requireLogin }) => isLoggedIn || requireLogin === false))
    .filter((group) => group.length > 0);
  return (
    <Page
      title={isInTab ? undefined : (params?.title ?? R.I18n.t('setting'))}
      statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SETTING}
      scrolls="page"
      scrollProps={{ showsVerticalScrollIndicator: false }}
    >
      {isLoggedIn ? (
        !useMenuItemStyleForSettingItem && <View style={{ height: gap }} />
      ) : (
        <RequireLoginView
          msg={R.I18n.t('requireLoginText')}
          wraperStyle={styles.prompt}
          containerStyle={styles.promptPlace}
          onPress={() => navigation.navigate('Login')}
        />
      )}
      <View style={{ gap }}>
        {groups.map((items) => (
          <MenuGroup key={items[0]!.key} items={items} navigation={navigation} />
        ))}
      </View>
      <View style={styles.space} />
      <Signature navigation={navigation} style={{ paddingVertical: R.Dimens.signaturePaddingVertical }} />
    </Page>
  );
}

/** Otherwise the sign-in prompt would fill the page. */
const asHighAsItsContent = { flexBasis: 'auto', flexGrow: 0, flexShrink: 0 } as const;

/**
 * `space` grows into the height that a short menu leaves over and so pushes the signature down.
 * The hairlines use the thinnest width that the device can draw.
 */
const styles = StyleSheet.create({
  prompt: asHighAsItsContent,
  promptPlace: { ...asHighAsItsContent, paddingVertical: 16 },
  group: { borderTopWidth: StyleSheet.hairlineWidth },
  item: { borderBottomWidth: StyleSheet.hairlineWidth },
  space: { flexGrow: 1 },
});
