import { useAppSelector } from '#/core/hooks/useAppSelector';
import { shallowEqual } from '#/core/utils/comparison';
import { getRewardBalanceInfo, type RewardBalanceInfo } from '#/store/selectors/pointAccount';

/** The member's balance in one currency of their first retailer. `position` is its index in the retailer's rules. */
export const useCurrencyBalance = (position?: number): RewardBalanceInfo =>
  useAppSelector(({ user }) => getRewardBalanceInfo(user, position), shallowEqual);
