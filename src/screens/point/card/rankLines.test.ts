import { R } from '#/resource/registry';

import type { ShownAccount } from './cardContext';
import { fullRankLines, rankSentence, stampRankLines } from './rankLines';

beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));
afterEach(() => Object.assign(R.Layout, { rankConditionInline: false, pointLayout: undefined }));

const texts = (lines: { text: string }[]) => lines.map(({ text }) => text);

test('the highest rank is named first, and what keeps it needs a day', () => {
  const account: ShownAccount = { expirationDate: 'E', percentToNextRank: 'H', keepTargets: 'K' };
  expect([texts(fullRankLines(account)), rankSentence(account)]).toEqual([['E', 'H', 'K'], 'E・H・K']);
  const highest = { ...account, isHighestRank: true };
  expect([texts(fullRankLines(highest)), rankSentence(highest)]).toEqual([['H', 'E', 'K'], 'H・E・K']);
  expect(rankSentence({ ...highest, expirationDate: '' })).toBe('H');
  R.Layout.rankConditionInline = true;
  expect([fullRankLines(highest), fullRankLines({})].map(texts)).toEqual([['E H', 'K'], [' ']]);
});

const waiting = { percentToNextRank: 'ランクアップ待ち', waitingNextRank: true, remainPoint: 0, nextTier: {} };
const highest = { isHighestRank: true, tierName: '金', percentToNextRank: '最高ランク！', unit: '個' };

test.each<[string, ShownAccount, string[], object?]>([
  [
    'a rank without a last day',
    { remainPoint: 3, unit: '個', nextTier: { name: '金' } },
    ['あと3個達成で金ランクにUP！'],
  ],
  ['a rank that waits to be booked', waiting, ['ランクアップ待ち']],
  [
    'the highest rank, to be kept',
    { ...highest, remainPoint: 2, expirationDate: 'E', keepTargets: 'K' },
    ['E', 'あと2個でランクUP', 'K'],
  ],
  ['the highest rank with nothing to do', { ...highest, remainPoint: 0 }, ['最高ランク！']],
  [
    'the highest rank in full',
    { ...highest, remainPoint: 2, keepTargetValue: 5 },
    ['期間内にあと2個達成しないと', 'ランクDOWN＆ポイントリセット'],
    { useDynamicHighestRankFullText: true },
  ],
  ['the highest rank for good, in full', highest, ['最高ランク！'], { useDynamicHighestRankFullText: true }],
])('below a stamp card: %s', (_case, account, expected, pointLayout = {}) => {
  Object.assign(R.Layout, { pointLayout });
  expect(texts(stampRankLines(account))).toEqual(expected);
});
