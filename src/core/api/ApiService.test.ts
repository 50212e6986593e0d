/*
 * Runs `ApiService` and `api` against a fake `fetch`. A test sets the reply on `send` with
 * `answer`, `failing` or `cutOff`, makes a call and then looks at the result or, through `sent`,
 * at the request that went out. `beforeEach` resets the mock, the login and the environment, and
 * fake timers let the 15 seconds of a timeout pass at once. The first half covers how replies
 * become errors, kinds and converted data; the second covers what is sent, what is held back and
 * when a request counts as a repeat.
 */
import { api } from '#/core/api/api';
import { ApiService } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { kindOf } from '#/core/failure';
import { connectivity } from '#/platform/connectivity';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';

const environment = {
  name: 'dev',
  CONTENT_TYPE: 'application/vnd.vantari-v4.1+json',
  BASE_URL: 'https://platform.example/server',
  PLATFORM_CODE: 'PELORIN',
  X_AUTH_TOKEN: 'app-token',
  X_API_KEY: 'api-key',
} as Environment;
const older: Environment = {
  ...environment,
  name: 'older',
  CONTENT_TYPE: 'application/vnd.vantari-v4.0+json',
};

const send = jest.fn<Promise<Response>, [string, RequestInit & { headers: Record<string, string> }]>();
/**
 * Returns a function, because the body of a `Response` can be read once and each request needs a
 * fresh one. A string is sent as it is, which allows HTML or broken JSON. A 204 gets null because
 * the constructor throws if such a response has a body.
 */
const answer = (status: number, body: unknown) => () =>
  Promise.resolve(
    new Response(status === 204 ? null : typeof body === 'string' ? body : JSON.stringify(body), { status }),
  );
/**
 * The request at `index`, counted from the start of the test. JSON is parsed for comparison; a
 * form is handed back untouched.
 */
const sent = (index = 0) => {
  const [url, { method, headers, body }] = send.mock.calls[index]!;
  return {
    to: `${method} ${url.replace(environment.BASE_URL, '')}`,
    headers,
    body: typeof body === 'string' ? JSON.parse(body) : body,
  };
};

function use(active: Environment): void {
  ConfigLoader.load({ envs: [active], active: active.name }, false);
  ApiService.init(active);
}

// jsdom has no object URLs.
URL.createObjectURL = () => 'blob:file';

beforeEach(() => {
  // These three stay real so that promises and streams can go on while the clock stands still.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  // Unless a test says otherwise, the answer holds nothing but a status of 0. The reset also drops
  // the recorded requests, so `sent(0)` is the first of the current test.
  send.mockReset().mockImplementation(answer(200, { status: 0 }));
  globalThis.fetch = send as unknown as typeof fetch;
  AuthenticationHolder.authentication = undefined;
  use(environment);
});
afterEach(() => jest.useRealTimers());

/**
 * Rejects when called and not before; a promise rejected while a table is built could count as
 * unhandled.
 */
const failing = (error: unknown) => () => Promise.reject(error);
const cutOff = () => {
  const pull = (reply: ReadableStreamDefaultController) => reply.error(new TypeError('network error'));
  return Promise.resolve(new Response(new ReadableStream({ pull })));
};

