/** @jest-environment node */
import type { OperationName, OperationReply } from '#/core/api/types/operations';

import { startPreview, type Preview } from './server';

let preview: Preview;
let origin = '';

beforeAll(async () => {
  // Port 0 lets the system pick a free port, so the origin can be built only after the server has
  // started.
  preview = await startPreview({
    port: 0,
    app: async (_request, response) => {
      response.end('the app');
    },
  });
  origin = `http://localhost:${preview.port}`;
});
afterAll(() => preview.close());
// The tests spend coupons, points and a till code of the same few members, so each one has to
// start from reset data.
beforeEach(() => control('reset', {}));

interface Sent {
  body?: unknown;
  token?: string;
  requestId?: string;
  method?: string;
}

/**
 * Without a body or a token, that part is left out of the request altogether. The requestId
 * becomes the x-request-id header, by which the coupon tests mark a request as a repeat.
 */
function send(path: string, { body, token, requestId, method = 'POST' }: Sent = {}): Promise<Response> {
  return fetch(`${origin}/server/api/${path}`, {
    method,
    headers: {
      'Content-Type': 'application/vnd.vantari-v4.1+json',
      'x-api-key': 'any',
      ...(token ? { Authorization: `Bearer ${token}` } : {}),
      ...(requestId ? { 'x-request-id': requestId } : {}),
    },
    ...(body === undefined ? {} : { body: JSON.stringify(body) }),
  });
}

/**
 * The HTTP status is not checked, so a refusal comes back as a reply that a test can match. The
 * cast checks nothing at run time.
 */
async function call<Name extends OperationName>(path: string, sent?: Sent): Promise<OperationReply<Name>> {
  return (await (await send(path, sent)).json()) as OperationReply<Name>;
}

/**
 * Having a body decides the method: control('mails') is a GET, while control('reset', {}) passes
 * an empty object just to become a POST.
 */
async function control<T>(path: string, body?: unknown): Promise<T> {
  const init = body === undefined ? {} : { method: 'POST', body: JSON.stringify(body) };
  return (await (await fetch(`${origin}/_control/${path}`, init)).json()) as T;
}

const signIn = (userId: string, password = 'pelorin1') =>
  call<'signInByEmail'>('auth/signin', { body: { provider: 'platform', userId, password } });

/**
 * A refused sign-in gives '', which send treats as no token. The failure then shows up at the
 * first call that needs a member.
 */
async function tokenOf(userId: string): Promise<string> {
  return (await signIn(userId)).jwtToken ?? '';
}

const session = (token: string) => call<'getSessionInfo'>('sessions/me/info', { method: 'GET', token });

/**
 * This takes the first mail of its kind in the list, so it relies on the server putting the newest
 * first when there are several.
 */
const lastMail = async (kind: string) => {
  const mails = await control<{ kind: string; link: string }[]>('mails');
  return mails.find((mail) => mail.kind === kind)?.link ?? '';
};

test('a new member signs up, registers, and comes back with a new password', async () => {
  const address = 'new@mail.example';
  const signedUp = await call<'signUpByEmail'>('auth/signup', {
    body: { provider: 'platform', userId: address, emailAddress: address, password: 'first-1' },
  });
  // This first token is kept to the end, to show that it works until the password is changed.
  const token = signedUp.jwtToken ?? '';
  const fresh = await session(token);
  expect(fresh).toMatchObject({ status: 0, accounts: [], person: { dataRegistered: false } });
  expect(await (await fetch(await lastMail('verify'))).text()).toContain(address);

  const personId = fresh.person?.id;
  const joined = await call<'createAccountInPlatForm'>('accounts/create', {
    token,
    body: { personId, retailerId: 'retailer-pelorin' },
  });
  const save = (value: string) =>
    call<'updateFieldsRegister'>('registration/update', {
      method: 'PUT',
      token,
      body: { accountId: joined.accountId, data: [{ id: 'field-birthday', value }] },
    });
  // A date with a missing part must be refused and leave the profile unregistered. The valid date
  // after it sets dataRegistered on both the person and the customer of the joined account.
  expect(await save('1990/7/undefined')).toMatchObject({ status: 400, errorMsg: 'VALIDATION_ERROR' });
  expect(await save('1990/07/01')).toMatchObject({ status: 0 });
  expect(await session(token)).toMatchObject({
    person: { dataRegistered: true },
    accounts: [{ account: { id: joined.accountId }, customer: { dataRegistered: true } }],
  });

  await call('auth/forgotPassword', { body: { emailAddress: address } });
  // The mailed link carries the token in its query. The new password goes to the same address
  // without the query, with the token as a form field.
  const link = new URL(await lastMail('password'));
  const form = new URLSearchParams({ token: link.searchParams.get('token') ?? '', password: 'second-2' });
  expect((await fetch(link.origin + link.pathname, { method: 'POST', body: form })).status).toBe(200);
  // Changing the password ends the sessions that were open, so the token from the sign-up is no
  // longer known.
  expect(await session(token)).toMatchObject({ message: 'UNKNOWN_SESSION' });
  expect(await signIn(address, 'first-1')).toMatchObject({ errorCode: 'ERR-LOGIN-003' });
  expect(await signIn(address, 'second-2')).toMatchObject({ status: 0 });
  // The link has done its work, and opening it again answers 410.
  expect((await fetch(link)).status).toBe(410);
});

