/*
 * Keeps the state of the phone and of the signed-in member in one object and computes the next
 * object for each action. The fields are split by lifetime: a sign-out rebuilds the member's part
 * from defaults and carries the device's part over, while a change of app resets both. The helpers
 * above the slice settle the derived values, above all which account stays selected when the list
 * of accounts changes. Handlers build new objects and arrays instead of altering the old ones. A
 * few results also depend on the configuration, the active environment and the current
 * credentials, not just on state and action.
 */
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import type { CouponCategory } from '#/core/api/types/coupon';
import type { PointHistoryEntry, RewardGift } from '#/core/api/types/point';
import type { RegistrationField } from '#/core/api/types/registration';
import type { AccountEntry, Person } from '#/core/api/types/session';
import type { Product, Purchase } from '#/core/api/types/shopping';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { LOCATION_STATUS, type LocationError, type LocationStatus } from '#/core/location/userLocation';
import { shallowEqual } from '#/core/utils/comparison';
import type { DeliveryAddress } from '#/database/records/deliveryAddress';
import type { FavoriteStore } from '#/database/records/store';
import type { Coordinates } from '#/platform/position.types';
import { R } from '#/resource/registry';

import type { ActionData } from '../actionData';
import type {
  AccountStampList,
  CurrencyRule,
  DetailRankingEntry,
  GoogleProfile,
  OnlineShopAccess,
  ShoppingWebHeaders,
  TierMediaEntry,
  TierPropertiesEntry,
} from '../memberRecords';
import { type CouponSummary, getCouponSummaryByAccount } from './couponSummary';
import { deleteAddress, saveAddress, saveRemoteAddresses, selectAddress } from './deliveryAddresses';
import { changed, createSlice } from './slice';

/** Values that belong to the phone, or are the same for everybody who uses it. A sign-out keeps them. */
interface DeviceFields {
  googleUser?: GoogleProfile;
  deviceToken?: string;
  currentLocation?: Coordinates;
  locationStatus: LocationStatus;
  /** The map app that opens from a store's page. */
  selectedMapApp?: string;
  bookingURL: string;
  /** If false, no field of the registration form is required. */
  requiredRegistrationFields: boolean;
  accessOnlineShopInfo: OnlineShopAccess;
}

/**
 * Values that belong to the member. `LOGGED_OUT` builds a new object from `memberDefaults`, so an
 * optional field without a default there simply disappears at sign-out.
 */
interface MemberFields {
  isLoggedIn: boolean;
  /**
   * Stored in both the open and the secure entry. `storedForms` compares the two when it joins
   * them and treats the member as signed out if they differ.
   */
  id?: string;
  /** "me" means the owner of the bearer token, also in `sessionId`. */
  inboxId?: string;
  sessionId?: string;
  /**
   * Like `sessionId` and `tokenForBusiness`, this goes to the secure entry only. `storedForms`
   * picks these fields out by name and writes the rest openly, so a new secret field must be added
   * there too.
   */
  jwtToken?: string;
  /** Name of the environment that opened the session. The token must not go to any other. */
  sessionHome?: string;
  person?: Person;
  displayName?: string;
  providerId?: string;
  providerEmail?: string;
  providerUserId?: string;
  emailAddress?: string;
  tokenForBusiness?: string;

  isDataRegistered: boolean;
  /**
   * `LOGGED_IN` sets this to the same value as `isDataRegistered`. `SKIP_REGISTRATION` changes it
   * alone, so it can be true for a member without registered data.
   */
  skipRegistration: boolean;
  /** The member has just registered and has no favourite store yet. */
  inSignupFlow: boolean;
  customerData?: RegistrationField[];
  /** Id of the tier group. */
  selectedTierGroup: string | null;
  /**
   * Tells whether the server knows the current `deviceToken`. The token outlives a sign-out but
   * this flag does not, so it is false again for the next member.
   */
  registeredTokenOnServer: boolean;
  /** Milliseconds. */
  registeredTokenOnServerDate?: number;

  /** One account per retailer. Undefined after a sign-out, empty on a new phone. */
  accounts?: AccountEntry[];
  /** The account that the screens show; empty when the selected retailer has none. */
  currentAccountId?: string;
  lastCheckedInStore?: string;
  stampList: AccountStampList[];
  tierMediaInfo?: TierMediaEntry[];
  tierProperties?: TierPropertiesEntry[];
  avatarURI: string;
  avatarMediaId?: string;

