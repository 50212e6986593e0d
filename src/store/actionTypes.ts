/*
 * Defines the Redux actions of the app and one descriptor for each action type listed in
 * ActionData. A descriptor builds its action with `of` and recognises it with `match`, and both
 * take the shape of `data` from ActionData, so sender and receiver cannot drift apart. A new state
 * action therefore starts with a field in ActionData, followed by a createAction line here. Plain
 * events have no descriptor and are written out as objects.
 */
import type { PlatformRetailer, PlatformStore } from '#/core/api/types/store';

import type { ActionData } from './actionData';

/**
 * The keys of ActionData are the single source of the type names; a string that is not among them
 * is rejected by createAction at compile time.
 */
export type ActionType = keyof ActionData;

export interface Action<Type extends string, Data> {
  type: Type;
  data: Data;
}
/** The action of one type. Without a type argument: any action that the slices know. */
export type StateAction<Type extends ActionType = ActionType> = {
  /**
   * Builds one action type per name and then takes the union of them, which keeps every `type`
   * paired with its own `data`. StateAction<'CHANGE_ENV'> gives { type: 'CHANGE_ENV'; data: {
   * active?: string } }. Putting the whole union into a single Action would lose the pairing, and
   * checking `type` would no longer narrow `data`.
   */
  [Name in Type]: Action<Name, ActionData[Name]>;
}[Type];

/** Events that no slice handles. Their fields stand beside `type`, not in `data`. */
export type PlainAction =
  | { type: 'NO_NEED_UPGRADE' | 'NO_NEED_UPGRADE_TO_JWT_SECURITY' | 'GO_BACKGROUND' | 'SHOW_ERROR_POPUP' }
  | { type: 'SEARCH_RETAILER'; retailers: PlatformRetailer[] }
  | { type: 'FIND_NEAREST_STORE'; stores: PlatformStore[] };

/**
 * Check `type` before reading `data`, since the plain events do not have that field.
 */
export type AppAction = StateAction | PlainAction;

export interface ActionDescriptor<Type extends string, Data> {
  readonly type: Type;
  /**
   * Takes anything with a `type`, plain events included, and narrows it on success. Only the type
   * string is compared; the fields of `data` are not checked at run time.
   */
  match(action: { type: string }): action is Action<Type, Data>;
  of(data: Data): Action<Type, Data>;
}

/**
 * Type is inferred as the literal that is passed in, and that literal picks the matching entry of
 * ActionData. ChangeEnvAction.of({ active: 'x' }) thus returns { type: 'CHANGE_ENV', data: {
 * active: 'x' } }. Both functions close over `type` and do not use `this`, so they can be handed
 * on by themselves.
 */
function createAction<Type extends ActionType>(type: Type): ActionDescriptor<Type, ActionData[Type]> {
  return {
    type,
    match: (action): action is Action<Type, ActionData[Type]> => action.type === type,
    // Wraps the given object without copying it, so the action shares it with the caller; changing
    // it afterwards would change the action too.
    of: (data) => ({ type, data }),
  };
}

/** Error codes of actions that need something the state does not have. */
export const Validation = {
  PERSON_NOT_FOUND: 'PERSON_NOT_FOUND',
  RETAILER_NOT_FOUND: 'RETAILER_NOT_FOUND',
  ACCOUNT_NOT_FOUND: 'ACCOUNT_NOT_FOUND',
  INBOX_NOT_FOUND: 'INBOX_NOT_FOUND',
  UNKNOWN_SESSION: 'UNKNOWN_SESSION',
  PROVIDER_NOT_VALID: 'PROVIDER_NOT_VALID',
} as const;
/**
 * Made from the keys, yet it also fits the values, because each value repeats its key. Keep the
 * two equal when adding a code.
 */
export type ValidationCode = keyof typeof Validation;

// Several slices
export const ChangeAppAction = createAction('CHANGE_APP');
export const LoggedOutAction = createAction('LOGGED_OUT');
export const ChangeRetailerAction = createAction('CHANGED_RETAILER');
export const UserLoggedInAction = createAction('LOGGED_IN');
export const UserFinishRegistrationAction = createAction('FINISH_REGISTRATION');
export const UserRefreshAccountAction = createAction('REFRESH_ACCOUNT');

