/*
 * Opens a shop's booking page, or the member's booking history, in the app's web page screen. Both
 * actions come from one factory and differ only in how they rewrite the address. For a page of the
 * platform the member's fields are read from the state when the thunk runs, joined to a query
 * string, encrypted as a whole and appended as c and i. The key comes from the active environment,
 * so the configuration must be loaded before.
 */
import { userAgent } from '#/core/api/api';
import type { PlatformStore } from '#/core/api/types/store';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { getLogger } from '#/core/log/AppLogger';
import type { WebPageOpener, WebPageParameters } from '#/core/navigation/routes';
import { isSafeWay } from '#/core/utils/links';
import { crypto } from '#/platform/crypto';
import { os } from '#/platform/os';
import type { Environment } from '#/resource/environment';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import type { Thunk } from '#/store/dispatch';
import type { UserState } from '#/store/slices/user';

type BookableStore = Pick<PlatformStore, 'id' | 'retailerId' | 'reservationUrl'>;
type Parameters = { [name: string]: unknown };

/** URL parameters for the appointment site. It expects an empty text for missing values, and also for 0 and false. */
const serialize = (parameters: Parameters): string =>
  Object.entries(parameters)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value || ''))}`)
    .join('&');

/** The member's data, so that the site need not ask for it. The site expects the fields in this order. */
function memberParameters(user: UserState, store: BookableStore, environment: Environment): Parameters {
  const { person, accounts } = user;
  // Entries without a value go first, so that at(-1) below finds the last phone that is filled in.
  const phones = (person?.data ?? []).filter(({ displayStyle, value }) => displayStyle === 'PHONE' && value);
  // Of several accounts with this retailer the last one counts. Without any, customerId and
  // accountId are sent empty.
  const membership = accounts?.filter(({ retailer }) => retailer.id === store.retailerId).at(-1);
  return {
    'Content-Type': environment.CONTENT_TYPE,
    deviceType: os.branch === 'ios' ? 'IPHONE' : 'ANDROID',
    deviceKey: ConfigLoader.deviceKey,
    userAgent: userAgent(),
    platformCode: environment.PLATFORM_CODE,
    sessionId: user.sessionId,
    inboxId: user.inboxId,
    apiUrl: `${environment.BASE_URL}/api/`,
    personId: person?.id,
    personName: person?.name,
    personPhone: phones.at(-1)?.value,
    customerId: membership?.customer?.id,
    storeId: accounts && store.id,
    accountId: membership?.account.id,
  };
}

function withMemberData(url: string, user: UserState, store: BookableStore): string {
  const environment = ConfigLoader.activeEnv();
  // A missing key or a refused address does not stop the member: the page still opens, only
  // without c and i.
  if (!environment?.APPOINTMENT_KEY || !isSafeWay(url)) {
    getLogger().error('An appointment page opens without member data: it has no key, or no safe address');
    return url;
  }
  const parameters = serialize(memberParameters(user, store, environment));
  const { content, iv } = crypto.encrypt(parameters, environment.APPOINTMENT_KEY);
  // An address that already has a query is continued: "/s?x=1" becomes "/s?x=1&c=...&i=...", while
  // "/s" gets a question mark.
  return `${url}${url.includes('?') ? '&' : '?'}${serialize({ c: content, i: iv })}`;
}

/**
 * Pages of the platform's own appointment site get the member's data, encrypted. Other pages open with their URL unchanged.
 */
const openAppointment =
  (toPage: (url: string) => string) =>
  (store: BookableStore | null | undefined, navigation: WebPageOpener, parameters?: WebPageParameters): Thunk<void> =>
  (_dispatch, getState) => {
    if (!store) return;
    const { reservationUrl: url = '' } = store;
    // The caller's parameters are spread last, so they can replace the address and the texts set
    // here.
    navigation.navigate('WebPage', {
      url: isPlatformPage(url) ? withMemberData(toPage(url), getState().user, store) : url,
      emptyIcon: R.IconName.ic_appointment_history,
      emptyText: R.I18n.t('appointment_booking_link_not_set'),
      ...parameters,
    });
  };

export const openAppointmentWebsite = openAppointment((url) => url);

/**
 * Only scheme and host are kept, so "/s?x=1" on the booking site turns into "/booker/history" on
 * the same host. An address that does not begin with http or https comes back unchanged.
 */
export const openAppointmentHistory = openAppointment((url) => {
  const [origin] = /^https?:\/\/[^/?#]+/i.exec(url) ?? [];
  return origin ? `${origin}/booker/history` : url;
});
