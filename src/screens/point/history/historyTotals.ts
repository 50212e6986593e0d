import { findDataWithinPriorityCurrency } from '#/action/currencyPriority';
import { getAccountDataFrom, getRewardBalanceInfo } from '#/action/pointAccount';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import type { UserState } from '#/store/slices/user';

export interface HistoryTotals {
  points: number;
  unit: string;
  tierName?: string;
}

/** All points that an account has earned, and its rank. Values from the opener replace those that are missing. */
export function historyTotals(user: UserState, opened: Routes['PointHistory'] = {}): HistoryTotals {
  const { enableSecondRewardBalance, shouldUseOnlyFirstPriorityCurrency } = R.Constants;
  const { accounts = [] } = user;
  const found = accounts.find(({ account }) => account.id === opened.currentAccountId);
  const { account } = found ?? accounts[0] ?? {};
  const balances = account?.rewardsBalance ?? [];
  const usesMainBalance = enableSecondRewardBalance || shouldUseOnlyFirstPriorityCurrency;
  const balance = usesMainBalance ? findDataWithinPriorityCurrency(balances, 1) : balances[0];
  return {
    points: balance?.earnedBalance || opened.earnedBalance || 0,
    unit: getRewardBalanceInfo(user).unitShort || opened.unit || '',
    tierName: found
      ? found.account.tierInfo?.currentTier?.name
      : (opened.tierName ?? getAccountDataFrom(user)?.tierName),
  };
}