// connection and config
export const ConnectivityChangeAction = createAction('CONNECTIVITY_CHANGE');
export const ChangeConfigAction = createAction('CHANGE_CONFIG');
export const LoadConfigAction = createAction('LOAD_CONFIG');
export const ToggleShowConfigurationAction = createAction('TOGGLE_SHOW_CONFIGURATION');
export const ChangeEnvAction = createAction('CHANGE_ENV');
export const UpdateEnvsAction = createAction('UPDATE_ENVS');

// inbox
export const FetchMessagesAction = createAction('FETCH_MESSAGES');
export const UpdateMessageAction = createAction('UPDATE_MESSAGE');
export const UpdateStatusMessagesAction = createAction('UPDATE_STATUS_MESSAGES');
export const ActionOnMessageAction = createAction('ACTION_ON_MESSAGE');
/**
 * The type string says nothing of reading, unlike ActionOnMessageAction, whose `perform` tells
 * READ from DELETE.
 */
export const MarkAllReadMessagesAction = createAction('ACTION_ON_ALL_MESSAGES');

// leftSessions
export const LeftSessionEndedAction = createAction('LEFT_SESSION_ENDED');

// user
export const UserSavePushTokenAction = createAction('SAVE_PUSH_TOKEN');
export const UserUpdatePushTokenOnServerAction = createAction('UPDATED_PUSH_TOKEN_ON_SERVER');
export const UserLoggedInV41Action = createAction('LOGGED_IN_V41');
export const UserFinishAddAccountAction = createAction('FINISH_ADD_ACCOUNT');
export const UserRefreshCustomerDataAction = createAction('REFRESH_CUSTOMER_INFO');
export const UserSkipRegistrationAction = createAction('SKIP_REGISTRATION');
export const UserSaveUserSocialProfileAction = createAction('SAVE_USER_SOCIAL_PROFILE');
export const UserSaveGoogleUserAction = createAction('SAVE_GOOGLE_USER');
export const UserFetchHistoryAction = createAction('FETCH_HISTORY');
export const UserFetchPurchaseHistoryAction = createAction('FETCH_PURCHASE_HISTORY');
export const UserSaveRewardListAction = createAction('SAVE_REWARD_LIST');
export const UserFetchCouponProductAction = createAction('FETCH_COUPON_PRODUCT');
export const UserFetchCouponCategoryAction = createAction('FETCH_COUPON_CATEGORIES');
/**
 * The payload has a field `data` of its own, so the coupons are at action.data.data. The coupon
 * history and the CMS content are nested in the same way.
 */
export const UserFetchCouponsAction = createAction('FETCH_COUPONS');
export const FetchCouponSummaryAction = createAction('FETCH_COUPON_SUMMARY');
export const UserFetchCouponsHistoryAction = createAction('FETCH_COUPONS_HISTORY');
export const UserSaveHumanCodeCoupon = createAction('SAVE_HUMAN_CODE_COUPON');
export const UserAddFavoriteStoresAction = createAction('ADD_FAVORITE_STORE');
export const UserFetchFavoriteStoresAction = createAction('FETCH_FAVORITE_STORE');
/**
 * Needs just the store's id, whereas adding and fetching carry lists of FavoriteStore.
 */
export const UserRemoveFavoriteStoreAction = createAction('REMOVE_FAVORITE_STORE');
export const UserRefreshUserLocationAction = createAction('REFRESH_USER_LOCATION');
export const UserFetchRemoteConfigAction = createAction('FETCH_REMOTE_CONFIG');
export const UserUpdateAvatarAction = createAction('UPDATE_AVATAR');
export const UserRefreshOnlineShoppingStatusAction = createAction('REFRESH_ONLINE_SHOPPING_STATUS');
/**
 * ChargeInfo is itself the payload, with no field around it.
 */
export const UserFetchChargeInfoAction = createAction('FETCH_CHARGE_INFO');
/**
 * Carries one address directly as `data`; the remote variant below wraps a list in
 * `deliveryAddresses`.
 */