const noNetwork = ['error_network_request_failed', 'ネットワーク要求が失敗しました'];
const tooLate = ['TIMED_OUT', '接続に時間がかかっています。通信環境をお確かめください。'];
const closed = [
  'SERVICE_TEMPORARILY_UNAVAILABLE',
  '現在サービスがご利用いただけません。もうしばらく経ってからお試しください。',
];
const noText = 'エラーが発生しました。';
test.each([
  ['no connection on a phone', failing(new TypeError('Network request failed')), noNetwork],
  ['no connection in a browser', failing(new TypeError('Failed to fetch')), noNetwork],
  ['an answer cut off', cutOff, noNetwork],
  ['an aborted transfer', failing(new DOMException('gone', 'AbortError')), tooLate],
  ['no answer', () => new Promise<Response>(() => undefined), tooLate],
  ['204', answer(204, ''), ['204', noText]],
  ['502', answer(502, '<html>'), closed],
  ['503', answer(503, { status: 1 }), closed],
  ['504', answer(504, ''), ['504', noText]],
  ['an unreadable body', answer(200, '{"status":0'), ['error_has_occurred', 'エラーが発生しました']],
  [
    'a lost session',
    answer(200, { status: 0, message: 'UNKNOWN_SESSION' }),
    ['UNKNOWN_SESSION', 'セッションの有効期限が切れています。再度ログインを行なってください。'],
  ],
])('%s fails the call, with a text for the member', async (_fault, reply, told) => {
  R.load({ I18n: { locale: 'ja-JP', fallbacks: true } });
  send.mockImplementation(reply);
  // Turns the rejection into a value at once, so it is handled before the clock moves. A call that
  // succeeds gives an error with another text and fails the comparison.
  const failure = ApiService.getSessionInfo('me').then(
    () => new Error('It succeeds'),
    (error: Error) => error,
  );
  await jest.advanceTimersByTimeAsync(15000);
  const error = (await failure) as Error;
  expect([error.message, ErrorMessageFactory.get(error)]).toEqual(told);
});

/** The outcome of a booking that gets this reply. */
async function outcomeOf(reply: () => Promise<Response>): Promise<string> {
  send.mockImplementation(reply);
  const booking = api.useCouponV4('a', 'coupon', 's');
  const outcome = booking.then(() => 'done', kindOf);
  await jest.advanceTimersByTimeAsync(15000);
  return outcome;
}

// These outcomes decide whether a coupon may be used again.
test.each([
  ['done', answer(200, { status: 0 })],
  ['done', answer(200, { status: '0', message: {}, usageDetails: 'odd' })],
  ['refused', answer(200, { status: 13, errorMsg: 'USED' })],
  ['refused', answer(200, { status: '13', errorMsg: 5 })],
  ['refused', answer(400, { errorMsg: 'NO_STATUS' })],
  ['refused', answer(400, { status: '0' })],
  ['refused', answer(401, { status: 1 })],
  ['expired', answer(401, { status: 1, message: 'UNKNOWN_SESSION' })],
  ['cutOff', answer(500, { status: 1, errorMsg: 'BROKEN' })],
  ['cutOff', answer(200, { status: 500, errorMsg: 'BROKEN' })],
  ['cutOff', answer(200, {})],
  ['cutOff', answer(200, { status: {} })],
  ['cutOff', answer(200, [])],
  ['cutOff', answer(200, '<html>')],
  ['unreachable', answer(403, '<html>')],
  ['unreachable', answer(429, '')],
  ['unreachable', answer(503, '')],
  ['cutOff', answer(502, '')],
  ['cutOff', answer(504, '')],
  ['cutOff', answer(204, '')],
  ['cutOff', failing(new TypeError('Network request failed'))],
  ['cutOff', cutOff],
  ['cutOff', () => new Promise<Response>(() => undefined)],
])('a booking is %s: case %#', async (outcome, reply) => {
  // A 4xx answer in JSON is 'refused' even with status '0', unless it reports a lost session.
  // 'unreachable' stands for a request that did not get as far as the booking, as with 503. What
  // leaves this open is 'cutOff': a 502 or 504, a 200 without a readable status, or a lost
  // connection.
  expect(await outcomeOf(reply)).toBe(outcome);
});

test('without a network nothing was sent, unless an earlier attempt may have got through', async () => {
  const lost = failing(new TypeError('Network request failed'));
  const online = jest.spyOn(connectivity, 'isOnline').mockResolvedValue(false);
  expect(await outcomeOf(lost)).toBe('unreachable');
  expect(await outcomeOf(lost)).toBe('unreachable');
  // The connection is lost while the request is on its way.
  online.mockResolvedValueOnce(true);
  expect(await outcomeOf(lost)).toBe('cutOff');
  // Offline again as in the first two calls, but the attempt before may have reached the platform.
  // Calling this one 'unreachable' would suggest that the coupon is still unused.
  expect(await outcomeOf(lost)).toBe('cutOff');
  online.mockRestore();
});

