import { getRewardBalanceInfo, type RewardBalanceInfo } from '#/action/pointAccount';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { shallowEqual } from '#/core/utils/comparison';

/** What the member has of one currency of their first retailer, by its place among the retailer's rules. */
export const useRewardBalance = (position?: number): RewardBalanceInfo =>
  useAppSelector(({ user }) => getRewardBalanceInfo(user, position), shallowEqual);
