/*
 * Reports the app's phase and the back button from React Native, and holds the launch screen from
 * the moment this module loads until `hideLaunchScreen` is called. Both subscriptions return a
 * function that ends them.
 */
import * as SplashScreen from 'expo-splash-screen';
import { AppState, BackHandler, type AppStateStatus } from 'react-native';

import type { AppPhase, Lifecycle } from './lifecycle.types';

// The launch screen stays until the app has something to show.
SplashScreen.preventAutoHideAsync().catch(() => undefined);

/**
 * Other values, such as `unknown` or null, count as `active`.
 */
const phaseOf = (status: AppStateStatus | null): AppPhase =>
  status === 'background' || status === 'inactive' ? status : 'active';

export const lifecycle: Lifecycle = {
  phase: () => phaseOf(AppState.currentState),
  subscribe(listener) {
    const subscription = AppState.addEventListener('change', (status) => listener(phaseOf(status)));
    return () => subscription.remove();
  },
  onBackButton(listener) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
  exit: () => BackHandler.exitApp(),
  hideLaunchScreen: () => SplashScreen.hideAsync(),
};
