/*
 * Turns the rank texts of an account into lines ready to draw. One function gives each text its
 * own line unless the layout joins two of them, and the other packs them into two lines at most.
 * Both treat a missing text as empty and drop empty lines at the end. The hook feeds the first
 * function from the first account.
 */
import type { PointAccountView } from '#/action/pointAccount';
import { R } from '#/resource/registry';

import { useFirstAccount } from '../useFirstAccount';

export type RankTexts = Partial<
  Pick<PointAccountView, 'percentToNextRank' | 'expirationDate' | 'keepTargets' | 'isHighestRank'>
>;

/** One line each: the rank's deadline, what the next rank needs, and what keeps this one. */
export function rankLines(texts: RankTexts): string[] {
  const { percentToNextRank: hint = '', expirationDate: until = '', keepTargets = '' } = texts;
  // At the highest rank the hint leads; below it, the deadline does.
  const inOrder = texts.isHighestRank ? [hint, until] : [until, hint];
  // The inline layout always puts the deadline before the hint, whatever the rank.
  const lines = R.Layout.rankConditionInline ? [`${until} ${hint}`] : inOrder;
  return [...lines, keepTargets].filter((line) => line !== '');
}

/** The same texts in two lines at most. */
export function joinedRankLines(texts: RankTexts): string[] {
  const { percentToNextRank: hint = '', expirationDate: until = '', keepTargets = '', isHighestRank } = texts;
  // Has to come first: joining two empty texts would leave a single space, which the filter below
  // does not remove.
  if (!hint && !until && !keepTargets) return [];
  // With hint H, deadline U and targets K, the highest rank gives "H" and "U K", and other ranks
  // give "U H" and "K".
  const lines = isHighestRank
    ? [hint, keepTargets ? `${until} ${keepTargets}` : until]
    : [`${until} ${hint}`, keepTargets];
  return lines.filter((line) => line !== '');
}

/** Undefined without an account. */
export function useRankLines(): string[] | undefined {
  // Asked separately, because an account without any of these texts must not be taken for a
  // missing one.
  const hasAccount = useFirstAccount((account) => account !== undefined);
  const percentToNextRank = useFirstAccount((account) => account?.percentToNextRank);
  const expirationDate = useFirstAccount((account) => account?.expirationDate);
  const keepTargets = useFirstAccount((account) => account?.keepTargets);
  const isHighestRank = useFirstAccount((account) => account?.isHighestRank);
  return hasAccount ? rankLines({ percentToNextRank, expirationDate, keepTargets, isHighestRank }) : undefined;
}
