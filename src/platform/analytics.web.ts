/*
 * Keeps analytics calls in `phone.analytics` instead of sending them, one entry per call and in
 * call order.
 */
import type { AnalyticsReporter } from './analytics.types';
import { phone, type ReportedAnalytics } from './phoneControls.web';

/**
 * Being async, it turns an error in `push` into a rejected promise.
 */
async function report(entry: ReportedAnalytics): Promise<void> {
  phone.analytics.push(entry);
}

export const analytics: AnalyticsReporter = {
  logEvent: (name, parameters = {}) => report({ kind: 'event', name, parameters }),
  logScreenView: (screenName, screenClass = screenName) =>
    report({ kind: 'screen', name: screenName, parameters: { screenClass } }),
  setUserId: (value) => report({ kind: 'userId', name: 'userId', value }),
  setUserProperty: (name, value) => report({ kind: 'userProperty', name, value }),
};
