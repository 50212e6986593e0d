import { fetchTipRules } from '#/action/currencyRules';
import { patiently } from '#/core/api/patiently';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useCurrenciesRulesValidation } from '#/core/hooks/useCurrenciesRulesValidation';
import { useMemberQuery } from '#/store/queries';
import { noteMember } from '#/store/signedInMember';
import { fetched } from '#/uikit/lists/FetchedList';

/** How much may be given at one time. The sign-in fetches that; where it could not, the page does. */
export function useTipLimits() {
  const dispatch = useAppDispatch();
  const isUnknown = useAppSelector(({ user }) => user.currenciesRules.length === 0);
  const query = useMemberQuery({
    queryKey: ['tipRules'],
    // The sign-in may have asked just now. A retailer without such a currency has no rules.
    queryFn: async () => (await patiently(() => dispatch(fetchTipRules()), noteMember())) ?? null,
    enabled: isUnknown,
  });
  return { validation: useCurrenciesRulesValidation(), query: isUnknown ? query : fetched };
}
