import { R } from '#/resource/registry';
import type { PointAccountView } from '#/store/selectors/pointAccount';

export type RankTexts = Partial<
  Pick<PointAccountView, 'percentToNextRank' | 'expirationDate' | 'keepTargets' | 'isHighestRank'>
>;

/** A hint about the rank: until when it lasts, what the next rank needs, or what keeps this one. */
export interface RankLine {
  of: 'expiration' | 'condition' | 'keep';
  text: string;
}

export const filled = (lines: readonly RankLine[]) => lines.filter(({ text }) => text !== '');

/** The hints in the order in which members read them. */
export function rankHints(texts: RankTexts): RankLine[] {
  const { expirationDate = '', percentToNextRank = '', keepTargets = '', isHighestRank } = texts;
  const expiration: RankLine = { of: 'expiration', text: expirationDate };
  const condition: RankLine = { of: 'condition', text: percentToNextRank };
  const keep: RankLine = { of: 'keep', text: keepTargets };
  return filled([...(isHighestRank ? [condition, expiration] : [expiration, condition]), keep]);
}

/** A line for each hint. Some editions write the first two in one line. */
export function rankLines(texts: RankTexts): RankLine[] {
  if (!R.Layout.rankConditionInline) return rankHints(texts);
  const { expirationDate = '', percentToNextRank = '', keepTargets = '' } = texts;
  return filled([
    { of: 'condition', text: `${expirationDate} ${percentToNextRank}` },
    { of: 'keep', text: keepTargets },
  ]);
}

/** The same hints in two lines at most. `join` writes two of them in one line. */
export function joinedRankLines(texts: RankTexts, join: (first: string, second: string) => string): string[] {
  const { percentToNextRank: hint = '', expirationDate: until = '', keepTargets = '', isHighestRank } = texts;
  if (!hint && !until && !keepTargets) return [];
  const lines = isHighestRank
    ? [hint, keepTargets ? join(until, keepTargets) : until]
    : [join(until, hint), keepTargets];
  return lines.filter((line) => line !== '');
}
