/*
 * Calls every operation of the app's ApiService against a preview platform and checks what the app
 * makes of the replies. One table holds the arguments and expected fields of each operation, and
 * `run` feeds it to both groups of tests. The first group compares real replies with the table.
 * The second records a real reply, damages it one field at a time behind a replaced fetch, and
 * collects every case in which the app passes on a value of another type. Signing in happens once,
 * while the platform's data is set up anew before each test.
 */
import { ApiService } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import type { OperationArgs, OperationName, OperationReply } from '#/core/api/types/operations';
import { Failure } from '#/core/failure';
import { moments, openPlatform } from '#tests/unit/platform';

import { issueToken } from './tokens';

/**
 * These ids appear both as arguments and in expected replies, so they have to match the data of
 * the preview platform.
 */
const retailerId = 'retailer-pelorin';
const accountId = 'account-hanako';
const points = 'currency-point';
const storeId = 'store-001';
const message = 'message-person-hanako-1';
const picture = 'data:image/png;base64,iVBORw0KGgo=';
/**
 * Packs an account as JSON in base64url behind a fixed prefix. It stands in for the identity token
 * of a sign-in provider, so each test can choose the user id and the mail address.
 */
const providerToken = (account: object) => `preview.${Buffer.from(JSON.stringify(account)).toString('base64url')}`;

/** Any non-empty text, and a list that contains an entry like this. */
const text = expect.stringMatching(/./);
/**
 * One matching entry is enough, and the others may look different. An empty list does not match.
 */
const listWith = (entry: object) => expect.arrayContaining([expect.objectContaining(entry)]);

