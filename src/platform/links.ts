/*
 * Passes links between the app and the phone, and opens the settings page that fits a request. On
 * Android, location and notifications have system pages of their own, which open through intents.
 */
import * as Application from 'expo-application';
import { Linking, Platform } from 'react-native';

import type { Links } from './links.types';

export const links: Links = {
  initial: () => Linking.getInitialURL(),
  subscribe(listener) {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  canOpen: (url) => Linking.canOpenURL(url),
  async open(url) {
    await Linking.openURL(url);
  },
  async openSettings(page) {
    // On iOS, an app can only open its own settings page, which has both switches.
    if (Platform.OS === 'ios' || page === 'app') return Linking.openSettings();
    if (page === 'location') return Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS');
    // Only `notifications` on Android gets here. The page needs the package name to know whose
    // switches to show.
    return Linking.sendIntent('android.settings.APP_NOTIFICATION_SETTINGS', [
      { key: 'android.provider.extra.APP_PACKAGE', value: Application.applicationId ?? '' },
    ]);
  },
};
