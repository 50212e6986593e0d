import { fetchValidationCurrenciesRulesOrThrow } from '#/action/currencyRules';
import { patiently } from '#/core/api/patiently';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useCurrenciesRulesValidation } from '#/core/hooks/useCurrenciesRulesValidation';
import { useMemberQuery } from '#/store/queries';
import { noteMember } from '#/store/signedInMember';
import { fetched } from '#/uikit/lists/FetchedList';

/** The limits of one gift. The sign-in fetches them. If that has failed, the page does. */
export function useTipLimits() {
  const dispatch = useAppDispatch();
  const isUnknown = useAppSelector(({ user }) => user.currenciesRules.length === 0);
  const query = useMemberQuery({
    queryKey: ['tipRules'],
    // `patiently`, because the sign-in may have sent this request just now. Null if the retailer has no such currency.
    queryFn: async () =>
      (await patiently(() => dispatch(fetchValidationCurrenciesRulesOrThrow()), noteMember())) ?? null,
    enabled: isUnknown,
  });
  return { validation: useCurrenciesRulesValidation(), query: isUnknown ? query : fetched };
}
