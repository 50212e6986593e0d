/*
 * Builds the card's state, publishes it in the shared T.Point tables and then lets the functions
 * of the edition's layout draw the parts. The order matters: the tables must be filled before a
 * layout function runs, because those functions get no arguments and read the tables instead.
 * Components deeper in the tree get the same card through CardProvider. A pull-down drives the
 * refreshing flag, which goes both to the refresh control and to the card's content.
 */
import type { NavigationProp } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { TabProps } from '#/app/gate/shell';
import { Toast } from '#/core/handles/toast';
import { openExchange } from '#/core/navigation/commonPages';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { headerHeight } from '#/template/point/headerHeight';
import type { PointActions } from '#/template/pointBlocks';
import { T } from '#/template/registry';
import { floatingPinRoom } from '#/uikit/buttons/FloatingPinButton';
import { FireworkView } from '#/uikit/points/FireworkView';
import { RefreshableView } from '#/uikit/refresh/RefreshableView';
import { SimpleRefreshControl } from '#/uikit/refresh/SimpleRefreshControl';
import { usePullDown } from '#/uikit/refresh/usePullDown';
import { LargestTextScale } from '#/uikit/text/AppText';

import { bandHeight } from './baseBlocks';
import { CardBackground } from './CardBackground';
import { type Card, CardProvider } from './cardContext';
import { pointBlocks } from './pointBlocks';
import { refreshCard } from './refreshCard';
import { useCardContent } from './useCardContent';

function pointActions(card: Card): PointActions {
  const { navigate } = card.props.screenProps.rootNavigation;
  return {
    navigateImageView: (url, title, iconName, textEmpty) => navigate('ImageView', { url, title, iconName, textEmpty }),
    navigateWebPageScreen: (url, topBarTitle) => navigate('WebPage', { url, useTopBar: true, topBarTitle }),
    navigateToExchangeScreen: openExchange,
  };
}

/** Layouts read these tables while they draw. */
function offerToLayout(card: Card): void {
  // Object.assign changes the existing tables in place, so code that holds a reference to one of
  // them sees the new entries. Entries with other names stay as they are.
  const { state, props, valNotDrawRegisterButton, currencies } = card;
  Object.assign(T.Point.Values, { state, props, valNotDrawRegisterButton, currencies });
  Object.assign(T.Point.Actions, pointActions(card));
  Object.assign(T.Point.Components, pointBlocks(card));
}

function top(): ReactNode {
  const { Layout, ShowSubBackgroundOnTop } = T.Point.Template;
  // Without the sub-background, the top is as high as its own view. Otherwise headerHeight fixes
  // it, and a strip of 4 plus a spacer of bandHeight() - 4 follow the view, which together take
  // exactly bandHeight().
  if (!ShowSubBackgroundOnTop) return Layout.TopView?.();
  return (
    <View style={{ height: headerHeight(), width: '100%' }}>
      {Layout.TopView?.()}
      <View style={{ backgroundColor: R.Colors.subBackgroundCurrentPoint, height: 4 }} />
      <View style={{ height: bandHeight() - 4 }} />
    </View>
  );
}

interface PointCardProps {
  navigation: NavigationProp<Routes>;
  screenProps: TabProps;
  /** The sign-in prompt covers the card, which has no content then. */
  isGated: boolean;
}

/** The member's card in the edition's layout. */
export function PointCard({ navigation, screenProps, isGated }: PointCardProps) {
  // The flag has to exist before the content is built, because useCardContent takes it as an
  // argument.
  const { refreshing, onRefresh } = usePullDown(refreshCard);
  const { card, setContentHeight } = useCardContent(
    { navigation, screenProps: { ...screenProps, ninjaCallback: Toast.tell } },
    refreshing,
  );
  // Runs in each render, before any function of the layout is called below. Moved into an effect,
  // it would leave the layout drawing with the entries of the previous render.
  offerToLayout(card);
  const { Layout, ShowCongratAnimation, SemiTop, useRefreshControl } = T.Point.Template;
  const { Background, BottomView, BottomEmptyView } = Layout;
  // BottomEmptyView serves both the gated card and a layout without a BottomView. When the result
  // is empty, the room for the floating pin button is left out too.
  const bottom = (isGated ? BottomEmptyView : (BottomView ?? BottomEmptyView))?.();
  // Only heights above zero reach setContentHeight, so a layout pass without any height does not
  // overwrite the last measured one.
  return (
    <LargestTextScale value={1.2}>
      <CardProvider value={card}>
        <RefreshableView
          refreshControl={
            useRefreshControl ? <SimpleRefreshControl refreshing={refreshing} onRefresh={onRefresh} /> : undefined
          }
          onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setContentHeight(layout.height)}
          style={styles.card}
        >
          {Background && <CardBackground style={Background.style}>{Background.children()}</CardBackground>}
          {ShowCongratAnimation && <FireworkView />}
          {top()}
          {card.props.user.isLoggedIn && SemiTop()}
          {!isGated && Layout.ContentView?.()}
          {bottom}
          {!!bottom && <View style={{ height: floatingPinRoom() }} />}
          {Layout.ConditionPointView?.()}
          {!isGated && Layout.FloatingView?.()}
        </RefreshableView>
      </CardProvider>
    </LargestTextScale>
  );
}

const styles = StyleSheet.create({ card: { alignItems: 'center', flex: 1 } });