test.each([
  [400, { status: 7, errorMsg: 'X' }, { status: 7, errorMsg: 'X' }],
  [401, { status: 8 }, { status: 8 }],
  [404, { status: 9 }, { status: 9 }],
  [500, { status: 1 }, { status: 1 }],
  [200, { status: 1, errorCode: 'ERR-LOGIN-005', errorMsg: 'M' }, { status: 91, message: 'M' }],
  [200, { status: 1, errorCode: 'ERR-LOGIN-099', errorMsg: 'M' }, { status: 1, message: 'M' }],
])('%i with %j resolves', async (status, body, expected) => {
  send.mockImplementation(answer(status, body));
  // A 400 with a status rejects a booking but resolves here, so the caller has to look at
  // `status`. The code ERR-LOGIN-005 turns status 1 into 91, while ERR-LOGIN-099 leaves it at 1.
  await expect(ApiService.getSessionInfo('me')).resolves.toMatchObject(expected);
});

const coupon = (fields: object) => ({ accountId: 'a', coupon: { id: 'c' }, claimable: {}, ...fields });
const balance = (nextExpirationDate: unknown) => ({
  account: { id: 'a', rewardsBalance: [{ currency: { id: 'p', unitShort: 5 }, nextExpirationDate }] },
  retailer: { id: 'r', more: 'as sent' },
});
/**
 * What is expected after reading `balance`: `unitShort` has become text, and there is no
 * expiration date, since neither null nor a number is taken as one.
 */
const points = { currency: { id: 'p', unitShort: '5' } };

test.each<[string, () => Promise<unknown>, object, object]>([
  [
    'null fields are left out',
    () => ApiService.getSessionInfo('me'),
    { person: null, accounts: [null, { ...balance(null), customer: null }] },
    { accounts: [{ account: { id: 'a', rewardsBalance: [points] }, retailer: { id: 'r', more: 'as sent' } }] },
  ],
  [
    'a number is accepted as text, but not as a date',
    () => ApiService.getSessionInfo('me'),
    { accounts: [balance(1790000000000)] },
    { accounts: [{ account: { id: 'a', rewardsBalance: [points] }, retailer: { id: 'r', more: 'as sent' } }] },
  ],
  [
    'texts and numbers are converted to numbers and flags',
    () => ApiService.fetchAllCoupons('a'),
    { data: [coupon({ claimable: { redeemsLeft: '2', redeemed: 1, redeemRequirementsSatisfied: 'true' } })] },
    { data: [coupon({ claimable: { redeemsLeft: 2, redeemed: true, redeemRequirementsSatisfied: true } })] },
  ],
  [
    'an invalid coupon does not remove the valid ones',
    () => ApiService.fetchAllCoupons('a'),
    { data: [coupon({ coupon: { id: {} } }), 'odd', coupon({}), coupon({ claimable: [] })] },
    { data: [coupon({})] },
  ],
  [
    'a setting may be a JSON value in place of text',
    () => ApiService.getOnlineShoppingStatus('r'),
    { value: true },
    { value: 'true' },
  ],
])('%s', async (_case, ask, sentBody, read) => {
  send.mockImplementation(answer(200, { status: 0, ...sentBody }));
  // `toStrictEqual` also fails on a key that holds undefined, so a field that is left out must be
  // missing altogether.
  expect(await ask()).toStrictEqual({ status: 0, ...read });
});

test.each([{ data: {} }, { data: [{ id: 'c' }] }])('an unreadable list is not "no coupons": %j', async (body) => {
  send.mockImplementation(answer(200, { status: 0, ...body }));
  // One bad coupon among good ones is dropped, but an answer in which none can be read must fail,
  // or the member would seem to have no coupons.
  await expect(ApiService.fetchAllCoupons('a')).rejects.toMatchObject({ kind: 'cutOff' });
  send.mockImplementation(answer(200, { status: 7, errorMsg: 'NO', ...body }));
  await expect(ApiService.fetchAllCoupons('a')).resolves.toMatchObject({ status: 7, errorMsg: 'NO' });
});

