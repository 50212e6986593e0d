/*
 * Reads the rank texts of the first account, has the shared rankLines arrange them, and keeps only
 * the text of each resulting line.
 */
import { rankLines } from '#/uikit/points/rankLines';

import { useFirstAccount } from '../useFirstAccount';

/** The hints about the rank at the first retailer. Undefined without an account. */
export function useRankLines(): string[] | undefined {
  const hasAccount = useFirstAccount((account) => account !== undefined);
  const percentToNextRank = useFirstAccount((account) => account?.percentToNextRank);
  const expirationDate = useFirstAccount((account) => account?.expirationDate);
  const keepTargets = useFirstAccount((account) => account?.keepTargets);
  const isHighestRank = useFirstAccount((account) => account?.isHighestRank);
  // Placed after the last hook, so that the number of hooks is the same with and without an
  // account.
  if (!hasAccount) return undefined;
  return rankLines({ percentToNextRank, expirationDate, keepTargets, isHighestRank }).map(({ text }) => text);
}
