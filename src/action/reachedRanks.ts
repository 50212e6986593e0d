import { anyStatus } from '#/core/api/api';
import type { ApiResponse } from '#/core/api/types/response';
import { kindOf } from '#/core/failure';
import { R } from '#/resource/registry';
import type { PointAccountView } from '#/store/selectors/pointAccount';
import { logFailure } from '#/store/thunk';

export const checkProcessTierChanges = (accountId: string): Promise<ApiResponse> =>
  anyStatus.checkProcessTierChanges(accountId);

/**
 * A reached rank waits until the platform books it. Some editions remind the platform, at least of a member's first
 * rank. Resolves with false if a reminder has been lost on its way.
 */
export async function remindOfReachedRanks(accounts: readonly PointAccountView[]): Promise<boolean> {
  const { fetchHistoryInPointView, autoUpdateRank, autoUpdateFirstRank } = R.Constants;
  const isForAll = fetchHistoryInPointView && autoUpdateRank;
  const waiting = accounts.filter(
    ({ waitingNextRank, previousTier }) => waitingNextRank && (isForAll || (autoUpdateFirstRank && !previousTier)),
  );
  // The next refresh of the member brings the new rank.
  const reminders = waiting.map(({ accountId }) => checkProcessTierChanges(accountId).then(() => true, hasArrived));
  return (await Promise.all(reminders)).every(Boolean);
}

function hasArrived(error: unknown): boolean {
  logFailure('Reached rank', error);
  const kind = kindOf(error);
  return kind !== 'unreachable' && kind !== 'cutOff';
}
