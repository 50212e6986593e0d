/*
 * Maps every call of the app to a description of one HTTP request; nothing is sent here. The
 * factory closes over the platform code, which only the platform-wide calls need, and the small
 * builders above it shape the larger bodies. Values reach an address through the path tag, so a
 * slash in an id becomes %2F and cannot add a segment. Content type, repeat guard and request id
 * come as trailing traits that are merged over the request, the last one winning.
 */
import { get, guarded, type OlderOperationTable, path, post, put, remove, v4_0 } from './request';
import type { AccountSearchBody } from './types/account';
import type { CouponOrder, PlaceOrderBody } from './types/shopping';
import type { FavouriteStoreBody } from './types/store';

/**
 * Adding and removing a favourite send this same body with both flags true; only the method and
 * the path tell the two apart.
 */
const favourite = (accountId: string): FavouriteStoreBody => ({
  accountId,
  changeNewsletterSubscription: true,
  changeCouponSubscription: true,
});

/**
 * Builds the body for the two known modes. Any other mode, or a name search with empty text, gives
 * undefined, so that no request is made for it.
 */
function userSearch(retailerId: string, text: string, mode: string): AccountSearchBody | undefined {
  if (mode === 'SEARCH_BY_ID') return { accountSearch: { retailerId, logicalId: text } };
  if (mode === 'SEARCH_BY_NAME' && text) {
    // The name goes into a part of its own, while the retailer still limits the accounts: 'Ann' at
    // 'r1' gives accountSearch { retailerId: 'r1' } and customerSearch { name: 'Ann' }.
    return { accountSearch: { retailerId }, customerSearch: { name: text } };
  }
  return undefined;
}

/**
 * Turns a flat coupon order into an order of one product, quantity 1, and one coupon. The item
 * value counts only with an item id: 'o1' and 'red' give one option, but 'red' alone gives an
 * empty list.
 */
const orderBody = (order: CouponOrder): PlaceOrderBody => ({
  retailerId: order.retailerId,
  accountId: order.accountId,
  shoppingType: order.shoppingType,
  items: [
    {
      productId: order.productId,
      quantity: 1,
      options: order.itemId ? [{ optionItemId: order.itemId, optionItemInput: order.itemValue }] : [],
    },
  ],
  coupons: [{ couponId: order.couponId }],
  fulfillment: {
    type: order.type,
    tag: order.tag,
    deliveryAddress: order.deliveryAddress,
    pickupStoreId: order.storeId,
    senderAddress: order.senderAddress,
  },
});