  /** When coupons and their history were last saved. For code outside the core: the app itself watches the rows. */
  couponSaveDate?: number;
  couponHistorySaveDate?: number;
  couponSummaryByAccount: CouponSummary;
  /**
   * Total over the accounts, set in the same step as `couponSummaryByAccount`. Change both
   * together.
   */
  numOfUnopenedCoupon: number;
  couponCategories: CouponCategory[];
  /** The products that coupons order, by coupon id. */
  couponProductMapping: { [couponId: string]: Product };
  /** Coupons that the member unlocked by typing their code, newest first. */
  humanCodeCouponIds: string[];

  /** History of the account that was fetched last. */
  pointHistory?: PointHistoryEntry[];
  purchaseHistory: Purchase[];
  rewards: RewardGift[];
  remainingTransactionsPaymentAmount: number;
  accumulatedTransactionsPaymentAmount: number;
  currenciesRules: CurrencyRule[];
  /** Absent if no chart is running. */
  detailRanking?: DetailRankingEntry[];
  selectedViewRankingChart: number | null;

  /**
   * Holds one entry per store id, because the handlers that add or fetch stores pass them through
   * `eachOnce`.
   */
  favoriteStores: FavoriteStore[];
  retailerOnlineShoppingStatus: { [retailerId: string]: boolean };
  deliveryAddresses: DeliveryAddress[];
  /** Headers of the last takeout or delivery page. */
  lastOnlineShoppingHeaders: ShoppingWebHeaders;
}

export type UserState = DeviceFields & MemberFields;

const deviceDefaults: DeviceFields = {
  locationStatus: LOCATION_STATUS.NOT_DETERMINED,
  bookingURL: '',
  requiredRegistrationFields: true,
  accessOnlineShopInfo: {},
};

/**
 * Used for a new phone, a change of app and a sign-out. The arrays and objects in here are shared
 * by all these states, since a spread copies only the outer level. Changing one in place would
 * change the defaults as well.
 */
const memberDefaults: MemberFields = {
  isLoggedIn: false,
  isDataRegistered: false,
  skipRegistration: false,
  inSignupFlow: false,
  selectedTierGroup: null,
  registeredTokenOnServer: false,
  accounts: [],
  stampList: [],
  avatarURI: '',
  couponSummaryByAccount: [],
  numOfUnopenedCoupon: 0,
  couponCategories: [],
  couponProductMapping: {},
  humanCodeCouponIds: [],
  purchaseHistory: [],
  rewards: [],
  remainingTransactionsPaymentAmount: 0,
  accumulatedTransactionsPaymentAmount: 0,
  currenciesRules: [],
  detailRanking: [],
  selectedViewRankingChart: null,
  favoriteStores: [],
  retailerOnlineShoppingStatus: {},
  deliveryAddresses: [],
  lastOnlineShoppingHeaders: {},
};

/**
 * Picks what survives a sign-out. A new field in `DeviceFields` must be listed here as well; if it
 * is optional, the type check does not notice that it is missing, and a sign-out would lose it.
 */
function deviceFields(state: UserState): DeviceFields {
  const { googleUser, deviceToken, currentLocation, locationStatus, selectedMapApp } = state;
  const { bookingURL, requiredRegistrationFields, accessOnlineShopInfo } = state;
  return {
    googleUser,
    deviceToken,
    currentLocation,
    locationStatus,
    selectedMapApp,
    bookingURL,
    requiredRegistrationFields,
    accessOnlineShopInfo,
  };
}

/** The selected account, or the first one if the selected account no longer exists. */
function stillChosen({ currentAccountId }: UserState, accounts: AccountEntry[] | undefined): string | undefined {
  // Without a selection or without a list there is nothing to compare, so the current value stays.
  // With "b" selected and the accounts "a" and "c", the result is "a"; with an empty list it is
  // undefined.
  const hasEnded = currentAccountId && accounts && !accounts.some(({ account }) => account.id === currentAccountId);
  return hasEnded ? accounts[0]?.account.id : currentAccountId;
}

/** A member with several accounts keeps the selected one. */
function accountAfterRefresh(state: UserState, accounts: AccountEntry[] | undefined): string | undefined {
  const held = state.accounts?.length ?? 0;
  // The selection follows the new list if no account was held, or if a single account is replaced
  // by a single other one. From "a" to "b" selects "b". From "a" to "b" and "a" keeps "a", because
  // the list now has two entries and `stillChosen` finds "a" in it.
  const follows = accounts && (held === 0 || (held === 1 && accounts.length === 1));
  return follows ? accounts[0]?.account.id : stillChosen(state, accounts);
}