/** Every operation with its arguments and the fields that the app reads from the reply. `status` is always 0. */
const operations: {
  /**
   * The mapped type demands an entry for every operation name, so a new operation without one here
   * is a compile error. The expected fields are optional and of type unknown, which lets a matcher
   * take the place of a value.
   */
  [Name in OperationName]: [OperationArgs<Name>, { [Field in keyof OperationReply<Name>]?: unknown }];
} = {
  signUpByEmail: [[{ email: 'new@mail.example', password: 'secret-1' }], { jwtToken: text }],
  signInByEmail: [[{ email: 'taro@pelorin.example', password: 'pelorin1' }], { jwtToken: text }],
  signInBySocial: [[{ providerId: 'Line', idToken: providerToken({ userId: 'line-yui' }) }], { jwtToken: text }],
  verifyConnectEmail: [
    [
      {
        providerId: 'Google',
        idToken: providerToken({ userId: 'g', email: 'ken@pelorin.example' }),
        emailAddress: 'ken@pelorin.example',
        password: 'pelorin1',
      },
    ],
    { jwtToken: text },
  ],
  forgotPassword: [[{ email: 'taro@pelorin.example' }], {}],
  signOut: [['me'], {}],
  updatePushToken: [['me', 'phone'], {}],
  getSessionInfo: [
    ['me'],
    { person: expect.objectContaining({ id: 'person-hanako' }), accounts: listWith({ account: expect.anything() }) },
  ],
  generatePin: [['me'], { pin: text, maxLifeCycle: expect.any(Number), remainingSeconds: expect.any(Number) }],
  getStatusByPin: [['me', '0000'], { checkedInStore: expect.objectContaining({ id: storeId }) }],
  sendPushNotificationSetting: [['person-hanako'], {}],
  upgradeToJWTSecurity: [['earlier-session-misaki'], { jwtToken: text }],
  generateJwtTokenForQR: [[], { jwtToken: text, expiration: expect.any(Number) }],
  markAllReadEmail: [[], { message: text }],

  getFieldsRegister: [
    ['me', '', retailerId],
    { customer: expect.objectContaining({ data: listWith({ id: 'field-name' }) }) },
  ],
  getFieldsRegisterInPlatform: [[], { platform: { registrationDefinition: listWith({ id: 'field-name' }) } }],
  updateCustomerProfileInPlatform: [['person-hanako', [{ id: 'field-job', value: 'self' }]], {}],
  getPersionInfoInPlatform: [
    ['me'],
    { person: expect.objectContaining({ registrationData: listWith({ id: 'field-name' }) }) },
  ],
  createAccountInPlatForm: [['person-hanako', 'retailer-new'], { accountId: text }],
  saveCustomerProfiles: [[[{ id: 'field-job', value: 'home' }], 'me', retailerId], { accountId }],
  updateFieldsRegister: [[accountId, [{ id: 'field-job', value: 'other' }]], {}],
  getAddressByZipcode: [['1500001'], { address: text, prefecture: text }],
  updateAvatar: [[picture, accountId], {}],
  deleteUser: [['person-hanako'], {}],

  getStoreList: [[], { retailers: listWith({ id: retailerId, stores: listWith({ id: storeId }) }) }],
  searchRetailer: [['ペロリン'], { data: listWith({ id: retailerId }) }],
  findNearestStores: [['me', { mapX: 35.68, mapY: 139.76 }], { data: listWith({ mapX: text }) }],
  fetchStoresByRetailerId: [[retailerId], { stores: listWith({ id: storeId }) }],
  getAllAreas: [[], { data: listWith({ children: listWith({ id: 'area-shinjuku' }) }) }],
  getStoreByArea: [['area-shinjuku'], { data: listWith({ namePublic: text }) }],
  searchStores: [['', true, retailerId], { data: listWith({ systemSettings: listWith({ value: 'true' }) }) }],
  addFavoriteStore: [['store-002', accountId], {}],
  getFavoriteStore: [[accountId], { data: listWith({ id: storeId }) }],
  removeFavoriteStore: [[storeId, accountId], {}],
  getOnlineShoppingStatus: [[retailerId], { value: 'true' }],
  getQuarvelDomain: [[retailerId], { value: text }],
  getRetailerMedia: [['NATIVE_APP_BACKGROUND', retailerId], { media: listWith({ mediaURL: text }) }],
  getPlatformTheme: [[], { media: listWith({ mediaType: 'NATIVE_APP_BACKGROUND' }) }],
  getMedia: [['media-avatar-1'], { media: expect.objectContaining({ mediaURL: text }) }],
  getBrands: [[retailerId], { data: listWith({ title: text }) }],
  getGenres: [[retailerId], { data: listWith({ title: text }) }],
  getStoresByGenre: [['genre-yakiniku'], { data: listWith({ namePublic: text }) }],
  searchStore: [['PLRSHOP001'], { data: [expect.objectContaining({ id: storeId })] }],
  getShoppingStoresSettings: [[retailerId], { storesSettings: listWith({ enabledShoppingTypes: expect.any(Array) }) }],
  geoLocationSearch: [[{ zipCode: '1500001' }], { data: listWith({ addressKeyCode: 'JP1500001' }) }],
  shoppingDeliveryAreaSearch: [['JP1500001'], { data: listWith({ waiting: expect.any(Number) }) }],

  fetchHistory: [[accountId, true], { histories: listWith({ transactionType: 'REDEEM' }) }],
  createReward: [
    [{ accountId, rewardCurrencyId: points, amount: 10, transactionType: 'GIVE', targetAccountId: 'account-taro' }],
    { accountId },
  ],
  createTransaction: [[{ QRKey: 'PLRTILL001', accountId, refreshQRKey: true, multiplier: 1 }], { accountId }],
  validateQRKey: [['PLRTILL002', accountId], {}],
  searchAccount: [[retailerId, storeId, 'STAFF'], { data: listWith({ customer: expect.anything() }) }],
  searchUser: [[retailerId, '太郎', 'SEARCH_BY_NAME'], { data: listWith({ id: 'account-taro' }) }],
  searchAccountSimple: [[retailerId, undefined, accountId], { data: listWith({ id: accountId }) }],
  searchAccountStaff: [[retailerId, storeId, 'STAFF'], { data: listWith({ customer: expect.anything() }) }],
  getAccountGallery: [['staff-1'], { data: listWith({ media: listWith({ mediaURL: text }) }) }],
  getAccountFolders: [['staff-1'], { data: listWith({ title: text }) }],
  qrCode: [[accountId], { qrKey: text }],
  qrCodeRead: [[retailerId, issueToken('person-taro', 'member-code', 3600, Date.now())], { accountId: 'account-taro' }],
  getChargeInfo: [
    [retailerId, accountId],
    { info: expect.objectContaining({ remainingTransactionsPaymentAmount: text }) },
  ],
  fetchRewardTransactionHistory: [[accountId, points], { data: listWith({ amount: expect.any(Number), date: text }) }],
  fetchValidationCurrenciesRules: [[points], { validation: listWith({ settingsAsJSON: text }) }],
  getRewardList: [[points], { redeeming: { gifts: listWith({ giftId: text }) } }],
  sendEventTrack: [[accountId, { storeId, eventKey: 'PHONE' }], {}],
  checkProcessTierChanges: [[accountId], {}],
  getTierThemeInfo: [['tier-gold'], { media: listWith({ mediaURL: text }), properties: listWith({ value: text }) }],
  getTierGroup: [[retailerId], { data: listWith({ theme: { media: listWith({ mediaURL: text }) } }) }],
  getTopRanking: [[accountId, 100], { data: listWith({ accounts: listWith({ position: 1 }) }) }],
  getScheduleRanking: [[retailerId, ['CURRENT_REWARDS']], { data: listWith({ scheduleTime: text }) }],
  getDetailRanking: [[accountId], { data: listWith({ referenceAccount: expect.anything() }) }],

  fetchMessageHeaders: [
    ['me', 'me', 0],
    {
      lastModifiedTime: expect.any(Number),
      messages: listWith({ id: message }),
      senders: listWith({ fromId: retailerId }),
    },
  ],
  getMessageById: [['me', 'me', message, true], { id: message, readMark: true, mailContent: text }],
  deleteMessage: [['me', 'me', message], { id: message, deleted: true }],
  updateStatusMessages: [['me', [{ id: message, value: 'READ' }]], { data: listWith({ readMark: true }) }],

  orderPlace: [
    [{ retailerId, accountId, productId: 'product-tongs', couponId: 'coupon-tongs', type: 'PICK_UP', storeId }],
    {},
  ],
  orderUpdate: [['order-3', { pickupStoreId: 'store-002' }], {}],
  searchCouponProduct: [[retailerId, 'product-tongs'], { data: listWith({ title: text }) }],
  fetchCategories: [[retailerId, 'SUBSCRIPTION'], { data: listWith({ name: text }) }],
  fetchProducts: [[retailerId], { data: listWith({ media: listWith({ mediaURL: text }) }) }],
  fetchPurchaseHistory: [[accountId], { data: listWith({ orderDate: text, items: expect.any(Array) }) }],
  fetchSubscription: [[accountId, true], { data: listWith({ posModeInfoResponse: expect.anything() }) }],
  cancelAutoRenewSubscription: [[accountId, 'contract-lunch'], {}],
  searchShippingAddress: [[], { data: listWith({ resolvedAddress: text }) }],
  deleteShippingAddress: [['address-1'], {}],
  clearCart: [[accountId], {}],
  getPickUpScheduleConfig: [
    [{ retailerId, shoppingTypeIntegrationKey: 'TAKE_OUT', fulfillmentType: 'TAKE_OUT' }],
    { data: listWith({ receiving: expect.any(Boolean) }) },
  ],

  getCMSContent: [[retailerId, 'SNS'], { data: listWith({ title: text }) }],
  getCouponCategories: [[retailerId], { data: listWith({ title: text }) }],
  fetchAllCoupons: [[accountId], { data: listWith({ coupon: expect.anything(), claimable: expect.anything() }) }],
  fetchCouponsHistory: [[accountId], { data: listWith({ redeem: expect.anything() }) }],
  useCouponV4: [[accountId, 'coupon-welcome', storeId], { usageDetails: expect.anything() }],
  fetchCouponSummary: [[accountId], { newEligibleCouponsFound: true }],
  fetchExpiredCoupons: [[accountId], { data: listWith({ expirationDate: text }) }],
};

