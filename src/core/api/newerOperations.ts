/*
 * Describes requests for the newer protocol generation without sending them: each entry maps an
 * operation's arguments to a method, path, body and options. `ApiV4_1` spreads this table over the
 * older one, so an entry here replaces the older entry of the same name. The client's `call` then
 * looks up the entry, turns the body into JSON or a form, and passes the request to `handleFetch`,
 * which registers guarded ones with the request service before sending.
 */
import { Failure } from '../failure';
import { ApiContentType } from './contentTypes';
import { get, guarded, type NewerOperationTable, path, post, remove } from './request';
import type { SocialSignInRequest } from './types/session';

function providerOf({ providerId }: SocialSignInRequest): string {
  // This throws while the request is still being built, so nothing is sent. Because `call` is
  // async, its caller sees a rejected promise.
  if (!providerId) throw new Failure('unexpected', 'PROVIDER_NOT_VALID');
  return providerId.toLowerCase();
}

/**
 * Kept outside the table so that `getDetailRanking` can reuse it. Without `rankTypes` the key is
 * undefined, and `JSON.stringify` leaves it out of the body.
 */
const topRanking: NewerOperationTable['getTopRanking'] = (accountId, maxPositions = 1, rankTypes) =>
  post('/api/topCharts/ranking/', { accountId, maxPositions, rankTypes });

/**
 * Operations that the newer protocol generation adds or sends differently. It calls the signed-in member "me", so
 * the session and inbox ids from callers are not sent.
 */
