import { fetchValidationCurrenciesRulesOrThrow, tipCurrencyIdOf } from '#/action/currencyRules';
import { useCurrenciesRulesValidation } from '#/action/useCurrenciesRulesValidation';
import { patiently } from '#/core/api/patiently';
import type { AccountEntry } from '#/core/api/types/session';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useMemberQuery } from '#/store/queries';
import { noteMember } from '#/store/signedInMember';
import { fetched } from '#/uikit/lists/FetchedList';

/**
 * The limits of one gift, by default from the first account. The sign-in fetches those. If that has failed, or for another
 * retailer's points, the page does.
 */
export function useTipLimits(givers?: readonly AccountEntry[]) {
  const dispatch = useAppDispatch();
  const currencyId = useAppSelector(({ user }) => tipCurrencyIdOf(givers ?? user.accounts));
  const isUnknown = useAppSelector(({ user }) => !user.currenciesRules.some((rule) => rule.currencyId === currencyId));
  const query = useMemberQuery({
    queryKey: ['tipRules', currencyId],
    // `patiently`, because the sign-in may have sent this request just now. Null if the retailer has no such currency.
    queryFn: async () =>
      (await patiently(() => dispatch(fetchValidationCurrenciesRulesOrThrow(currencyId)), noteMember())) ?? null,
    enabled: isUnknown,
  });
  return { validation: useCurrenciesRulesValidation(givers), query: isUnknown ? query : fetched };
}
