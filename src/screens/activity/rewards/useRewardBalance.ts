import { UserService } from '#/action/userService';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { shallowEqual } from '#/core/utils/comparison';
import { currentOrFirstAccount } from '#/store/selectors/membership';

/** The points that the member can spend with the current account, always up to date, and the currency of the prices. */
export const useRewardBalance = () =>
  useAppSelector((state) => {
    const entry = currentOrFirstAccount(state);
    if (!entry) return { accountId: '', redeemableBalance: 0, unit: '', currencyId: '', displayName: '' };
    const { redeemableBalance, unit, currencyId } = UserService.getRedeemableObject(entry);
    const rule = entry.retailer.currencyRules?.find(({ currency }) => currency?.id === currencyId);
    const displayName = rule?.currency?.displayName ?? '';
    return { accountId: entry.account.id, redeemableBalance, unit, currencyId, displayName };
  }, shallowEqual);
