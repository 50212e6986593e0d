/*
 * Checks the order and the wording of the rank texts on the card and below a stamp card. `R` is
 * loaded once and shared by the tests, which change its layout flags to reach the variants.
 */
import { R } from '#/resource/registry';

import type { ShownAccount } from './cardContext';
import { fullRankLines, rankSentence, stampRankLines } from './rankLines';

// The expected texts are Japanese, so the locale is fixed before the first test runs.
beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));
// Undoes the changes to the shared `R.Layout`, even after a failed test, so that no flag leaks
// into the next one.
afterEach(() => Object.assign(R.Layout, { rankConditionInline: false, pointLayout: undefined }));

/**
 * Compares just the texts; other fields of a line are not checked.
 */
const texts = (lines: { text: string }[]) => lines.map(({ text }) => text);

test('the highest rank puts its condition first, and a keep target needs an expiration date', () => {
  const account: ShownAccount = { expirationDate: 'E', percentToNextRank: 'H', keepTargets: 'K' };
  expect([texts(fullRankLines(account)), rankSentence(account)]).toEqual([['E', 'H', 'K'], 'E・H・K']);
  const highest = { ...account, isHighestRank: true };
  expect([texts(fullRankLines(highest)), rankSentence(highest)]).toEqual([['H', 'E', 'K'], 'H・E・K']);
  // An empty date removes the keep target too, so `H` alone is left.
  expect(rankSentence({ ...highest, expirationDate: '' })).toBe('H');
  // Inline, date and condition share one line with the date first, even for the highest rank.
  R.Layout.rankConditionInline = true;
  expect([fullRankLines(highest), fullRankLines({})].map(texts)).toEqual([['E H', 'K'], []]);
});

const waiting = { percentToNextRank: 'ランクアップ待ち', waitingNextRank: true, remainPoint: 0, nextTier: {} };
const highest = { isHighestRank: true, tierName: '金', percentToNextRank: '最高ランク！', unit: '個' };

// The last column is the `pointLayout` of the case. With a target, the remaining count replaces
// the text in `percentToNextRank`: 2 and 個 give あと2個でランクUP.
test.each<[string, ShownAccount, string[], object?]>([
  [
    'a rank without an expiration date',
    { remainPoint: 3, unit: '個', nextTier: { name: '金' } },
    ['あと3個達成で金ランクにUP！'],
  ],
  ['a new rank that is not booked yet', waiting, ['ランクアップ待ち']],
  [
    'the highest rank with a target',
    { ...highest, remainPoint: 2, expirationDate: 'E', keepTargets: 'K' },
    ['E', 'あと2個でランクUP', 'K'],
  ],
  ['the highest rank without a target', { ...highest, remainPoint: 0 }, ['最高ランク！']],
  [
    'the long text for the highest rank with a target',
    { ...highest, remainPoint: 2, keepTargetValue: 5 },
    ['期間内にあと2個達成しないと', 'ランクDOWN＆ポイントリセット'],
    { useDynamicHighestRankFullText: true },
  ],
  [
    'the long text for the highest rank without a target',
    highest,
    ['最高ランク！'],
    { useDynamicHighestRankFullText: true },
  ],
])('below a stamp card: %s', (_case, account, expected, pointLayout = {}) => {
  Object.assign(R.Layout, { pointLayout });
  expect(texts(stampRankLines(account))).toEqual(expected);
});
