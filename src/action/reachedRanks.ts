import { R } from '#/resource/registry';

import { optional } from './optional';
import type { PointAccountView } from './pointAccount';
import { checkProcessTierChanges } from './session/accountServices';

/**
 * A reached rank waits until the platform books it. Some editions remind the platform, at least of a member's first
 * rank.
 */
export function remindOfReachedRanks(accounts: readonly PointAccountView[]): void {
  const { fetchHistoryInPointView, autoUpdateRank, autoUpdateFirstRank } = R.Constants;
  const isForAll = fetchHistoryInPointView && autoUpdateRank;
  for (const { accountId, waitingNextRank, previousTier } of accounts) {
    const isReminded = isForAll || (autoUpdateFirstRank && !previousTier);
    // The next refresh of the member brings the new rank.
    if (waitingNextRank && isReminded) void optional('Reached rank', checkProcessTierChanges(accountId));
  }
}