let platform: Awaited<ReturnType<typeof openPlatform>>;

beforeAll(async () => {
  // The platform is opened before signing in, since the sign-in is itself a call through
  // ApiService. The token then stays in the holder for the tests that follow.
  platform = await openPlatform();
  const { jwtToken } = await ApiService.signInByEmail({ email: 'hanako@pelorin.example', password: 'pelorin1' });
  AuthenticationHolder.authentication = { credentials: jwtToken };
});
afterAll(() => platform.close());

beforeEach(async () => {
  moments();
  // The reset comes first so that the extra entries are added to fresh data. Without it, an
  // operation such as deleteUser or clearCart could change the result of the tests after it.
  await platform.control('reset', {});
  // Both entries serve operations in the table: getStatusByPin asks for PIN 0000 and expects the
  // store given here, and createAccountInPlatForm joins `retailer-new`. The PIN gets a lifetime of
  // one minute from the current time, so it is set again for every test.
  await platform.control('data', {
    // A till has read this PIN, and there is one more chain that a member can join.
    pins: { '0000': { personId: 'person-hanako', createdAt: 0, expiresAt: Date.now() + 60_000, storeId } },
    retailers: { 'retailer-new': { id: 'retailer-new' } },
  });
});

/**
 * Test names are plain strings, so the cast allows a lookup by name. The name must be a key of
 * `operations`, as its arguments are taken from there. The method is called on ApiService itself,
 * which keeps `this` intact.
 */