/**
 * A `Map` keeps the place of the first entry with an id but the value of the last. So a store that
 * comes again is updated where it stands: A1, B, A2 gives A2, B.
 */
const eachOnce = (stores: readonly FavoriteStore[]): FavoriteStore[] => [
  ...new Map(stores.map((store) => [store.id, store])).values(),
];

/** Runs every few seconds. Only changed fields get a new value, and usually none has changed. */
function refreshAccount(state: UserState, data: ActionData['REFRESH_ACCOUNT']): UserState {
  // Undefined counts as "not sent", so a refresh cannot clear a field by leaving it out. Values
  // that are shallowly equal to the present ones are dropped, which keeps their old references.
  const news: Partial<UserState> = Object.fromEntries(
    Object.entries(data).filter(
      ([name, value]) => value !== undefined && !shallowEqual(value, state[name as keyof UserState]),
    ),
  );
  const inboxId = data.person?.inboxId;
  if (inboxId && inboxId !== state.inboxId) news.inboxId = inboxId;
  // The same object tells Redux subscribers that compare by reference that nothing has changed.
  if (Object.keys(news).length === 0) return state;
  // The selected account is worked out from the old state and the incoming list, and is written
  // last so that no spread value replaces it. If no list came, the selection stays.
  return { ...state, ...news, currentAccountId: accountAfterRefresh(state, data.accounts) };
}

/** Some editions show the points of one currency only. */
function shownHistory(entries: PointHistoryEntry[]): PointHistoryEntry[] {
  const { enableSecondRewardBalance, shouldUseOnlyFirstPriorityCurrency } = R.Constants;
  const { showCurrencyInPointHistory, rewardBalanceCurrencyIndex } = R.Constants;
  // If neither flag is set, the history is shown in full and the currency plays no part.
  if (!enableSecondRewardBalance && !shouldUseOnlyFirstPriorityCurrency) return entries;
  // Only reward movements with a known currency can be dropped. The index counts from 0 and the
  // priority from 1, so index 0 keeps the movements of priority 1. `showCurrencyInPointHistory`
  // lets the other currencies through as well.
  return entries.filter(
    ({ type, currency }) =>
      type !== 'REWARD_MOVEMENT' ||
      !currency ||
      currency.priority === rewardBalanceCurrencyIndex + 1 ||
      showCurrencyInPointHistory,
  );
}

/**
 * An error outweighs a location that comes with it. Any error other than a denied permission
 * counts as an unavailable position. With neither error nor location, the status is undetermined.
 */
function locationStatusOf(location: Coordinates | undefined, error: LocationError | undefined): LocationStatus {
  if (error?.code === LOCATION_STATUS.PERMISSION_DENIED) return LOCATION_STATUS.PERMISSION_DENIED;
  if (error) return LOCATION_STATUS.POSITION_UNAVAILABLE;
  return location ? LOCATION_STATUS.SUCCESS : LOCATION_STATUS.NOT_DETERMINED;
}

/**
 * Cuts off decimals and turns whatever is not a number into 0: "1500.9" gives 1500, while "abc",
 * an empty text and undefined give 0. The last `|| 0` is needed because `parseInt` returns NaN for
 * text without leading digits.
 */
const toWholeNumber = (text: string | number | undefined) => parseInt(String(text || 0), 10) || 0;

const initial = (): UserState => ({ ...deviceDefaults, ...memberDefaults });