/**
 * This builds the same kind of token as the provider page does in the browser: 'preview.' and then
 * the account as JSON in base64url.
 */
const providerToken = (account: object) => `preview.${Buffer.from(JSON.stringify(account)).toString('base64url')}`;

// Each row holds the message, the code, the last part of the path and the body. The last three
// rows differ mainly in the email of the provider account: none, that of a member with a password,
// and one that ends in a conflict.
test.each([
  ['UNKNOWN_EMAIL_ADDRESS', 'ERR-LOGIN-006', 'signin', { userId: 'nobody@mail.example', password: 'pelorin1' }],
  ['EMAIL_EXISTS_WITHOUT_CREDENTIALS', 'ERR-LOGIN-005', 'signin', { userId: 'till@pelorin.example', password: 'x' }],
  [
    'EMAIL_ALREADY_EXIST_WITH_PASSWORD',
    'ERR-LOGIN-004',
    'signup',
    { emailAddress: 'hanako@pelorin.example', password: 'other-1' },
  ],
  [
    'NEED_CONFIRM_CONNECT_EMAIL',
    'ERR-LOGIN-001',
    'signup',
    { provider: 'line', idToken: providerToken({ userId: 'a' }) },
  ],
  [
    'PASSWORD_NEED_FOR_CONFIRM_CREDENTIALS',
    'ERR-LOGIN-002',
    'signup',
    { provider: 'google', idToken: providerToken({ userId: 'a', email: 'hanako@pelorin.example' }) },
  ],
  [
    'SOCIAL_ACCOUNT_CONFLICT_EMAIL',
    'ERR-LOGIN-007',
    'signup',
    { provider: 'google', idToken: providerToken({ userId: 'a', email: 'line@pelorin.example' }) },
  ],
])('a sign-in is refused with %s', async (errorMsg, errorCode, road, body) => {
  // The row is spread last, so its own provider replaces 'platform'.
  expect(await call(`auth/${road}`, { body: { provider: 'platform', ...body } })).toMatchObject({
    errorCode,
    errorMsg,
  });
});

test('a provider account joins a member once the password is confirmed, and then signs in alone', async () => {
  const body = { provider: 'google', idToken: providerToken({ userId: 'g1', email: 'hanako@pelorin.example' }) };
  // With the password, this request connects the Google account to the member who has that email.
  // The same body without a password then signs in, where the table above expects ERR-LOGIN-002
  // for an account that is not connected.
  expect(await call('auth/signup', { body: { ...body, password: 'pelorin1' } })).toMatchObject({ status: 0 });
  const { jwtToken = '' } = await call<'signInBySocial'>('auth/signup', { body });
  expect(await session(jwtToken)).toMatchObject({
    person: { id: 'person-hanako' },
    socialAccount: { providerId: 'google' },
  });
});

const account = { accountId: 'account-hanako' };

/**
 * The result is undefined when the coupon is not in the list at all, which is different from 0
 * uses left.
 */
async function usesLeft(token: string, couponId: string): Promise<number | undefined> {
  const { data } = await call<'fetchAllCoupons'>('coupons/eligible/mine', { token, body: account });
  return data?.find((entry) => entry.coupon.id === couponId)?.claimable.redeemsLeft;
}

test('a used coupon is used, and a repeated request does not use it again', async () => {
  const token = await tokenOf('hanako@pelorin.example');
  const use = (requestId: string) =>
    call<'useCouponV4'>('coupons/redeem', {
      token,
      requestId,
      body: { ...account, couponId: 'coupon-bill', quantity: 1 },
    });
  expect(await use('one')).toMatchObject({ status: 0 });
  expect(await use('one')).toMatchObject({ status: 0 });
  // Two requests with the id 'one' count as a single use, so the 3 uses have become 2. The ids
  // 'two' and 'three' take those, and 'four' finds none left and gets status 13.
  expect(await usesLeft(token, 'coupon-bill')).toBe(2);
  await use('two');
  await use('three');
  expect(await use('four')).toMatchObject({ status: 13 });
  const { data } = await call<'fetchCouponsHistory'>('coupons/redeemed/mine', { token, body: account });
  // The history has one entry for each use, not for each request: five were sent and three
  // counted.
  expect(data?.filter((entry) => entry.coupon.id === 'coupon-bill')).toHaveLength(3);
});

test('the till takes each coupon that is offered, and none before its first day', async () => {
  const token = await tokenOf('hanako@pelorin.example');
  const { data = [] } = await call<'fetchAllCoupons'>('coupons/eligible/mine', { token, body: account });
  const taken: string[] = [];
  for (const { coupon, claimable } of data) {
    const body = { ...account, couponId: coupon.id, claimId: claimable.claimId };
    // The claim id doubles as the request id, so no coupon is mistaken for a repeat of the one
    // before it. Status 13 means the till refused.
    const { status } = await call('coupons/redeem', { token, requestId: claimable.claimId, body });
    if (status !== 13) taken.push(coupon.id);
  }
  // These flags were read before anything was redeemed. Both lists keep the order of data, so
  // toEqual also compares the order.
  const offered = data.filter(({ claimable }) => claimable.redeemRequirementsSatisfied).map(({ coupon }) => coupon.id);
  expect(taken).toEqual(offered);
  expect(offered).not.toContain('coupon-birthday');
});