const run = (name: string) =>
  (ApiService as unknown as { [name: string]: (...args: unknown[]) => Promise<unknown> })[name]!(
    ...operations[name as OperationName][0],
  );

// The first element of each entry, the arguments, is skipped here because `run` looks it up.
// toMatchObject ignores further fields of the reply, so the table lists only what matters.
test.each(Object.entries(operations))('%s', async (name, [, reads]) => {
  await expect(run(name)).resolves.toMatchObject({ status: 0, ...reads });
});

type Branch = { [name: string]: unknown };
/**
 * Lists count as branches too, with their indexes as names. Null has to be excluded because its
 * typeof is also `object`.
 */
const isBranch = (value: unknown): value is Branch => typeof value === 'object' && value !== null;

/** The type of each field in a reply. All entries of a list count as the same field. */
function typesIn(value: unknown, path = '', types = new Map<string, string>()): Map<string, string> {
  // For { data: [{ id: 'a' }] } the map holds an object at the empty path, a list at `.data`, an
  // object at `.data.*` and a string at `.data.*.id`. Null is recorded as `object`, so a null in
  // place of a text shows up as a different type.
  types.set(path, Array.isArray(value) ? 'list' : typeof value);
  if (!isBranch(value)) return types;
  // The same map is passed down and filled by every level. If entries of a list differ in the type
  // of a field, the last one read decides.
  for (const name in value) typesIn(value[name], `${path}.${Array.isArray(value) ? '*' : name}`, types);
  return types;
}

/** Keeps two entries of each list, those with the most data. More would only take time. */
function shortened(_name: string, value: unknown): unknown {
  // JSON.parse calls this from the innermost values outwards, so inner lists are already cut when
  // the size of an entry is measured. The largest entry ends up first, which is the one that
  // `alterEach` changes.
  const sizeOf = (entry: unknown) => JSON.stringify(entry).length;
  return Array.isArray(value) ? value.sort((a, b) => sizeOf(b) - sizeOf(a)).slice(0, 2) : value;
}

