import { UserService } from '#/action/userService';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { shallowEqual } from '#/core/utils/comparison';

/** The points that the member can spend, always up to date, and the currency of the prices. */
export const useRewardBalance = () =>
  useAppSelector(({ user }) => {
    const entry = user.accounts?.[0];
    if (!entry) return { redeemableBalance: 0, unit: '', currencyId: '', displayName: '' };
    const { redeemableBalance, unit, currencyId } = UserService.getRedeemableObject(entry);
    const rule = entry.retailer.currencyRules?.find(({ currency }) => currency?.id === currencyId);
    return { redeemableBalance, unit, currencyId, displayName: rule?.currency?.displayName ?? '' };
  }, shallowEqual);