test('points pay for an exchange, and the balance never goes below 0', async () => {
  const token = await tokenOf('hanako@pelorin.example');
  // No request id is sent, so the second call is a new exchange and not a repeat.
  const exchange = () =>
    call<'useCouponV4'>('coupons/redeem', { token, body: { ...account, couponId: 'coupon-exchange-bill' } });
  expect(await exchange()).toMatchObject({ status: 0 });
  expect(await exchange()).toMatchObject({ errorMsg: 'REWARD_REDEEMABLE_BALANCE_NOT_AVAILABLE' });
  const { accounts } = await session(token);
  // The 280 points are what one exchange leaves. The refused second one must not have taken any.
  expect(accounts?.[0]?.account.rewardsBalance?.[0]?.redeemableBalance).toBe(280);
});

test('a PIN is pending until a till reads it, and a till code works once', async () => {
  const token = await tokenOf('taro@pelorin.example');
  const { pin = '' } = await call<'generatePin'>('sessions/me/generatePin', { token });
  const status = (value: string) => call<'getStatusByPin'>(`sessions/checkIn/status?pin=${value}`, { token });
  // The status moves from 31, waiting, to 0 once the till has read the PIN. A PIN that was never
  // issued gives 30.
  expect((await status(pin)).status).toBe(31);
  await control('till', { pin, storeId: 'store-004', paid: 5000 });
  expect(await status(pin)).toMatchObject({ status: 0, checkedInStore: { id: 'store-004' } });
  expect((await status('none')).status).toBe(30);

  // The second scan sends exactly the same body, so it can fail only because the code was spent by
  // the first.
  const scan = (QRKey: string) =>
    call('transactions/create', {
      token,
      body: { QRKey, accountId: 'account-taro', refreshQRKey: true, multiplier: 1 },
    });
  expect(await scan('PLRTILL001')).toMatchObject({ status: 0 });
  expect(await scan('PLRTILL001')).toMatchObject({ errorMsg: 'TRANSACTION_POS_MODE_VALIDATION_ERROR' });
});

test('faults replace, delay or lose answers, and the work behind a lost answer is done', async () => {
  const token = await tokenOf('hanako@pelorin.example');
  // The fault names the start of the path, and it also catches sessions/me/info. It replaces two
  // answers and is then used up.
  await control('next', { path: '/server/api/sessions', method: 'GET', times: 2, status: 503, body: 'closed' });
  const info = () => send('sessions/me/info', { method: 'GET', token });
  // The three requests run one after the other: the first two meet the fault, and the third gets
  // the real answer with 200.
  expect([(await info()).status, await (await info()).text(), (await info()).status]).toEqual([503, 'closed', 200]);

  const body = { ...account, couponId: 'coupon-welcome' };
  await control('next', { path: '/server/api/coupons/redeem', drop: true });
  await expect(send('coupons/redeem', { token, requestId: 'lost', body })).rejects.toThrow();
  // The client saw a failed request, yet the coupon has left the list, so it was used before the
  // answer was lost.
  expect(await usesLeft(token, 'coupon-welcome')).toBeUndefined();
  // Repeating with the same id gets a success and not a refusal. This is how a client recovers
  // from a lost answer.
  expect(await call('coupons/redeem', { token, requestId: 'lost', body })).toMatchObject({ status: 0 });

  const seen = await control<{ path: string; status: number }[]>('requests');
  const redeems = seen.filter((request) => request.path === '/server/api/coupons/redeem');
  // The log shows 0 for the request whose answer was dropped and 200 for its repeat.
  expect(redeems.map((request) => request.status)).toEqual([0, 200]);
});

test('a page of the customer site saves the profile and closes itself', async () => {
  const form = new URLSearchParams({
    personId: 'person-taro',
    'field-name': '鈴木 <太郎>',
    'field-birthday': '1995-11-04',
  });
  // The redirect is not followed, because the test needs to read its location header.
  const saved = await fetch(`${origin}/customer/views/profile`, { method: 'POST', body: form, redirect: 'manual' });
  expect(new URL(saved.headers.get('location') ?? '').pathname).toMatch(/\/close$/);
  const { person } = await session(await tokenOf('taro@pelorin.example'));
  expect(person).toMatchObject({ name: '鈴木 <太郎>' });
  // The form sends the date with hyphens, and the profile stores it with slashes.
  expect(person?.data?.find((field) => field.id === 'field-birthday')?.value).toBe('1995/11/04');
  const page = await (await fetch(`${origin}/customer/views/profile?personId=person-taro`)).text();
  // The name is stored as typed and escaped only when it is written into the page.
  expect(page).toContain('鈴木 &lt;太郎&gt;');
});
