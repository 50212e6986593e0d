import { getLogger } from '#/core/log/AppLogger';
import { maskUrl } from '#/core/log/masking';
import { analytics } from '#/platform/analytics';

import type { AnalyticsEvents, PageEvent, PageEventParameters } from './events';
import { MappingRouteNameHelper, type TrackedRoute } from './screenNames';

const log = getLogger('FA');

let lastScreenName: string | undefined;

/** Callers do not wait for reports. A failed report is only logged. */
function inBackground(report: Promise<void>): void {
  report.catch((error: unknown) => log.warn('report failed', error));
}

type EventWithoutParameters = {
  [Name in keyof AnalyticsEvents]: AnalyticsEvents[Name] extends undefined ? Name : never;
}[keyof AnalyticsEvents];

function logEvent(name: EventWithoutParameters): void;
function logEvent<Name extends Exclude<keyof AnalyticsEvents, EventWithoutParameters>>(
  name: Name,
  parameters: AnalyticsEvents[Name],
): void;
function logEvent(name: PageEvent, parameters: PageEventParameters): void;
function logEvent(name: string, parameters: { [key: string]: unknown } = {}): void {
  const { url } = parameters;
  // Addresses may carry a session or a PIN.
  const reported = typeof url === 'string' ? { ...parameters, url: maskUrl(url) } : parameters;
  inBackground(analytics.logEvent(name, reported));
  log.info(name, reported);
}

export const Analytics = {
  MappingRouteNameHelper,
  logEvent,

  setUserId(id: string | null): void {
    inBackground(analytics.setUserId(id));
  },

  setUserProperty(name: string, value: string | null): void {
    inBackground(analytics.setUserProperty(name, value));
  },

  /** Reports a view of the route's screen, by default the focused one. A repeated screen name counts once. */
  trackingRoute(route?: TrackedRoute): void {
    const screenName = MappingRouteNameHelper(route);
    if (screenName === lastScreenName) return;
    lastScreenName = screenName;
    inBackground(analytics.logScreenView(screenName));
    log.info('screenName', screenName);
  },
};
