import { useCallback, useEffect, useRef, useState } from 'react';
import { LogBox, StyleSheet, View } from 'react-native';

import { UserService } from '#/action/userService';
import { followLinks } from '#/app/shell/arrivals';
import { EarlyTools } from '#/app/shell/EarlyTools';
import { rootPages, RootStackNavigator } from '#/app/shell/RootStackNavigator';
import { followTaps } from '#/app/shell/tappedNotifications';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { R } from '#/resource/registry';
import { CongratsFirework } from '#/uikit/popups/CongratsFirework';
import { LayerHost } from '#/uikit/popups/Layer';
import { Popup } from '#/uikit/popups/Popup';
import { Toast } from '#/uikit/popups/Toast';

import type { Editions } from './edition';
import { firstTab } from './firstTab';
import { showArrivingMessages } from './rootWork/arrivingMessages';
import { followConnection } from './rootWork/connection';
import { showNewestMessage } from './rootWork/newestMessage';
import { followPushToken, readPushToken } from './rootWork/pushToken';
import { endUnfinishedRegistration } from './rootWork/registration';
import { splash, useSplash } from './splash';
import { StartUp } from './startUp/StartUp';
import { useEditionSwitch } from './useEditionSwitch';

/** After the splash, this work waits so that it does not slow down the first screen. */
const REST = 1000;

// Routes carry callbacks. This is safe, because the app never stores the navigation state.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

function useBadge(): void {
  const numOfUnopenedCoupon = useAppSelector(({ user }) => user.numOfUnopenedCoupon);
  const numOfUnreadMessages = useAppSelector(({ inbox }) => inbox.numOfUnreadMessages);
  const counts = `${numOfUnopenedCoupon} ${numOfUnreadMessages}`;
  const last = useRef(counts);
  useEffect(() => {
    // Not at start: setting the badge to 0 also removes unread notifications.
    if (last.current !== counts) UserService.checkBadgeNumber({ numOfUnopenedCoupon, numOfUnreadMessages });
    last.current = counts;
  }, [counts, numOfUnopenedCoupon, numOfUnreadMessages]);
}

/** Work that does not depend on the screen. Some of it runs all the time, some only once, after the splash. */
function useRootWork(isSplashOver: boolean): void {
  const store = useAppStore();
  const hasTapped = useRef(false);
  useEffect(() => {
    endUnfinishedRegistration(store);
    const stops = [
      followConnection(store),
      followPushToken(store),
      showArrivingMessages(store),
      followTaps(store, () => {
        hasTapped.current = true;
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, [store]);
  useEffect(() => {
    if (!isSplashOver) return;
    const timer = setTimeout(() => {
      void readPushToken(store);
      // A member who has tapped a notification is reading that one.
      if (R.Constants.enableDynamicMessagePopup && !hasTapped.current) void showNewestMessage(store);
      hasTapped.current = false;
    }, REST);
    return () => clearTimeout(timer);
  }, [isSplashOver, store]);
  useBadge();
}

/** Chooses what fills the screen. The app's only popup and toast are above it. */
export function App({ currentApp, listResource }: Editions) {
  const store = useAppStore();
  const [hasScreen, setScreen] = useState(false);
  const [hasEarlyTools, setEarlyTools] = useState(false);
  const isSplashOver = useSplash().logo === 'over' && hasScreen;
  useRootWork(isSplashOver);
  useEffect(() => followLinks(currentApp.name), [currentApp.name]);

  const isRestarting = useEditionSwitch(Boolean(listResource?.length));
  const isConfiguring = useAppSelector(({ config }) => config.isShowed);
  const hasChosen = useAppSelector(({ config }) => config.appName !== '') || !listResource;

  // After a sign-in or sign-out, the link of the start no longer decides the first tab.
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const [linked, setLinked] = useState<{ tab?: number; isLoggedIn: boolean }>({ isLoggedIn });
  if (linked.isLoggedIn !== isLoggedIn) setLinked({ isLoggedIn });
  const currentTab = useAppSelector((state) => firstTab(state, linked.tab));

  const showFirstScreen = useCallback(
    (tab?: number) => {
      splash.change({ place: 'above' });
      setLinked({ tab, isLoggedIn: store.getState().user.isLoggedIn });
      setScreen(true);
    },
    [store],
  );
  const completeConfig = () => {
    splash.restart();
    setScreen(false);
    setEarlyTools(false);
  };
  useEffect(() => {
    if (isSplashOver) splash.change({ place: 'leaving' });
  }, [isSplashOver]);

  const { ConfigurationScreen } = rootPages;
  const renderContent = () => {
    if (isConfiguring) {
      return (
        <ConfigurationScreen
          listResource={listResource}
          currentApp={hasChosen ? currentApp : undefined}
          onClosed={completeConfig}
        />
      );
    }
    if (isRestarting) return <View style={styles.restarting} />;
    if (hasEarlyTools) return <EarlyTools onClose={() => setEarlyTools(false)} />;
    if (!hasScreen) return <StartUp onReady={showFirstScreen} onHold={() => setEarlyTools(true)} />;
    return <RootStackNavigator currentTab={currentTab} />;
  };
  return (
    <View style={styles.screen}>
      <LayerHost>{renderContent()}</LayerHost>
      <Popup />
      <Toast />
      <CongratsFirework />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  restarting: { backgroundColor: '#FFFFFF', flex: 1 },
});
