import { R } from '#/resource/registry';

import { optional } from './optional';
import type { PointAccountView } from './pointAccount';
import { checkProcessTierChanges } from './session/accountServices';

/** Ranks that are reached wait for the platform to book them. Some editions remind it, at least of the first one. */
export function remindOfReachedRanks(accounts: readonly PointAccountView[]): void {
  const { fetchHistoryInPointView, autoUpdateRank, autoUpdateFirstRank } = R.Constants;
  const isForAll = fetchHistoryInPointView && autoUpdateRank;
  for (const { accountId, waitingNextRank, previousTier } of accounts) {
    const isReminded = isForAll || (autoUpdateFirstRank && !previousTier);
    // The next refresh of the member brings the new rank.
    if (waitingNextRank && isReminded) void optional('Reached rank', checkProcessTierChanges(accountId));
  }
}
