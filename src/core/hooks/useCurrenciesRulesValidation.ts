/*
 * Finds the tip limits by matching the currency of an account's retailer with the rules in the
 * store.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';

import type { CoreState, CurrencyRule, TipValidation } from '#/core/handles/state';
import { R } from '#/resource/registry';

const NO_LIMITS: TipValidation = { minimumPerTime: 0, maximumPerTime: 0, unit: 0 };

/** The limits for a tip in the tip currency of the first of these accounts. Undefined if no rule covers it. */
export function getValidation(
  rules: readonly CurrencyRule[],
  accounts: CoreState['user']['accounts'],
): TipValidation | undefined {
  const retailerRules = accounts?.[0]?.retailer?.currencyRules;
  // Without rules or a retailer all limits are 0, whereas undefined means that rules exist but
  // none fits the currency.
  if (!retailerRules || rules.length === 0) return NO_LIMITS;
  const currencyId = retailerRules[R.Constants.tipCurrencyIndex ?? 0]?.currency?.id;
  return rules.find((rule) => rule.currencyId === currencyId)?.validation;
}

export function useCurrenciesRulesValidation(givers?: CoreState['user']['accounts']): TipValidation | undefined {
  const rules = useSelector(({ user }: CoreState) => user.currenciesRules);
  // Only a missing `givers` falls back to the member's own accounts. An empty list is kept and
  // leads to `NO_LIMITS`.
  const accounts = useSelector(({ user }: CoreState) => givers ?? user.accounts);
  return useMemo(() => getValidation(rules, accounts), [rules, accounts]);
}
