/*
 * Checks the rank hints of a point card, first joined into one sentence, then as separate lines
 * below a stamp card. The second table compares Japanese wording, so the locale is loaded once
 * before all cases. Its rows can also switch a layout option on the shared R, which is cleared
 * after each case.
 */
import { R } from '#/resource/registry';

import type { ShownAccount } from './cardContext';
import { rankSentence, stampRankLines } from './rankTexts';

beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));
afterEach(() => Object.assign(R.Layout, { pointLayout: undefined }));

/**
 * One letter for each text makes order and separators easy to see. An empty date must drop K as
 * well, although keepTargets is still set.
 */
const account: ShownAccount = { expirationDate: 'E', percentToNextRank: 'H', keepTargets: 'K' };
test.each<[string, ShownAccount, string]>([
  ['usually', account, 'E・H・K'],
  ['at the highest rank', { ...account, isHighestRank: true }, 'H・E・K'],
  ['without an expiration date', { ...account, expirationDate: '' }, 'H'],
])('the hints in one line, %s', (_case, texts, sentence) => {
  expect(rankSentence(texts)).toBe(sentence);
});

/**
 * waitingNextRank makes the ready text win. Without it, the line would be built from a count of 0
 * and a tier that has no name.
 */
const waiting = { percentToNextRank: 'ランクアップ待ち', waitingNextRank: true, remainPoint: 0, nextTier: {} };
const highest = { isHighestRank: true, tierName: '金', percentToNextRank: '最高ランク！', unit: '個' };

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
  // Rows without a fourth value get an empty layout. It has to be set before the call, because
  // stampRankLines reads it at that moment.
  Object.assign(R.Layout, { pointLayout });
  expect(stampRankLines(account).map(({ text }) => text)).toEqual(expected);
});
