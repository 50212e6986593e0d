/*
 * Draws the tabs, their top bar, the till cards and the floating PIN button around one
 * MainController, created at the first render and kept from then on. The components read the
 * controller's view through useSyncExternalStore and hand its methods to their children as
 * handlers, so a press goes to the controller and comes back as a new view. The hooks in
 * MainScreen connect the same controller to the store, to outside events and to the parent.
 */
import { memo, useEffect, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import type { MainNavigation, ShellProps } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { R } from '#/resource/registry';
import { SetMainNavigatorAction } from '#/store/actionTypes';
import { FloatingPinButton } from '#/uikit/buttons/FloatingPinButton';
import { GenerateBarCodeView } from '#/uikit/codes/GenerateBarCodeView';
import { GeneratePinView } from '#/uikit/codes/GeneratePinView';

import { MainController } from './main/MainController';
import { MainTabs } from './main/MainTabs';
import { MainTopBar } from './main/MainTopBar';
import { TabPropsContext } from './main/TabContent';
import { useBookings } from './main/useBookings';
import { useMemberChanges, useOutsideEvents, useWorkInFront } from './main/useMainEffects';
import { useReturningMember } from './main/useReturningMember';

interface MainScreenProps {
  navigation: MainNavigation;
  screenProps: ShellProps;
}

/** A component of its own, so that a change of the tab does not render the cards. */
const TillCards = memo(function TillCards({ main }: { main: MainController }) {
  // The snapshot is a single field, and React compares it with Object.is. A view that differs only
  // in position or stack therefore causes no render here.
  const card = useSyncExternalStore(main.subscribe, () => main.getView().card);
  const isWaitingForPin = useSyncExternalStore(main.subscribe, () => main.getView().isWaitingForPin);
  const pinFailure = useSyncExternalStore(main.subscribe, () => main.getView().pinFailure);
  return (
    <>
      <GeneratePinView
        visible={card === 'pin'}
        animated={R.Constants.useFloatingPinButton}
        isFetching={isWaitingForPin}
        failure={pinFailure}
        onPINPress={() => void main.pin.request()}
        onClosePress={main.closePin}
      />
      <GenerateBarCodeView visible={card === 'barcode'} onClosePress={main.closeCard} />
    </>
  );
});

const FloatingPin = memo(function FloatingPin({ main, position }: { main: MainController; position: number }) {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  // Reduced to a boolean, so a switch between the barcode and no card leaves this button as it is.
  const showPin = useSyncExternalStore(main.subscribe, () => main.getView().card === 'pin');
  const sheetMode = useSyncExternalStore(main.subscribe, () => main.getView().sheetMode);
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // at every render, also while nobody is logged in.
  if (!R.Constants.useFloatingPinButton || !isLoggedIn) return null;
  return (
    <FloatingPinButton
      currentTab={position}
      searchStoresMapContentMode={sheetMode}
      showPin={showPin}
      onPinButtonPressed={main.showPin}
    />
  );
});

/** The tabs with their top bar. The cards that members show at the till open above them. */
export function MainScreen({ navigation, screenProps }: MainScreenProps) {
  const { barStyle, currentTab, isOpen, onMainRef } = screenProps;
  const store = useAppStore();
  const latest = useRef({ navigation, screenProps });
  // Without a dependency list this runs after every commit and before the passive effects. The
  // controller outlives many renders, and reading latest.current gives it the props of the last
  // committed one.
  useLayoutEffect(() => {
    latest.current = { navigation, screenProps };
  });
  const main = useLazyRef(() => new MainController(store, () => latest.current));
  // Built once from the first props, so the context value keeps its identity and does not itself
  // make the tabs render. Later screenProps do not change this object reference.
  const tabProps = useLazyRef(() => main.tabProps(latest.current));
  // Keeps the tab of the first render. A later change of currentTab does not alter the initial
  // value given to MainTabs.
  const initialTab = useRef(currentTab).current;
  // The whole view is the snapshot here, so getView has to return the same object until something
  // changes, or React would render without end. Both methods are passed without their object and
  // must work that way.
  const { position, stack, isBarHidden, reported } = useSyncExternalStore(main.subscribe, main.getView);

  useWorkInFront(main);
  useOutsideEvents(main);
  useBookings(main.access);
  useMemberChanges(main, position);
  useReturningMember(main);
  useEffect(() => {
    store.dispatch(SetMainNavigatorAction.of({ mainNavigator: navigation, hideTopView: main.hideTopView }));
  }, [main, navigation, store]);
  useEffect(() => {
    onMainRef(main.handle);
    // The parent gets null on unmount, so it does not keep the handle of a screen that is gone.
    return () => onMainRef(null);
  }, [main, onMainRef]);
  useEffect(() => {
    // Only opening the drawer closes the keyboard; closing the drawer has no effect on it.
    if (isOpen) Keyboard.dismiss();
  }, [isOpen]);

  return (
    <View style={styles.container} testID={R.IDs.tabbarContainer}>
      <TillCards main={main} />
      <MainTopBar
        access={main.access}
        position={position}
        stack={stack}
        isHidden={isBarHidden}
        reported={reported}
        barStyle={barStyle}
        isDrawerOpen={isOpen}
        goBack={main.goBack}
        showPin={main.showPin}
        showBarCode={main.showBarCode}
        openQuarvel={main.openQuarvel}
      />
      <TabPropsContext value={tabProps}>
        <MainTabs
          access={main.access}
          initial={initialTab}
          onRef={main.onTabs}
          onStateChange={main.onTabsChanged}
          onTabbarItemPress={main.onTabPressed}
        />
      </TabPropsContext>
      <FloatingPin main={main} position={position} />
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