/** Fields that may have any type, and fields that the app does not read. */
const unread = new RegExp(
  [
    'lastPurchase$',
    '^getPersionInfoInPlatform.person.(?!registrationData)',
    '^getRewardList.validation',
    '^fetchValidationCurrenciesRules.redeeming',
    '^get(Brands|Genres).data.0.retailerId',
    '^(getStoreList.retailers.0|searchRetailer.data.0|fetchStoresByRetailerId).(currencyRules|totalStores)',
  ].join('|'),
);

/** Tries each field without a value, as null and with another type, and restores it afterwards. */
async function alterEach(branch: Branch, path: string, look: (change: string) => Promise<void>): Promise<void> {
  // In a list only the first entry is altered, as the rest would repeat the same checks. In an
  // object each name gets its turn.
  for (const name of Object.keys(branch).slice(0, Array.isArray(branch) ? 1 : undefined)) {
    const place = `${path}.${name}`;
    // Skipping a field also skips everything below it, because the descent happens further down in
    // this loop.
    if (unread.test(place)) continue;
    const own = branch[name];
    // The third value always differs in kind from the real one: an object or list becomes a text,
    // anything else becomes an object. JSON.stringify drops an object field that is undefined, so
    // the first round sends a reply without it.
    for (const odd of [undefined, null, isBranch(own) ? 'odd' : { odd: true }]) {
      branch[name] = odd;
      await look(`${place} as ${JSON.stringify(odd)}`);
    }
    // The real value has to be back before the descent. Otherwise the changes below would happen
    // in a branch that is no longer part of the reply. It also means that only one field is odd at
    // a time.
    branch[name] = own;
    if (isBranch(own)) await alterEach(own, place, look);
  }
}

/**
 * These operations have already changed something on the platform when their reply arrives. An
 * error because of an odd field would report a failure for something that was in fact booked, so
 * for them a Failure counts as a fault.
 */
const bookings = ['createReward', 'createTransaction', 'useCouponV4', 'orderPlace'];

test.each(Object.keys(operations))('%s returns typed values or fails if a field is odd', async (name) => {
  // Both spies let the first call through to the real functions. The one on `text` keeps the raw
  // body, from which the app's own result can later be judged.
  const send = jest.spyOn(globalThis, 'fetch');
  const answer = jest.spyOn(Response.prototype, 'text');
  await run(name);
  const text = await (answer.mock.results[0]!.value as Promise<string>);
  // The types come from the complete body, before lists are shortened, so a field that occurs only
  // in a dropped entry is still known.
  const types = typesIn(JSON.parse(text));
  // The body is parsed a second time because `shortened` sorts and cuts the lists. The result is
  // the one object that `alterEach` changes in place.
  const reply = JSON.parse(text, shortened) as Branch;
  // The reply is turned into text at the moment of each call, so every request sees the current
  // alteration. A new Response is needed each time, because a body can be read only once.
  send.mockImplementation(async () => new Response(JSON.stringify(reply)));

  // Faults are collected rather than thrown, so one run lists every field that goes wrong.
  const faults: string[] = [];
  // The name of the operation starts each path, as in `getBrands.data.0.retailerId`, which is the
  // form the patterns in `unread` expect.
  await alterEach(reply, name, async (change) => {
    // The app refuses to repeat some requests within a few seconds.
    jest.setSystemTime(Date.now() + 5000);
    const read = await run(name).catch((error: unknown) => error);
    // Failing with the app's own error is a valid answer to an odd reply, and there is no result
    // left to compare. Only the operations in `bookings` may not do so.
    if (read instanceof Failure) {
      if (bookings.includes(name)) faults.push(`${change} fails what was booked`);
      return;
    }
    // Walks through what the app returned, not through the raw reply. A field the app left out is
    // therefore no fault, while one that the real reply never had is, since its type is not in the
    // map.
    for (const [place, type] of typesIn(read)) {
      if (types.get(place) !== type) faults.push(`${change} gives ${place} as ${type}`);
    }
  });
  // The real fetch is put back before the check, so a failed expectation does not leave the
  // replaced one to the next test.
  jest.restoreAllMocks();
  expect(faults).toEqual([]);
});
