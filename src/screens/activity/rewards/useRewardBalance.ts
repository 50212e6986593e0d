import { UserService } from '#/action/userService';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { shallowEqual } from '#/core/utils/comparison';
import { firstAccount } from '#/store/selectors/membership';

/** The points that the member can spend, always up to date, and the currency of the prices. */
export const useRewardBalance = () =>
  useAppSelector((state) => {
    const entry = firstAccount(state);
    if (!entry) return { redeemableBalance: 0, unit: '', currencyId: '', displayName: '' };
    const { redeemableBalance, unit, currencyId } = UserService.getRedeemableObject(entry);
    const rule = entry.retailer.currencyRules?.find(({ currency }) => currency?.id === currencyId);
    return { redeemableBalance, unit, currencyId, displayName: rule?.currency?.displayName ?? '' };
  }, shallowEqual);
