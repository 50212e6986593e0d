/*
 * Checks the order of the hints about a rank, and how they are joined into two lines at most. Each
 * row of the table sends the same texts through `rankLines` and `joinedRankLines`.
 */
import { R } from '#/resource/registry';

import { joinedRankLines, rankLines, type RankTexts } from './rankLines';

const until = '2027/03/31までに';
const hint = 'あと500円でランクUP';
const keep = '8回以上でランクKEEP';
const linesOf = (texts: RankTexts) => rankLines(texts).map(({ text }) => text);

// The third column lists the separate hints, the fourth the joined lines. At the highest rank the
// deadline moves behind the hint.
test.each<[string, RankTexts, string[], string[]]>([
  ['on the way up', { expirationDate: until, percentToNextRank: hint }, [until, hint], [`${until} ${hint}`]],
  [
    'with a rank to keep',
    { expirationDate: until, percentToNextRank: hint, keepTargets: keep },
    [until, hint, keep],
    [`${until} ${hint}`, keep],
  ],
  [
    'at the highest rank',
    { expirationDate: until, percentToNextRank: hint, keepTargets: keep, isHighestRank: true },
    [hint, until, keep],
    [hint, `${until} ${keep}`],
  ],
  ['without any text', { expirationDate: '', isHighestRank: true }, [], []],
])('deadline and targets of a rank, %s', (_name, texts, lines, joined) => {
  expect(linesOf(texts)).toEqual(lines);
  expect(joinedRankLines(texts, (first, second) => `${first} ${second}`)).toEqual(joined);
});

test('editions may write date and hint in one line', () => {
  const inline = jest.replaceProperty(R.Layout, 'rankConditionInline', true);
  // The inline mode does not look at `isHighestRank`, so the date stays in front here.
  expect(linesOf({ expirationDate: until, percentToNextRank: hint, isHighestRank: true })).toEqual([
    `${until} ${hint}`,
  ]);
  inline.restore();
});
