import { UserService } from '#/action/userService';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { shallowEqual } from '#/core/utils/comparison';

/** What the member can spend, always as the last news of the member have it, and the currency in which rewards are priced. */
export const useRewardBalance = () =>
  useAppSelector(({ user }) => {
    const entry = user.accounts?.[0];
    if (!entry) return { redeemableBalance: 0, unit: '', currencyId: '', displayName: '' };
    const { redeemableBalance, unit, currencyId } = UserService.getRedeemableObject(entry);
    const rule = entry.retailer.currencyRules?.find(({ currency }) => currency?.id === currencyId);
    return { redeemableBalance, unit, currencyId, displayName: rule?.currency?.displayName ?? '' };
  }, shallowEqual);
