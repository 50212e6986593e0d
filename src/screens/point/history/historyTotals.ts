/*
 * Reads the amount, unit and tier name for the header of the history out of the user state. It
 * finds the account, picks one of its balances, and gives zero points and no tier when there is
 * nothing to read.
 */
import { R } from '#/resource/registry';
import { findDataWithinPriorityCurrency } from '#/store/selectors/currencyPriority';
import { firstAccount } from '#/store/selectors/membership';
import { getRewardBalanceInfo } from '#/store/selectors/pointAccount';
import type { UserState } from '#/store/slices/user';

export interface HistoryTotals {
  points: number;
  unit: string;
  tierName?: string;
}

/** All points that an account has earned, and its rank. */
export function historyTotals(user: UserState, accountId: string): HistoryTotals {
  const { enableSecondRewardBalance, shouldUseOnlyFirstPriorityCurrency } = R.Constants;
  // An id that is not among the accounts leads to the first account. The empty object lets the
  // destructuring work when there is none at all.
  const { account } = user.accounts?.find((entry) => entry.account.id === accountId) ?? firstAccount({ user }) ?? {};
  const balances = account?.rewardsBalance ?? [];
  const usesMainBalance = enableSecondRewardBalance || shouldUseOnlyFirstPriorityCurrency;
  // If either flag is set, the priority decides which balance counts. Otherwise it is the first
  // one in the order of the array.
  const balance = usesMainBalance ? findDataWithinPriorityCurrency(balances, 1) : balances[0];
  return {
    points: balance?.earnedBalance ?? 0,
    unit: getRewardBalanceInfo(user).unitShort,
    tierName: account?.tierInfo?.currentTier?.name,
  };
}