test('a failure has a text for members only when the Japanese table holds its name', () => {
  // An empty `errorMsg` gives way to `message`. With false as the second argument the result is
  // the name of the error, not its text.
  expect(ErrorMessageFactory.get({ errorMsg: '', message: 'TIMED_OUT' }, false)).toBe('TIMED_OUT');
  // `toString` is inherited by plain objects, so a lookup that does not check for own keys would
  // find it.
  for (const unknown of [undefined, '', {}, 'toString', { errorMsg: 'NO_SUCH_NAME' }]) {
    expect(ErrorMessageFactory.get(unknown, false)).toBe('UNSPECIFIED_ERROR');
  }
});

test('each protocol generation sends its own headers', async () => {
  AuthenticationHolder.authentication = { credentials: 'jwt' };
  await ApiService.getMedia('a/b');
  await ApiService.signInByEmail({ email: 'a@b.c', password: 'p' });
  expect(sent(0)).toMatchObject({
    to: 'GET /api/media/a%2Fb',
    headers: { 'Content-Type': environment.CONTENT_TYPE, Authorization: 'Bearer jwt' },
  });
  expect(sent(0).headers).not.toHaveProperty('X-auth-Token');
  expect(sent(1).headers).toHaveProperty('x-api-key', environment.X_API_KEY);
  expect(sent(1).headers).not.toHaveProperty('Authorization');
  expect('getBrands' in ApiService).toBe(true);

  // The login is still set, yet the older generation sends the app's token in `X-auth-Token` and
  // no `Authorization`.
  use(older);
  await ApiService.getMedia('a');
  expect(sent(2).headers).toMatchObject({
    'Content-Type': 'application/vnd.vantari-v4.0+json',
    'X-auth-Token': older.X_AUTH_TOKEN,
  });
  expect(sent(2).headers).not.toHaveProperty('Authorization');
  expect(ApiService.getBrands).toBeUndefined();
});

test.each<[string, () => Promise<unknown>, string, unknown]>([
  [
    'coupons without a store',
    () => ApiService.fetchAllCoupons('a'),
    'POST /api/coupons/eligible/mine',
    { accountId: 'a', saveDistributionTarget: true, registerLastFetch: true },
  ],
  [
    'a coupon without claim',
    () => ApiService.useCouponV4('a', 'c', 's', undefined, '', ''),
    'POST /api/coupons/redeem',
    { accountId: 'a', couponId: 'c', storeId: 's', quantity: 1 },
  ],
  [
    'one retailer',
    () => ApiService.searchStores('', true, 'r'),
    'POST /api/stores/search',
    { searchKeyword: '', retailerId: 'r', retrieveSystemSettings: true },
  ],
  [
    'purchases of products',
    () => ApiService.fetchPurchaseHistory('a', ['TONG']),
    'POST /api/shopping/orders/search/?sort=orderDate:desc',
    { accountId: 'a', containsProductCodes: ['TONG'] },
  ],
  ['an empty body', () => ApiService.getRewardList('c'), 'POST /api/rewardCurrencies/c/rules', {}],
  [
    'a body to delete',
    () => ApiService.removeFavoriteStore('s', 'a'),
    'DELETE /api/stores/s/favourite/remove',
    { accountId: 'a', changeNewsletterSubscription: true, changeCouponSubscription: true },
  ],
  [
    'history with redemptions',
    () => ApiService.fetchHistory('a', true),
    'GET /api/accounts/a/histories/?includeRedeemRewards=true',
    undefined,
  ],
  [
    'a sign-in provider',
    () => ApiService.signInBySocial({ providerId: 'Google', idToken: 't', providerEmail: 'e' }),
    'POST /api/auth/signup',
    { platformCode: 'PELORIN', provider: 'google', idToken: 't', emailAddress: 'e' },
  ],
])('%s is asked for as the platform expects', async (_case, call, to, body) => {
  // The default answer `{ status: 0 }` is enough here, even for coupons: a list that is missing
  // does not fail the call, unlike one that cannot be read.
  await call();
  expect(sent()).toMatchObject({ to });
  // Compares the whole body, so a field too many fails as well. The empty texts for the claim, for
  // instance, must not appear, while an empty `searchKeyword` must.
  expect(sent().body).toEqual(body);
});

