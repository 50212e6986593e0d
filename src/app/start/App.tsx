import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, LogBox, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { UserService } from '#/action/userService';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';
import { moveTo } from '#/uikit/motion';
import { Popup } from '#/uikit/Popup';
import { Toast } from '#/uikit/Toast';

import { rootPages, RootStackNavigator } from '../shell/RootStackNavigator';
import type { Editions } from './edition';
import { firstTab } from './firstTab';
import { showArrivingMessages } from './root/arrivingMessages';
import { followConnection } from './root/connection';
import { showNewestMessage } from './root/newestMessage';
import { followPushToken, readPushToken } from './root/pushToken';
import { endUnfinishedRegistration } from './root/registration';
import { followTaps } from './root/tappedNotifications';
import { SplashScreen } from './SplashScreen';
import { useEditionSwitch } from './useEditionSwitch';

interface AppProps extends Editions {
  onFirstScreen: () => void;
}

/** The system's start picture stays until the splash has surely been drawn. */
const HIDE_LAUNCH_SCREEN_AFTER = 100;
/** After the splash: the first screen has the phone to itself. */
const REST = 1000;
const FADE = { duration: 250 };

// Screens hand callbacks to each other with the routes; nothing restores those from a text.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

/** What the app does all the time, whatever it shows. */
function useBackgroundWork(store: AppStore, onTapped: () => void): void {
  useEffect(() => {
    endUnfinishedRegistration(store);
    const timer = setTimeout(() => void lifecycle.hideLaunchScreen(), HIDE_LAUNCH_SCREEN_AFTER);
    const stops = [
      followConnection(store),
      followPushToken(store),
      showArrivingMessages(store),
      followTaps(store, onTapped),
    ];
    return () => {
      clearTimeout(timer);
      stops.forEach((stop) => stop());
    };
  }, [onTapped, store]);
}

function useBadge(): void {
  const numOfUnopenedCoupon = useAppSelector(({ user }) => user.numOfUnopenedCoupon);
  const numOfUnreadMessages = useAppSelector(({ inbox }) => inbox.numOfUnreadMessages);
  const shown = useRef({ numOfUnopenedCoupon, numOfUnreadMessages });
  useEffect(() => {
    const last = shown.current;
    if (last.numOfUnopenedCoupon === numOfUnopenedCoupon && last.numOfUnreadMessages === numOfUnreadMessages) return;
    shown.current = { numOfUnopenedCoupon, numOfUnreadMessages };
    UserService.checkBadgeNumber(shown.current);
  }, [numOfUnopenedCoupon, numOfUnreadMessages]);
}

/** Chooses what fills the screen: the splash, then the first screen; above all of it the app's one popup and toast. */
export function App({ currentApp, listResource, changeApp, onFirstScreen }: AppProps) {
  const store = useStore() as AppStore;
  const [isLoading, setLoading] = useState(true);
  /** The splash fades away over the first screen, which would otherwise come together in plain sight. */
  const [hasSplash, setSplash] = useState(true);
  const opacity = useLazyRef(() => new Animated.Value(1));
  const isRestarting = useEditionSwitch(Boolean(listResource?.length));
  const isConfiguring = useAppSelector(({ config }) => config.isShowed);
  const hasChosen = useAppSelector(({ config }) => config.appName !== '') || !listResource;

  // A link counts for the member, or the guest, who opened it.
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const [linked, setLinked] = useState<{ tab?: number; isLoggedIn: boolean }>({ isLoggedIn });
  if (linked.isLoggedIn !== isLoggedIn) setLinked({ isLoggedIn });
  const currentTab = useAppSelector((state) => firstTab(state, linked.tab));

  const hasTapped = useRef(false);
  useBackgroundWork(store, useCallback(() => (hasTapped.current = true), []));
  useBadge();

  const completeSplash = useCallback(
    (success: boolean, tab?: number) => {
      if (tab !== undefined) setLinked({ tab, isLoggedIn: store.getState().user.isLoggedIn });
      setLoading(!success);
    },
    [store],
  );
  const completeConfig = () => {
    opacity.setValue(1);
    setSplash(true);
    setLoading(true);
  };

  useEffect(() => {
    if (isLoading) return;
    const frame = requestAnimationFrame(() => {
      moveTo(opacity, 0, FADE).start(() => {
        setSplash(false);
        onFirstScreen();
      });
    });
    const timer = setTimeout(() => {
      void readPushToken(store);
      // Who came by a notification has something to read already.
      if (R.Constants.enableDynamicMessagePopup && !hasTapped.current) void showNewestMessage(store);
      hasTapped.current = false;
    }, REST);
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [isLoading, onFirstScreen, opacity, store]);

  const { ConfigurationScreen } = rootPages;
  const renderContent = () => {
    if (isRestarting) return <View style={styles.waiting} />;
    if (isConfiguring && ConfigurationScreen) {
      return (
        <ConfigurationScreen
          listResource={listResource}
          changeApp={changeApp}
          currentApp={hasChosen ? currentApp : undefined}
          onClosed={completeConfig}
        />
      );
    }
    return (
      <>
        {!isLoading && <RootStackNavigator currentApp={currentApp} currentTab={currentTab} />}
        {hasSplash && (
          <Animated.View style={[StyleSheet.absoluteFill, { opacity, pointerEvents: isLoading ? 'auto' : 'none' }]}>
            <SplashScreen onCompleted={completeSplash} />
          </Animated.View>
        )}
      </>
    );
  };
  return (
    <View style={styles.screen}>
      {renderContent()}
      <Popup />
      <Toast />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  waiting: { backgroundColor: '#FFFFFF', flex: 1 },
});
