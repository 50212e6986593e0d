/*
 * Checks how history records become amounts, lines, card kinds and dates, using the real
 * translations rather than their keys. Most cases lay a few fields over one base record that gains
 * 7 and loses 40, so the amount alone tells which side was taken. R.Constants is shared and some
 * tests overwrite it, so a copy taken at load time is written back after each test.
 */
import { R } from '#/resource/registry';

import {
  billLines,
  cardOf,
  getRevokedText,
  type HistoryRecord,
  infoLines,
  isLoss,
  isScoreHistory,
  movedAmount,
  threeLineDate,
} from './pointHistoryRecord';

const { ...constants } = R.Constants;

beforeEach(() => {
  R.I18n.locale = 'ja-JP';
  R.I18n.fallbacks = true;
  R.I18n.translations = R.Locales;
});
afterEach(() => Object.assign(R.Constants, constants));

const record = (fields: Partial<HistoryRecord>): HistoryRecord => ({
  ...{ date: '2024-01-05', gainAmount: 7, lossAmount: -40, currency: { unitShort: 'P', priority: 1 } },
  ...fields,
});
const store = { namePublic: '銀座店' };
const icons = (data: HistoryRecord) => infoLines(data).map(({ icon, text }) => `${icon ?? ''} ${text}`);

// Each row holds the transaction type, the fields laid over the base record, the expected amount
// and the expected lines. EXPIRATION moves 40 on its own but 7 with a transaction, even an empty
// one.
it.each<[string, Partial<HistoryRecord>, number, string[]]>([
  ['EARN', {}, 7, ['ic_gift 獲得:  7 P']],
  ['EXPIRATION', {}, 40, ['ic_expiration 有効期限切れ 40 P']],
  ['EXPIRATION', { transaction: {} }, 7, ['ic_expiration 有効期限切れ 7 P']],
  ['EXPIRATION', { transaction: { store } }, 7, ['ic_marker 銀座店']],
  ['REVOKE', { store, comments: '誤入力' }, 40, ['ic_marker 銀座店', 'ic_revoke 取消 40 P', ' 誤入力']],
  ['GRANT', { store: { namePublic: '' } }, 7, ['ic_gift 付与 7 P']],
  ['REDEEM', { couponRedeem: { title: '餃子' } }, 40, ['ic_description 「餃子」と交換']],
  ['REDEEM', { couponRedeem: { title: '餃子' }, transaction: { store } }, 7, ['ic_marker 銀座店']],
  ['GIVE', { comments: 'どうぞ', relatedRewardAccount: {} }, 40, ['ic_tip どうぞ']],
  [
    'RECEIVE',
    { relatedRewardAccount: { customerName: '山田', logicalId: '42' } },
    7,
    ['ic_tip 山田さん（ID 42）からのプレゼント'],
  ],
  // Stored records do not know the other member.
  ['GIVE', { comments: '' }, 40, []],
])('%s %j moves %d and says why', (transactionType, fields, amount, lines) => {
  // With this base record only the loss side gives 40, so isLoss has to agree with the expected
  // amount.
  const data = record({ transactionType, ...fields });
  expect([movedAmount(data), icons(data)]).toEqual([amount, lines]);
  expect(isLoss(data)).toBe(amount === 40);
});

// The first case has both types set and shows that the transaction type wins. An empty one counts
// as missing.
it('the card follows the kind of movement', () => {
  const cards = [
    { transactionType: 'EARN', type: 'TIER_MOVEMENT' },
    { transactionType: '', type: 'TIER_MOVEMENT' },
    { type: 'REWARD_MOVEMENT', lossAmount: 0 },
    { type: 'REWARD_MOVEMENT', lossAmount: -5 },
    {},
  ].map((fields) => cardOf(record(fields)));
  expect(cards).toEqual(['movement', 'tier', 'movement', 'exchange', 'exchange']);
});

it('a bill is shown for purchases, not for coupons bought with points', () => {
  const transaction = { amount: 2480, discountAmount: 300, paymentAmount: 2180 };
  const texts = (fields: Partial<HistoryRecord>) => billLines(record(fields)).map(({ text }) => text);
  expect(texts({ transaction })).toEqual(['2480円 ', '300円', '2180円 ']);
  expect(texts({ transaction, transactionType: 'REDEEM', couponRedeem: { title: '餃子' } })).toEqual([]);
  expect(texts({})).toEqual([]);
  // Stays off until afterEach restores it, so this check comes last.
  R.Constants.showTransactionBillInfo = false;
  expect(texts({ transaction })).toEqual([]);
});

// The index starts at 0 and priorities at 1. Index 1 therefore rules out priority 2 and leaves 3,
// while index 0 rules out priority 1, which does not count anyway.
it.each([
  [undefined, 0, [2, 3]],
  [undefined, 1, [3]],
  [1, 0, [1]],
])('with the custom priority %s and the main currency %d, %j count', (custom, index, expected) => {
  R.Constants.customScoreHistoryPriority = custom;
  R.Constants.rewardBalanceCurrencyIndex = index;
  expect([1, 2, 3, 4].filter((priority) => isScoreHistory({ priority }))).toEqual(expected);
});

// Without a time the third line is empty, and the text still ends with a line break.
it('dates take three lines, in the order of the language', () => {
  expect(threeLineDate('2024-1-5 09:30')).toBe('2024年\n01月05日\n09:30');
  expect(threeLineDate('2024-01-05')).toBe('2024年\n01月05日\n');
  R.I18n.locale = 'pl-PL';
  expect(threeLineDate('2024-1-5 09:30')).toBe('05/01\n2024\n09:30');
});

// GIVE has no case of its own and gets the default word.
it('each loss has its word', () => {
  expect(['REVOKE', 'EXPIRATION', 'REDEEM', 'GIVE'].map(getRevokedText)).toEqual(['取消', '失効', '交換', '使用']);
});