export const user = createSlice(initial, {
  // Session
  LOGGED_IN(state, data) {
    const { isDataRegistered = false, registeredTokenOnServer = false } = data;
    // With credentials at hand, "me" replaces both ids from the action. Otherwise the ids of the
    // action are used.
    const owner = AuthenticationHolder.authentication?.credentials ? 'me' : undefined;
    // Fields that are not listed keep their value from before the sign-in, for example
    // `favoriteStores` and `avatarURI`. The listed ones are overwritten even if the action lacks
    // them; `deviceToken` is the exception.
    return {
      ...state,
      isLoggedIn: true,
      id: data.id,
      inboxId: owner ?? data.inboxId,
      sessionId: owner ?? data.sessionId,
      sessionHome: ConfigLoader.activeEnv()?.name,
      person: data.person,
      displayName: data.displayName,
      providerId: data.providerId,
      providerEmail: data.providerEmail,
      providerUserId: data.providerUserId,
      emailAddress: data.emailAddress,
      isDataRegistered,
      skipRegistration: isDataRegistered,
      customerData: data.customerData,
      accounts: data.accounts,
      currentAccountId: data.currentAccountId,
      lastCheckedInStore: data.lastCheckedInStore,
      // The phone may have received its push token during the sign-in.
      deviceToken: data.deviceToken ?? state.deviceToken,
      registeredTokenOnServer,
      registeredTokenOnServerDate: data.registeredTokenOnServerDate,
    };
  },
  // The token and the name of its environment are set in one step, so that `sessionHome` describes
  // the token that is held.
  LOGGED_IN_V41: (state, { jwtToken }) => ({ ...state, jwtToken, sessionHome: ConfigLoader.activeEnv()?.name }),
  REFRESH_ACCOUNT: refreshAccount,
  // The order matters: `accounts: undefined` comes last to replace the empty list of the defaults.
  // `FETCH_FAVORITE_STORE` treats the two differently.
  LOGGED_OUT: (state) => ({ ...memberDefaults, ...deviceFields(state), accounts: undefined }),
  CHANGE_APP: initial,

  // Sign-in providers and push token
  SAVE_USER_SOCIAL_PROFILE: (state, data) => ({
    ...state,
    providerId: data.providerId,
    providerEmail: data.providerEmail,
    providerUserId: data.providerUserId,
    emailAddress: data.emailAddress,
    displayName: data.displayName,
    tokenForBusiness: data.tokenForBusiness,
  }),
  // The fields are picked one by one because `storedForms` writes `googleUser` to the open entry.
  // An undefined user is passed on as undefined.
  SAVE_GOOGLE_USER: (state, { googleUser }) =>
    changed(state, {
      // The Google library's record also has tokens, although its type does not say so.
      googleUser: googleUser && {
        userId: googleUser.userId,
        email: googleUser.email,
        displayName: googleUser.displayName,
      },
    }),
  // The date belonged to the previous token, so it is cleared. The new token counts as unknown to
  // the server unless the action says otherwise.
  SAVE_PUSH_TOKEN: (state, { deviceToken, registeredTokenOnServer = false }) => ({
    ...state,
    deviceToken,
    registeredTokenOnServer,
    registeredTokenOnServerDate: undefined,
  }),
  UPDATED_PUSH_TOKEN_ON_SERVER: (state, { registeredTokenOnServerDate }) => ({
    ...state,
    registeredTokenOnServer: true,
    registeredTokenOnServerDate,
  }),

  // Registration
  FINISH_REGISTRATION: (state, { isDataRegistered = false, accounts, person }) => ({
    ...state,
    isDataRegistered,
    accounts,
    person,
    currentAccountId: accounts?.[0]?.account.id,
    inSignupFlow: true,
  }),
  REFRESH_CUSTOMER_INFO: (state, { customerData }) => ({ ...state, customerData }),
  SKIP_REGISTRATION: (state, { skipRegistration = false }) => changed(state, { skipRegistration }),
  SELECT_TIER_GROUP: (state, { selectedTierGroup }) => ({ ...state, selectedTierGroup }),

  // Accounts and favourites
  FINISH_ADD_ACCOUNT: (state, { accounts, currentAccountId }) => ({
    ...state,
    accounts,
    currentAccountId: currentAccountId || stillChosen(state, accounts),
  }),
  CHANGED_RETAILER(state, { retailerSelected }) {
    // Without a chosen retailer the first account matches. If none matches, the id becomes an
    // empty string, which `stillChosen` later leaves as it is.
    const entry = state.accounts?.find(({ retailer }) => !retailerSelected || retailer.id === retailerSelected);
    return { ...state, currentAccountId: entry?.account.id ?? '' };
  },
  // The first store added ends the signup flow. An empty or missing list changes nothing, so the
  // flow goes on.
  ADD_FAVORITE_STORE: (state, { favoriteStores }) =>
    favoriteStores?.length
      ? { ...state, favoriteStores: eachOnce([...state.favoriteStores, ...favoriteStores]), inSignupFlow: false }
      : state,
  FETCH_FAVORITE_STORE(state, { favoriteStores = [] }) {
    // An undefined account list means no filter, so all stores stay. An empty list gives an empty
    // set, which lets no store through.
    const ids = state.accounts && new Set(state.accounts.map(({ account }) => account.id));
    return { ...state, favoriteStores: eachOnce(favoriteStores.filter(({ accountId }) => !ids || ids.has(accountId))) };
  },
  REMOVE_FAVORITE_STORE: (state, { storeId }) => ({
    ...state,
    favoriteStores: state.favoriteStores.filter(({ id }) => id !== storeId),
  }),
  // The picture and its media id are replaced as a pair. An action with only a URI therefore does
  // not keep the id of the earlier picture.
  UPDATE_AVATAR: (state, { avatarURI = '', avatarMediaId }) => changed(state, { avatarURI, avatarMediaId }),

  // Coupons (`effects.ts` sets the dates of their saves)
  FETCH_COUPON_SUMMARY(state, { couponSummaryByAccount: incoming }) {
    const { total, summary } = getCouponSummaryByAccount(incoming, state.couponSummaryByAccount);
    return { ...state, couponSummaryByAccount: summary, numOfUnopenedCoupon: total };
  },
  FETCH_COUPON_CATEGORIES: (state, { couponCategories = [] }) => ({ ...state, couponCategories }),
  FETCH_COUPON_PRODUCT: (state, { couponProductMapping }) => ({ ...state, couponProductMapping }),
  SAVE_HUMAN_CODE_COUPON: (state, { humanCodeCouponIds }) => ({ ...state, humanCodeCouponIds }),

  // Points
  FETCH_HISTORY: (state, { pointHistory }) => ({
    ...state,
    pointHistory: pointHistory && shownHistory(pointHistory),
  }),
  FETCH_PURCHASE_HISTORY: (state, { purchaseHistory = [] }) => ({ ...state, purchaseHistory }),
  SAVE_REWARD_LIST: (state, { rewards = [] }) => ({ ...state, rewards }),
  FETCH_CHARGE_INFO: (state, data) =>
    changed(state, {
      remainingTransactionsPaymentAmount: toWholeNumber(data.remainingTransactionsPaymentAmount),
      accumulatedTransactionsPaymentAmount: toWholeNumber(data.accumulatedTransactionsPaymentAmount),
    }),
  // An empty answer keeps the rules that are already there.
  SAVE_CURRENCIES_RULES: (state, { currenciesRules }) =>
    currenciesRules.length > 0 ? { ...state, currenciesRules } : state,
  UPDATE_DETAIL_RANKING: (state, { detailRanking }) => ({ ...state, detailRanking }),
  SELECT_VIEW_CHART: (state, { selectedViewRankingChart }) => changed(state, { selectedViewRankingChart }),

  // Location, shopping and remote configuration
  REFRESH_USER_LOCATION: (state, { location, error }) => ({
    ...state,
    currentLocation: location,
    locationStatus: locationStatusOf(location, error),
  }),
  // Values that the configuration lacks go back to the same defaults as in `deviceDefaults`, not
  // to what was fetched before.
  FETCH_REMOTE_CONFIG: (state, data) => ({
    ...state,
    bookingURL: data.bookingURL ?? '',
    requiredRegistrationFields: data.requiredRegistrationFields ?? true,
    accessOnlineShopInfo: data.accessOnlineShopInfo ?? {},
  }),
  SELECT_MAP_APP: (state, { selectedMapApp }) => changed(state, { selectedMapApp }),
  REFRESH_ONLINE_SHOPPING_STATUS: (state, { retailerOnlineShoppingStatus }) => ({
    ...state,
    retailerOnlineShoppingStatus,
  }),
  SAVE_LAST_ONLINE_SHOPPING_HEADERS: (state, { lastOnlineShoppingHeaders }) => ({
    ...state,
    lastOnlineShoppingHeaders,
  }),

  // Delivery addresses
  SAVE_DELIVERY_ADDRESS: (state, address) => ({
    ...state,
    deliveryAddresses: saveAddress(state.deliveryAddresses, address),
  }),
  SAVE_REMOTE_DELIVERY_ADDRESSES: (state, { deliveryAddresses }) => ({
    ...state,
    deliveryAddresses: saveRemoteAddresses(state.deliveryAddresses, deliveryAddresses),
  }),
  SELECT_DELIVERY_ADDRESS: (state, { key }) => ({
    ...state,
    deliveryAddresses: selectAddress(state.deliveryAddresses, key),
  }),
  DELETE_DELIVERY_ADDRESS: (state, { key }) => ({
    ...state,
    deliveryAddresses: deleteAddress(state.deliveryAddresses, key),
  }),
  // Every address with this key code gets the stores, and the others keep their object.
  UPDATE_STORES_FOR_DELIVERY_ADDRESS: (state, { addressKeyCode, stores }) => ({
    ...state,
    deliveryAddresses: state.deliveryAddresses.map((address) =>
      address.addressKeyCode === addressKeyCode ? { ...address, stores } : address,
    ),
  }),
});
