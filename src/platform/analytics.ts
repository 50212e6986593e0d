/*
 * Sends analytics to Firebase through the interface shared with the web reporter.
 */
import { getAnalytics, logEvent, logScreenView, setUserId, setUserProperty } from '@react-native-firebase/analytics';

import type { AnalyticsReporter } from './analytics.types';

export const analytics: AnalyticsReporter = {
  async logEvent(name, parameters) {
    // The result is not returned, so the caller's promise resolves without waiting for Firebase.
    logEvent(getAnalytics(), name, parameters);
  },
  logScreenView: (screenName, screenClass = screenName) =>
    logScreenView(getAnalytics(), { screen_name: screenName, screen_class: screenClass }),
  setUserId: (id) => setUserId(getAnalytics(), id),
  setUserProperty: (name, value) => setUserProperty(getAnalytics(), name, value),
};
