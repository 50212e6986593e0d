/*
 * Leads the member from a shop to its booking page or to the history of their bookings, and looks
 * up a retailer's web address. The booking actions are thunks: they take the user from the state
 * at dispatch, let a small function choose the page, and hand the result to the navigator. Member
 * data is added only if the page belongs to the platform, a key is configured and isSafeWay
 * accepts the address.
 */
import { ApiService } from '#/core/api/ApiService';
import type { PlatformStore } from '#/core/api/types/store';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { getLogger } from '#/core/log/AppLogger';
import type { WebPageParameters } from '#/core/navigation/routes';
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

/** Whatever can open the app's web page. */
interface WebPageNavigator {
  navigate(name: 'WebPage', parameters: WebPageParameters): void;
}

/** The booking site's form; what holds nothing, also 0 and false, is sent empty. */
const serialize = (parameters: Parameters): string =>
  Object.entries(parameters)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value || ''))}`)
    .join('&');

/** Who books, so that the site need not ask. The order of the fields is the site's. */
function memberParameters(user: UserState, store: BookableStore, environment: Environment): Parameters {
  const { person, accounts } = user;
  const phones = (person?.data ?? []).filter(({ displayStyle, value }) => displayStyle === 'PHONE' && value);
  // If accounts is undefined, storeId is sent empty along with customerId and accountId. An empty
  // list is truthy, so storeId is then still sent.
  const membership = accounts?.filter(({ retailer }) => retailer.id === store.retailerId).at(-1);
  return {
    'Content-Type': environment.CONTENT_TYPE,
    deviceType: os.branch === 'ios' ? 'IPHONE' : 'ANDROID',
    deviceKey: ConfigLoader.deviceKey,
    userAgent: ApiService.getUserAgent(),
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
  // Both conditions are checked before anything is serialized, so member data never goes into the
  // address in plain text as a fallback.
  if (!environment?.APPOINTMENT_KEY || !isSafeWay(url)) {
    getLogger().error('A booking page opens without member data: it has no key, or no safe address');
    return url;
  }
  const parameters = serialize(memberParameters(user, store, environment));
  // The IV is needed again for decryption and is no secret, so it travels beside the ciphertext.
  const { content, iv } = crypto.encrypt(parameters, environment.APPOINTMENT_KEY);
  // serialize is used a second time, now for the outer address; the member's fields were already
  // encoded inside the encrypted text.
  return `${url}${url.includes('?') ? '&' : '?'}${serialize({ c: content, i: iv })}`;
}

/** A page of the platform's own booking site gets the member's data, enciphered; any other opens as it stands. */
const openBooking =
  (toPage: (url: string) => string) =>
  (
    store: BookableStore | null | undefined,
    navigation: WebPageNavigator,
    parameters?: WebPageParameters,
  ): Thunk<void> =>
  (_dispatch, getState) => {
    // Without a shop nothing opens at all, whereas a shop whose address is undefined opens the
    // page with an empty one and passes emptyText along.
    if (!store) return;
    const { reservationUrl: url = '' } = store;
    navigation.navigate('WebPage', {
      url: isPlatformPage(url) ? withMemberData(toPage(url), getState().user, store) : url,
      emptyIcon: R.IconName.ic_appointment_history,
      emptyText: R.I18n.t('appointment_booking_link_not_set'),
      ...parameters,
    });
  };

export const openAppointmentWebsite = openBooking((url) => url);

/**
 * The page's own path and query are dropped here, before withMemberData appends its parameters, so
 * the history address always gets them after a question mark.
 */
export const openAppointmentHistory = openBooking((url) => {
  const [origin] = /^https?:\/\/[^/?#]+/i.exec(url) ?? [];
  return origin ? `${origin}/booker/history` : url;
});

/** Address of the retailer's web pages for check-in and redemption; null when it has none. */
export async function getQuarvelDomain(retailerId: string): Promise<string | null> {
  // A status other than 0 and a missing value both give null, so callers cannot tell them apart. A
  // rejected request is not caught here and reaches the caller.
  const { status, value } = await ApiService.getQuarvelDomain(retailerId);
  return status === 0 ? (value ?? null) : null;
}
