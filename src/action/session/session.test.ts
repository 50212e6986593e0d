/*
 * Runs the session actions through the real store and checks the state or the requests that
 * result. Single methods of `ApiService` are replaced where a test needs a certain reply, above
 * all a refusal, which is a status other than 0. The tests read the member, accounts and PIN from
 * the store that they share, so `user()` has to be called again after each dispatch to see the new
 * state.
 */
import { ApiService } from '#/core/api/ApiService';
import type { SessionInfo } from '#/core/api/types/session';
import { R } from '#/resource/registry';
import { store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';

import { fetchHistory } from './history';
import { generatePin, getStatusByPin } from './pin';
import { createQRTransaction, createQRTransactionAction, type QRTransactionOptions } from './qrTransaction';
import { fetchMember, getSessionInfo } from './sessionInfo';
import { forceFetchMediaInNextSessionInfo } from './tierThemes';

const platform = freshPlatform('hanako');
const user = () => store.getState().user;

test('themes of the ranks are fetched once; a refresh without news and a refusal change nothing', async () => {
  // Without this constant, `fetchMember` skips `refreshTierThemes` and no theme is ever requested.
  jest.replaceProperty(R.Constants, 'isDynamicTier', true);
  await store.dispatch(getSessionInfo());
  expect(user().tierMediaInfo).toEqual([expect.objectContaining({ accountId: 'account-hanako' })]);
  const before = user();
  // The spy starts after the first refresh, so it counts only the requests of the later ones.
  const themes = jest.spyOn(ApiService, 'getTierThemeInfo');
  await store.dispatch(getSessionInfo());
  // `toBe` compares identity: a copy of the user with equal content would fail here, because it
  // would redraw the screens.
  expect(user()).toBe(before);
  expect(themes).not.toHaveBeenCalled();

  forceFetchMediaInNextSessionInfo();
  // A status without media or properties makes `fetchTheme` return the saved theme. The merged
  // lists then equal the old ones, and the state stays the same object.
  themes.mockResolvedValueOnce({ status: 7 });
  await store.dispatch(getSessionInfo());
  expect(themes).toHaveBeenCalled();
  expect(user()).toBe(before);
});

test('a member whose only account is gone has lost the session', async () => {
  const { accounts, person } = user();
  const reply: SessionInfo = { status: 0, person, accounts: [] };
  jest.spyOn(ApiService, 'getSessionInfo').mockResolvedValue(reply);
  await expect(fetchMember({ sessionId: 'me', accounts })).rejects.toThrow('UNKNOWN_SESSION');
  // The same empty reply is accepted when no account was known before, as for a member who has not
  // joined yet.
  expect((await fetchMember({ sessionId: 'me', accounts: [] })).data.accounts).toEqual([]);
});

test.each([true, false, undefined])('a member who is registered: %s', async (dataRegistered) => {
  const { accounts, person } = user();
  // Only the person's own answer varies. False decides at once, while undefined must come through
  // as undefined and not turn into false.
  jest
    .spyOn(ApiService, 'getSessionInfo')
    .mockResolvedValue({ status: 0, person: { ...person!, dataRegistered }, accounts });
  expect((await fetchMember({ sessionId: 'me', accounts })).data.isDataRegistered).toBe(dataRegistered);
});

test('the history is that of the given account', async () => {
  const ask = jest.spyOn(ApiService, 'fetchHistory').mockResolvedValue({ status: 0, histories: [] });
  await store.dispatch(fetchHistory('account-second'));
  expect(ask.mock.lastCall?.[0]).toBe('account-second');
});

test('a transaction gives as many stamps as its amount, the oldest first; a refusal takes none away', async () => {
  jest.replaceProperty(R.Constants, 'fetchHistoryInPointView', true);
  const transactions = [
    { date: '2026-05-02 10:00', amount: 1 },
    { date: '2026-05-01 10:00', amount: 2 },
    { date: '2026-04-01 10:00', amount: 0 },
    { date: '2026-04-01 10:00' },
  ];
  // Only these two count: amounts of 0 and missing amounts yield no stamp. The result is 2 + 1 = 3
  // stamps, with the older transaction twice in front.
  const [newer, older] = transactions;
  jest.spyOn(ApiService, 'fetchRewardTransactionHistory').mockResolvedValue({ status: 0, data: transactions });
  await store.dispatch(getSessionInfo());
  expect(user().stampList[0]?.stampList).toEqual([older, older, newer]);

  jest.spyOn(ApiService, 'fetchRewardTransactionHistory').mockResolvedValue({ status: 7 });
  await store.dispatch(getSessionInfo());
  // After the refusal, `fetchStamps` falls back on the list in the store, so the three stamps from
  // above are still there.
  expect(user().stampList[0]?.stampList).toHaveLength(3);
});

test('a PIN is valid by the clock of the phone, until a till has read it', async () => {
  const now = Date.now();
  jest.spyOn(ApiService, 'generatePin').mockResolvedValueOnce({
    status: 0,
    pin: '123456',
    maxLifeCycle: 30,
    remainingSeconds: 20,
  });
  await store.dispatch(generatePin('me'));
  const { createdTime, expiredTime } = store.getState().pin;
  // The PIN has used 30 - 20 = 10 of its seconds, so it was created 10 seconds ago and ends in 20.
  // Rounding absorbs the milliseconds between this test's clock reading and the action's.
  expect(Math.round((createdTime - now) / 1000)).toBe(-10);
  expect(Math.round((expiredTime - now) / 1000)).toBe(20);

  // The reply above was for one call only, so this PIN comes from the test platform, whose till
  // can then read it.
  const { data } = await store.dispatch(generatePin('me'));
  const pin = data.currentPIN ?? '';
  await store.dispatch(getStatusByPin('me', pin));
  expect(store.getState().pin).toMatchObject({ currentPIN: pin, isChecked: false });
  await platform.control('till', { pin, storeId: 'store-001', paid: 5000 });
  await store.dispatch(getStatusByPin('me', pin));
  expect(store.getState().pin).toMatchObject({ isChecked: true, storeId: 'store-001' });
  await store.dispatch(fetchHistory());
  expect(user().pointHistory?.[0]).toMatchObject({ transactionType: 'EARN' });
});

test('the end of a PIN does not remove the next one', async () => {
  const { data } = await store.dispatch(generatePin('me'));
  // The asked PIN differs from the current one, so `isUnknownPin` is false whatever status comes
  // back.
  await store.dispatch(getStatusByPin('me', 'the last one'));
  expect(store.getState().pin.currentPIN).toBe(data.currentPIN);
});

const pos = { posModeForOperationType: 'QR_TRANSACTION', posModeQuery: [{ name: 'QRKey', value: 'code' }] };
const accountId = 'account-hanako';
// Each row pairs the options with the exact body to be sent. The text '2x' is read as 2, since
// parsing stops at the first character that is not a digit; a missing multiplier becomes null
// instead of NaN.
test.each<[QRTransactionOptions, object]>([
  [{}, { accountId, ...pos }],
  [
    { mode: 'TRANSACTION', multiplier: '2x' },
    { QRKey: 'code', accountId, refreshQRKey: true, multiplier: 2 },
  ],
  [{ mode: 'TRANSACTION' }, { QRKey: 'code', accountId, refreshQRKey: true, multiplier: null }],
  [
    { mode: 'REDEEM', rewardAmount: 50, rewardCurrencyId: 'point', giftId: 'gift', accountId: 'other' },
    {
      QRKey: 'code',
      accountId: 'other',
      refreshQRKey: true,
      redeemAmount: 50,
      redeemCurrencyId: 'point',
      redeemGiftId: 'gift',
    },
  ],
  [
    { mode: 'MULTI_QR_TRANSACTION', personId: 'hanako' },
    { allowAccountCreation: true, personId: 'hanako', ...pos },
  ],
])('a scanned code is booked: %j', async (options, body) => {
  const create = jest.spyOn(ApiService, 'createTransaction').mockResolvedValue({ status: 0, accountId });
  // Calls the action directly, so the account is the one passed here and not one looked up in the
  // store. No session id is passed either, so the multi-retailer row returns the plain reply
  // without fetching favourites.
  const book = () => createQRTransactionAction('code', { requestId: 'id', ...options }, options.accountId ?? accountId);
  await book();
  // Compares the whole list of calls: one request, with the request id as its second argument.
  expect(create.mock.calls).toEqual([[body, 'id']]);
  create.mockResolvedValue({ status: 7, errorMsg: 'USED' });
  await expect(book()).rejects.toMatchObject({ errorMsg: 'USED' });
});

test('points are not taken back for a wrong code, and not given in invalid amounts', async () => {
  const reward = jest.spyOn(ApiService, 'createReward').mockResolvedValue({ status: 0 });
  const book = (options: QRTransactionOptions) => store.dispatch(createQRTransaction('code', options));
  // Undefined and 'many' become NaN, 1.5 is not whole, and 0 and -5 are not positive. Each must
  // fail before a reward is requested.
  for (const giveAmount of [undefined, 0, -5, 1.5, 'many']) {
    await expect(book({ mode: 'GIVE', giveAmount })).rejects.toThrow('giveAmount undefined');
  }
  const validate = jest.spyOn(ApiService, 'validateQRKey').mockResolvedValueOnce({ status: 3 });
  await expect(book({ mode: 'REVOKE', multiplier: -30 })).rejects.toMatchObject({ kind: 'refused' });
  expect(reward).not.toHaveBeenCalled();
  // The code is validated again because the refused try stopped before anything was booked.
  validate.mockResolvedValueOnce({ status: 0 });
  await book({ mode: 'REVOKE', multiplier: -30 });
  // The sign is dropped: -30 is sent as 30, and the type REVOKE alone says that points are taken.
  expect(reward.mock.calls[0]?.[0]).toMatchObject({ amount: 30, transactionType: 'REVOKE' });
});