/** Operations of both protocol generations, as the older one expects them. Undefined body fields are not sent. */
export const olderOperations = (platformCode: string): OlderOperationTable => ({
  // The flag follows the spread, so it overrides a value of the same name in the credentials.
  signUpByEmail: (credentials) =>
    post('/api/security/emailSignUp', { ...credentials, subscribeToNewsletter: true }, guarded),
  signInByEmail: (credentials) => post('/api/security/signInByEmail', credentials, guarded),
  signInBySocial: (request) => post('/api/security/social/signIn', request, guarded),
  verifyConnectEmail: (request) => post('/api/security/social/verifyConnectEmail', request, guarded),
  // Picks out the email, so other fields of the argument are not sent.
  forgotPassword: ({ email }) => post('/api/security/forgotPassword', { email }),
  signOut: (sessionId) => post(path`/api/sessions/${sessionId}/signOut`),
  updatePushToken: (sessionId, token) => post(path`/api/sessions/${sessionId}/updatePushToken`, { token }),
  getSessionInfo: (sessionId) => get(path`/api/sessions/${sessionId}/info`),
  generatePin: (sessionId) => post(path`/api/sessions/${sessionId}/generatePin`),
  // The session id only keeps the argument order of the table. The PIN travels in the query, and
  // the POST has no body.
  getStatusByPin: (_sessionId, pin) => post(path`/api/sessions/checkIn/status?pin=${pin}`),

  // The undefined holds the place of the body; without it, the guarded trait would be sent as the
  // body.
  getFieldsRegister: (sessionId, storeId, retailerId) =>
    post(
      path`/api/sessions/${sessionId}/registration/fields?storeId=${storeId}&retailerId=${retailerId}`,
      undefined,
      guarded,
    ),
  getFieldsRegisterInPlatform: () => get(path`/api/platforms/${platformCode}?includeRegistration=true`, v4_0),
  // Shares its endpoint with updateFieldsRegister. The body decides whose data changes: a person's
  // here, an account's there.
  updateCustomerProfileInPlatform: (personId, data) =>
    put('/api/registration/update', { personId, data }, v4_0, guarded),
  getPersionInfoInPlatform: (personId) => get(path`/api/persons/${personId}`, v4_0),
  // An empty tier group id becomes undefined, which leaves the field out instead of sending an
  // empty string.
  createAccountInPlatForm: (personId, retailerId, tierGroupId) =>
    post('/api/accounts/create', { personId, retailerId, tierGroupId: tierGroupId || undefined }, v4_0, guarded),
  // The default matters because the path tag would write a missing store id as the text
  // "undefined". With it, the query holds an empty storeId.
  saveCustomerProfiles: (data, sessionId, retailerId, storeId = '') =>
    post(
      path`/api/sessions/${sessionId}/saveCustomerProfiles?storeId=${storeId}&retailerId=${retailerId}`,
      data,
      guarded,
    ),
  updateFieldsRegister: (accountId, data) => put('/api/registration/update', { accountId, data }, v4_0, guarded),
  getAddressByZipcode: (zipcode) => get(path`/api/utils/zipCode?zipcode=${zipcode}`, v4_0),
  // Traits cannot carry an endpoint version or a picture, so both are added to the finished
  // request. With an integration key, the key replaces the updateAvatar flag in the body.
  updateAvatar: (imageURI, accountId, integrationKey) => ({
    ...post(
      '/api/registration/image/update',
      integrationKey ? { accountId, integrationKey } : { accountId, updateAvatar: true },
      v4_0,
    ),
    endpointVersion: '4.0',
    imageURI,
  }),
  deleteUser: (personId) => remove(path`/api/persons/${personId}`, undefined, v4_0, guarded),

  getStoreList: () => get(path`/api/platforms/${platformCode}/storeList`),
  searchRetailer: (searchKeyword) => post('/api/retailers/search', { searchKeyword }),
  // Without a position, both coordinates are sent as empty values, as in mapX=&mapY=. The flag is
  // sent as a word, so false becomes NO.
  findNearestStores: (sessionId, position, onlyNearStores = true) =>
    get(
      path`/api/platforms/suggestionStores?sessionId=${sessionId}` +
        path`&mapX=${position?.mapX || ''}&mapY=${position?.mapY || ''}` +
        path`&onlyNearStores=${onlyNearStores ? 'YES' : 'NO'}`,
      guarded,
    ),
  fetchStoresByRetailerId: (retailerId) => get(path`/api/retailers/${retailerId}/storeList`),
  getAllAreas: () => post('/api/areas/search', { platformCode }, v4_0),
  getStoreByArea: (areaId) => post('/api/stores/search', { areaId }, v4_0),
  // Searches within one retailer if an id is given, otherwise across the platform. The body never
  // names both.
  searchStores: (searchKeyword, retrieveSystemSettings = false, retailerId) =>
    post(
      '/api/stores/search',
      retailerId
        ? { searchKeyword, retailerId, retrieveSystemSettings }
        : { platformCode, searchKeyword, retrieveSystemSettings },
      v4_0,
    ),
  addFavoriteStore: (storeId, accountId) =>
    post(path`/api/stores/${storeId}/favourite/add`, favourite(accountId), v4_0),
  getFavoriteStore: (accountId) => post(path`/api/accounts/${accountId}/favouriteStores`, undefined, v4_0),
  removeFavoriteStore: (storeId, accountId) =>
    remove(path`/api/stores/${storeId}/favourite/remove`, favourite(accountId), v4_0),
  getOnlineShoppingStatus: (retailerId) => get(path`/api/retailers/${retailerId}/settings/SHOPPING_ENABLED`, v4_0),
  getQuarvelDomain: (retailerId) => get(path`/api/retailers/${retailerId}/settings/QUARVEL_DOMAIN`, v4_0),
  getRetailerMedia: (displayType, retailerId) => post(path`/api/retailers/${retailerId}/media`, { displayType }, v4_0),
  getPlatformTheme: () => get(path`/api/platforms/${platformCode}/theme`, v4_0),
  getMedia: (mediaId) => get(path`/api/media/${mediaId}`, v4_0),

  // The query is added only when the flag is true. It is fixed text, so it needs no encoding.
  fetchHistory: (accountId, includeRedeemRewards = false) =>
    get(path`/api/accounts/${accountId}/histories` + (includeRedeemRewards ? '/?includeRedeemRewards=true' : '')),
  // Copies the shared guarded trait, because the request id belongs to this call alone and must
  // not leak into other requests.
  createReward: (reward, requestId) => post('/api/rewards/create', reward, v4_0, { ...guarded, requestId }),
  createTransaction: (transaction, requestId) =>
    post('/api/transactions/create', transaction, v4_0, { ...guarded, requestId }),
  validateQRKey: (QRKey, accountId) => post('/api/posModes/QRTransaction/validateKey', { QRKey, accountId }, v4_0),
  searchAccount: (retailerId, memberOfGroupStoreId, memberOfGroupIntegrationKey) =>
    post(
      '/api/accounts/search',
      { accountSearch: { retailerId, memberOfGroupStoreId, memberOfGroupIntegrationKey } },
      v4_0,
    ),
  // An undefined search is returned as it is, which makes the call fail without a request.
  searchUser: (retailerId, text, mode = 'SEARCH_BY_ID') => {
    const search = userSearch(retailerId, text, mode);
    return search && post('/api/accounts/search', search, v4_0);
  },
  checkProcessTierChanges: (accountId) =>
    post(path`/api/accounts/${accountId}/processTierChanges`, undefined, v4_0, guarded),
  getTierThemeInfo: (tierId) => get(path`/api/tiers/${tierId}/theme`, v4_0),
  getRewardList: (currencyId) => post(path`/api/rewardCurrencies/${currencyId}/rules`, {}, v4_0),

  // The inbox alone selects the messages; the session id is accepted but not sent, as in the two
  // calls below.
  fetchMessageHeaders: (_sessionId, inboxId, fromTime) =>
    get(path`/api/inboxes/${inboxId}/fetchMessageHeaders?fromTime=${fromTime}&includeSender=true`),
  getMessageById: (_sessionId, inboxId, messageId, markAsRead) =>
    get(path`/api/inboxes/${inboxId}/getMessageById/${messageId}?markAsRead=${markAsRead}`),
  deleteMessage: (_sessionId, inboxId, messageId) => post(path`/api/inboxes/${inboxId}/deleteMessage/${messageId}`),
  updateStatusMessages: (inboxId, changes) =>
    post(path`/api/inboxes/${inboxId}/updateStatusMessages`, changes, guarded),

  orderPlace: (order, requestId) =>
    post('/api/shopping/orders/place', orderBody(order), v4_0, { ...guarded, requestId }),
  // No request id is passed, so the guard recognises a repeat by its content: the same order with
  // another fulfillment is a new request.
  orderUpdate: (orderId, fulfillment) => put('/api/shopping/orders/update', { orderId, fulfillment }, v4_0, guarded),
  searchCouponProduct: (retailerId, productId) =>
    post('/api/shopping/products/search', { retailerId, productId }, v4_0),
  fetchCategories: (retailerId, shoppingType) =>
    post('/api/shopping/categories/search', { retailerId, shoppingType }, v4_0),
  // Uses the endpoint of searchCouponProduct, but lists published products of one type instead of
  // looking up one id.
  fetchProducts: (retailerId, type = 'SERVICE') =>
    post('/api/shopping/products/search?sort=priority', { retailerId, type, status: 'PUBLISHED' }, v4_0),
  // Product codes replace the status filter, so a search by codes is not limited to delivered
  // orders.
  fetchPurchaseHistory: (accountId, containsProductCodes) =>
    post(
      '/api/shopping/orders/search/?sort=orderDate:desc',
      containsProductCodes ? { accountId, containsProductCodes } : { accountId, status: 'DELIVERED' },
      v4_0,
    ),
  fetchSubscription: (accountId, retrievePosModeInfo = false) =>
    get(
      path`/api/shopping/account/${accountId}/subscriptions` + (retrievePosModeInfo ? '?retrievePosModeInfo=true' : ''),
      v4_0,
    ),
  cancelAutoRenewSubscription: (accountId, contractId) =>
    post(path`/api/shopping/account/${accountId}/subscriptions/${contractId}/cancel`, undefined, v4_0, guarded),

  getCMSContent: (retailerId, sectionKey, includeStats) =>
    post('/api/cms/contents/search', { retailerId, sectionKey, includeStats }, v4_0),
});