test('a thank-you message is not sent twice, but events that are only counted may be', async () => {
  const tell = (eventKey: 'THANK_YOU' | 'PHONE') => ApiService.sendEventTrack('a', { storeId: 's', eventKey });
  await tell('PHONE');
  await tell('PHONE');
  await tell('THANK_YOU');
  // The clock has not moved since the first message, so this one counts as a repeat.
  await expect(tell('THANK_YOU')).rejects.toThrow('AGING_REQUEST');
});

test('the older generation leaves an unknown coordinate empty', async () => {
  use(older);
  // A coordinate of 0 stands for an unknown one: `mapX=` stays in the address without a value.
  await ApiService.findNearestStores('s', { mapX: 0, mapY: 139.7 }, false);
  expect(sent().to).toBe('GET /api/platforms/suggestionStores?sessionId=s&mapX=&mapY=139.7&onlyNearStores=NO');
});

test('an incomplete request is not sent', async () => {
  await expect(ApiService.signInBySocial({})).rejects.toThrow('PROVIDER_NOT_VALID');
  await expect(ApiService.searchUser('r', '', 'SEARCH_BY_NAME')).rejects.toMatchObject({ kind: 'unexpected' });
  expect(send).not.toHaveBeenCalled();
});

test('a picture goes out as a form whose boundary the HTTP client sets', async () => {
  // Answers the read of the blob address at once. `onload` runs within `send`, so it has to be set
  // before that.
  class PictureReader {
    response = new Blob(['picture']);
    onload?: () => void;
    open() {}
    send() {
      this.onload?.();
    }
  }
  globalThis.XMLHttpRequest = PictureReader as unknown as typeof XMLHttpRequest;
  await ApiService.updateAvatar('blob:picture', 'a');
  const { headers, body } = sent();
  // A type set by hand would lack the boundary that separates the parts, and the form could not be
  // read. The protocol version goes into `x-endpoint-version` instead.
  expect(headers).not.toHaveProperty('Content-Type');
  expect(headers).toHaveProperty('x-endpoint-version', '4.1');
  const request = (body as FormData).get('request') as File;
  expect(request.type).toBe(environment.CONTENT_TYPE);
  expect(JSON.parse(await request.text())).toEqual({ accountId: 'a', updateAvatar: true });
  expect((body as FormData).get('image')).toMatchObject({ name: 'image.jpg', type: 'image/jpeg' });
});

test('two equal bookings in the same tick are sent once, and a retry keeps its request id', async () => {
  // eslint-disable-next-line react-hooks/rules-of-hooks -- the platform's name for it, no hook
  const redeem = () => ApiService.useCouponV4('a', 'coupon', 's');
  const refusal = (message: string) => expect(redeem()).rejects.toThrow(message);

  send.mockImplementation(() => new Promise(() => undefined));
  // Not awaited yet: it settles when the clock moves below, and until then the booking is pending.
  const first = expect(redeem()).rejects.toThrow('TIMED_OUT');
  await refusal('PENDING_REQUEST');
  expect(send).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(15000);
  await first;

  send.mockImplementation(answer(200, { status: 0 }));
  await redeem();
  // The first attempt timed out and may have been booked all the same. The equal id marks the
  // retry as the same request.
  expect(sent(1).headers['x-request-id']).toBe(sent(0).headers['x-request-id']);
  expect(sent(1).headers['x-client-trace']).toMatch(/^[\da-f]{12},[\da-f]{8};0;2;\d{13},15000,,$/);

  // After the success the same booking is held back for a while; 4001 ms later it counts as a new
  // one and gets a new id. The refused calls do not reach `fetch`, so that request has index 2.
  await refusal('AGING_REQUEST');
  await jest.advanceTimersByTimeAsync(4001);
  await redeem();
  expect(sent(2).headers['x-request-id']).not.toBe(sent(0).headers['x-request-id']);
});