export const newerOperations = (platformCode: string): NewerOperationTable => ({
  // The email serves both as `userId` and as `emailAddress`. The path contains `/auth`, so
  // `beforeRequest` adds no bearer token, even if a member is signed in.
  signUpByEmail: ({ email, password }) =>
    post(
      '/api/auth/signup',
      { platformCode, provider: 'platform', userId: email, password, emailAddress: email },
      guarded,
    ),
  signInByEmail: ({ email, password }) =>
    post('/api/auth/signin', { platformCode, provider: 'platform', userId: email, password }, guarded),
  // Social sign-in posts to the sign-up path, as `verifyConnectEmail` does; the body tells them
  // apart. Tokens that the provider did not supply are undefined and drop out of the JSON.
  signInBySocial: (request) => {
    const { accessToken, idToken, tokenForBusiness, providerEmail: emailAddress } = request;
    const provider = providerOf(request);
    return post(
      '/api/auth/signup',
      { platformCode, provider, accessToken, idToken, tokenForBusiness, emailAddress },
      guarded,
    );
  },
  verifyConnectEmail: (request) => {
    const { password, emailAddress, idToken, accessToken } = request;
    const provider = providerOf(request);
    return post('/api/auth/signup', { platformCode, provider, password, emailAddress, idToken, accessToken }, guarded);
  },
  forgotPassword: ({ email }) => post('/api/auth/forgotPassword', { platformCode, emailAddress: email }),
  // The session id is dropped, so the bearer token has to tell which session ends. That is why
  // `endSession` gives its client a token getter of its own.
  signOut: () => post('/api/sessions/me/signOut'),
  // Arguments arrive by position, so the unused first parameter must stay, or the session id would
  // be sent as the token.
  updatePushToken: (_sessionId, token) => post('/api/sessions/me/updatePushToken', { token }, guarded),
  getSessionInfo: () => get('/api/sessions/me/info'),
  generatePin: () => post('/api/sessions/me/generatePin'),
  // The undefined body holds the second place so that `guarded` lands in the options; `call` then
  // sends no body at all.
  getFieldsRegister: (_sessionId, storeId, retailerId) =>
    post(path`/api/sessions/me/registration/fields?storeId=${storeId}&retailerId=${retailerId}`, undefined, guarded),
  getPersionInfoInPlatform: () => get('/api/persons/me'),
  fetchMessageHeaders: (_sessionId, _inboxId, fromTime) =>
    get(path`/api/inboxes/me/fetchMessageHeaders?fromTime=${fromTime}&includeSender=true`),
  getMessageById: (_sessionId, _inboxId, messageId, markAsRead) =>
    get(path`/api/inboxes/me/getMessageById/${messageId}?markAsRead=${markAsRead}`),
  deleteMessage: (_sessionId, _inboxId, messageId) => post(path`/api/inboxes/me/deleteMessage/${messageId}`),
  // The inbox id comes first here, with no session id before it as in the inbox operations above.
  updateStatusMessages: (_inboxId, changes) => post('/api/inboxes/me/updateStatusMessages', changes, guarded),
  // Setting `imageURI` makes `call` build a form, in which the content type labels only the JSON
  // part; the header of the whole request is left to the HTTP client. With an `integrationKey` the
  // body names that key, otherwise it asks for `updateAvatar`.
  updateAvatar: (imageURI, accountId, integrationKey) => ({
    ...post(
      '/api/registration/image/update',
      integrationKey ? { accountId, integrationKey } : { accountId, updateAvatar: true },
      ApiContentType.V4_1,
    ),
    endpointVersion: '4.1',
    imageURI,
  }),
  deleteUser: () => remove('/api/persons/me', undefined, guarded),
  findNearestStores: (_sessionId, position) =>
    post('/api/stores/search', {
      platformCode,
      mapX: position?.mapX,
      mapY: position?.mapY,
      retrieveMedia: false,
    }),

  sendPushNotificationSetting: (personId, notificationSubscription = true) =>
    post('/api/messageChannels/updateSubscriptions', {
      personId,
      notificationSubscription,
      settingForDeviceOnly: true,
    }),
  // The caller's session id goes into the path here, unlike in the other session operations of
  // this table.
  upgradeToJWTSecurity: (sessionId) => post(path`/api/sessions/${sessionId}/upgradeToJWTSecurity`),
  generateJwtTokenForQR: () => get('/api/sessions/me/generateJwtTokenForQR'),
  markAllReadEmail: () => post('/api/inboxes/me/messages/markAllRead'),

  searchAccountSimple: (retailerId, logicalId, accountId) =>
    post('/api/accounts/search/simple', { accountSearch: { retailerId, logicalId, accountId } }),
  searchAccountStaff: (retailerId, memberOfGroupStoreId, memberOfGroupIntegrationKey) =>
    post('/api/accounts/search/simple', {
      accountSearch: { retailerId, memberOfGroupStoreId, memberOfGroupIntegrationKey },
    }),
  getAccountGallery: (accountId, folderId) => post(path`/api/accounts/${accountId}/media/gallery`, { folderId }),
  // The empty object is sent as the body `{}`, whereas an undefined body would send none.
  getAccountFolders: (accountId) => post(path`/api/accounts/${accountId}/media/folders`, {}),
  qrCode: (accountId) => get(path`/api/accounts/${accountId}/qrCode`),
  qrCodeRead: (retailerId, qrCode) => post('/api/accounts/qrCodeRead', { retailerId, qrCode }),
  getChargeInfo: (retailerId, accountId, posModeKey = 'CHARGE') =>
    post('/api/posModes/info/account', { accountId, retailerId, posModeKey }),
  fetchRewardTransactionHistory: (accountId, rewardCurrencyId) =>
    post(path`/api/accounts/${accountId}/rewards/accumulation`, { rewardCurrencyId }),
  fetchValidationCurrenciesRules: (currencyId) =>
    post(path`/api/rewardCurrencies/${currencyId}/rules`, undefined, guarded),
  // Only thank-you messages are guarded against repeats: they reach the staff, while other events are only counted.
  sendEventTrack: (accountId, event, requestId) =>
    post(
      path`/api/accounts/${accountId}/events/track`,
      event,
      event.eventKey === 'THANK_YOU' ? { ...guarded, requestId } : {},
    ),

  getBrands: (retailerId) => post('/api/brands/search', { retailerId }),
  getGenres: (retailerId) => post('/api/genres/search', { retailerId }),
  // This shares its path with `findNearestStores` and `searchStore`; only the criteria in the body
  // differ.
  getStoresByGenre: (genreId) => post('/api/stores/search', { genreId }),
  searchStore: (qrKey) => post('/api/stores/search', { qrKey }),
  getShoppingStoresSettings: (retailerId) => post('/api/shopping/stores/settings', { retailerId }),
  geoLocationSearch: (query) => post('/api/geolocation/search', query),
  shoppingDeliveryAreaSearch: (addressKeyCode) => post('/api/shopping/deliveryAreas/search', { addressKeyCode }),

  searchShippingAddress: (includeEmptyAddressDb = false) =>
    post('/api/shopping/shippingAddress/search/mine', { includeEmptyAddressDb }),
  deleteShippingAddress: (addressId) => remove(path`/api/shopping/shippingAddress/${addressId}/delete`),
  clearCart: (accountId) => remove(path`/api/shopping/account/${accountId}/cart/clear`, undefined, guarded),
  getPickUpScheduleConfig: (query) => post('/api/shopping/schedule/config', query),

  getCouponCategories: (retailerId) => post('/api/coupons/categories/search', { retailerId }),
  // `|| undefined` removes blank values from the JSON: a null `redeemStrategy` is left out rather
  // than sent as null. The two flags default to true only when undefined, so an explicit false is
  // sent.
  fetchAllCoupons: (accountId, storeId = '', saveDistributionTarget = true, registerLastFetch = true, redeemStrategy) =>
    post('/api/coupons/eligible/mine', {
      accountId,
      storeId: storeId || undefined,
      saveDistributionTarget,
      registerLastFetch,
      redeemStrategy: redeemStrategy || undefined,
    }),
  fetchCouponsHistory: (accountId, maxHistoryDays = 30) =>
    post('/api/coupons/redeemed/mine', { accountId, maxHistoryDays }),
  // `requestId` stays out of the body and goes to the request service through `handleFetch`. The
  // optional ids are dropped when falsy, but `quantity` is not: undefined becomes 1, while 0 is
  // sent as 0.
  useCouponV4: (accountId, couponId, storeId, quantity = 1, distributionId, claimId, requestId) =>
    post(
      '/api/coupons/redeem',
      {
        accountId,
        couponId,
        storeId: storeId || undefined,
        quantity,
        distributionId: distributionId || undefined,
        claimId: claimId || undefined,
      },
      { ...guarded, requestId },
    ),
  fetchCouponSummary: (accountId, storesSince) => post('/api/coupons/eligible/summary', { accountId, storesSince }),
  // The 30 days are fixed here, while callers of `fetchCouponsHistory` can choose another span.
  fetchExpiredCoupons: (accountId) => post('/api/coupons/expired/mine', { accountId, maxHistoryDays: 30 }),

  getTopRanking: topRanking,
  getScheduleRanking: (retailerId, rankTypes) =>
    post('/api/topCharts/search?sort=priority:asc', { retailerId, rankTypes }),
  // Passing on the account alone fixes the defaults: for account `a` the body is
  // `{"accountId":"a","maxPositions":1}`.
  getDetailRanking: (accountId) => topRanking(accountId),
  getTierGroup: (retailerId) => post('/api/tiers/groups/search', { retailerId }),
});
