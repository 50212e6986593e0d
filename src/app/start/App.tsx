import { useCallback, useEffect, useRef, useState } from 'react';
import { LogBox, StyleSheet, View } from 'react-native';

import { UserService } from '#/action/userService';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { R } from '#/resource/registry';
import { CongratsFirework } from '#/uikit/popups/CongratsFirework';
import { LayerHost } from '#/uikit/popups/Layer';
import { Popup } from '#/uikit/popups/Popup';
import { Toast } from '#/uikit/popups/Toast';

import { followLinks } from '../shell/arrivals';
import { EarlyTools } from '../shell/EarlyTools';
import { rootPages, RootStackNavigator } from '../shell/RootStackNavigator';
import type { Editions } from './edition';
import { firstTab } from './firstTab';
import { showArrivingMessages } from './rootWork/arrivingMessages';
import { followConnection } from './rootWork/connection';
import { showNewestMessage } from './rootWork/newestMessage';
import { followPushToken, readPushToken } from './rootWork/pushToken';
import { endUnfinishedRegistration } from './rootWork/registration';
import { followTaps } from './rootWork/tappedNotifications';
import { splash, useSplash } from './splash';
import { StartUp } from './startUp/StartUp';
import { useEditionSwitch } from './useEditionSwitch';

/** After the splash: the first screen has the phone to itself. */
const REST = 1000;

// Screens hand callbacks to each other with the routes; nothing restores those from a text.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

function useBadge(): void {
  const numOfUnopenedCoupon = useAppSelector(({ user }) => user.numOfUnopenedCoupon);
  const numOfUnreadMessages = useAppSelector(({ inbox }) => inbox.numOfUnreadMessages);
  const counts = `${numOfUnopenedCoupon} ${numOfUnreadMessages}`;
  const last = useRef(counts);
  useEffect(() => {
    // Not at the start: an empty badge also takes the notifications away that the member has yet to see.
    if (last.current !== counts) UserService.checkBadgeNumber({ numOfUnopenedCoupon, numOfUnreadMessages });
    last.current = counts;
  }, [counts, numOfUnopenedCoupon, numOfUnreadMessages]);
}

/** What the app does all the time, whatever it shows; and once, when the splash has gone. */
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
      // Who came by a notification has something to read already.
      if (R.Constants.enableDynamicMessagePopup && !hasTapped.current) void showNewestMessage(store);
      hasTapped.current = false;
    }, REST);
    return () => clearTimeout(timer);
  }, [isSplashOver, store]);
  useBadge();
}

/** Chooses what fills the screen behind or over the splash; above all of it the app's one popup and toast. */
export function App({ currentApp, listResource, changeApp }: Editions) {
  const store = useAppStore();
  const [hasScreen, setScreen] = useState(false);
  const [hasEarlyTools, setEarlyTools] = useState(false);
  const isSplashOver = useSplash().logo === 'over' && hasScreen;
  useRootWork(isSplashOver);
  useEffect(() => followLinks(currentApp.name), [currentApp.name]);

  const isRestarting = useEditionSwitch(Boolean(listResource?.length));
  const isConfiguring = useAppSelector(({ config }) => config.isShowed);
  const hasChosen = useAppSelector(({ config }) => config.appName !== '') || !listResource;

  // A link counts for the member, or the guest, who opened it.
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
          changeApp={changeApp}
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