export const UserSaveDeliveryAddressAction = createAction('SAVE_DELIVERY_ADDRESS');
export const UserSaveRemoteDeliveryAddressAction = createAction('SAVE_REMOTE_DELIVERY_ADDRESSES');
export const UserSelectDeliveryAddressAction = createAction('SELECT_DELIVERY_ADDRESS');
export const UserDeleteDeliveryAddressAction = createAction('DELETE_DELIVERY_ADDRESS');
export const UserUpdateStoresForDeliveryAddressAction = createAction('UPDATE_STORES_FOR_DELIVERY_ADDRESS');
export const UserSaveLastOnlineShoppingHeadersAction = createAction('SAVE_LAST_ONLINE_SHOPPING_HEADERS');
export const UserSaveValidationCurrenciesRules = createAction('SAVE_CURRENCIES_RULES');
export const UserUpdateDetailRanking = createAction('UPDATE_DETAIL_RANKING');
/**
 * Null is a permitted choice here, but the field itself cannot be left out.
 */
export const UserSelectTierGroup = createAction('SELECT_TIER_GROUP');
export const UserSelectMapApp = createAction('SELECT_MAP_APP');
export const UserSelectViewChart = createAction('SELECT_VIEW_CHART');

// store, pin, gallery, notification and navigator
export const FetchStoreListAction = createAction('FETCH_STORE_LIST');
export const FetchTierGroupAction = createAction('FETCH_TIER_GROUP');
export const PinGeneratedAction = createAction('PIN_GENERATED');
export const PinCheckedAction = createAction('PIN_CHECKED');
export const SaveRetailerMediaAction = createAction('SAVE_RETAILER_MEDIA');
export const OpenedFromTrayAction = createAction('OPENED_FROM_TRAY');
/**
 * Carries a function and a navigation object, neither of which would survive being written out as
 * JSON.
 */
export const SetMainNavigatorAction = createAction('SET_MAIN_NAVIGATOR');

// subscription, cms, product, shopping and photoGallery
export const UpdateSubscriptionAction = createAction('UPDATE_SUBSCRIPTION');
export const FetchSubscriptionAction = createAction('FETCH_SUBSCRIPTION');
/**
 * Concerns subscription categories, despite the general type string; those of coupons have
 * FETCH_COUPON_CATEGORIES.
 */
export const FetchSubscriptionCategoryAction = createAction('FETCH_CATEGORY');
/**
 * All three lists are required, so a sender with nothing for one of them has to pass an empty
 * list.
 */
export const FetchProductSubscriptionAction = createAction('FETCH_PRODUCT_SUBSCRIPTION');
export const FetchStoreSubscriptionSettingAction = createAction('FETCH_STORE_SUBSCRIPTION_SETTING');
export const FetchCountDownTimeAction = createAction('FETCH_COUNT_DOWN_TIME');
export const SaveCMSContentAction = createAction('SAVE_CMS_CONTENT');
export const SaveCMSExternalAction = createAction('SAVE_CMS_EXTERNAL');
export const UpdateCMSExternalAction = createAction('UPDATE_CMS_EXTERNAL');
export const FetchProductAction = createAction('FETCH_PRODUCT');
export const FetchShoppingStoreSettingsAction = createAction('FETCH_SHOPPING_STORE_SETTINGS');
export const FetchShoppingStoreTakeoutScheduleAction = createAction('FETCH_SHOPPING_STORE_TAKEOUT_SCHEDULE');
/**
 * Either part may be missing here, while the two actions above each require their list.
 */
export const FetchPartialShoppingStoreAction = createAction('FETCH_PARTIAL_SHOPPING_STORE');
export const UpdateStaffsAction = createAction('UPDATE_STAFFS');
export const UpdateStaffGalleriesAction = createAction('UPDATE_STAFF_GALLERY');
export const UpdateStaffFoldersAction = createAction('UPDATE_STAFF_FOLDERS');

// No slice handles these: the caller reads them
export const UseCouponAction = createAction('USED_COUPON');
/**
 * The address is optional, so the caller has to expect undefined.
 */
export const GetZipcodeAddressAction = createAction('GET_ZIPCODE_ADDRESS');
