import type { AccountEntry } from '#/core/api/types/session';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { CurrencyRule, TipValidation } from '#/store/memberRecords';

import { tipCurrencyIdOf } from './currencyRules';

const NO_LIMITS: TipValidation = { minimumPerTime: 0, maximumPerTime: 0, unit: 0 };

/** The limits for a tip in the tip currency of the first of these accounts. Undefined if no rule covers it. */
export function getValidation(
  rules: readonly CurrencyRule[],
  accounts: readonly AccountEntry[] | undefined,
): TipValidation | undefined {
  const currencyId = tipCurrencyIdOf(accounts);
  if (!currencyId || rules.length === 0) return NO_LIMITS;
  return rules.find((rule) => rule.currencyId === currencyId)?.validation;
}

export const useCurrenciesRulesValidation = (givers?: readonly AccountEntry[]): TipValidation | undefined =>
  useAppSelector(({ user }) => getValidation(user.currenciesRules, givers ?? user.accounts));
