import { ApiService } from '#/core/api/ApiService';
import type { AccountEntry } from '#/core/api/types/session';
import { refusal } from '#/core/failure';
import type { CurrencyRule } from '#/core/handles/state';
import { R } from '#/resource/registry';
import { type StateAction, UserSaveValidationCurrenciesRules } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { memberAction } from '#/store/thunk';

import { readJsonSettings } from './jsonSettings';

type RulesAction = StateAction<'SAVE_CURRENCIES_RULES'>;

/** The currency that members of the first retailer give each other. */
export const tipCurrencyIdOf = (accounts: readonly AccountEntry[] | undefined): string | undefined =>
  accounts?.[0]?.retailer.currencyRules?.[R.Constants.tipCurrencyIndex ?? 0]?.currency?.id;

const toNumber = (value: unknown): number => Number(value) || 0;

/** How much a member may give at one time; nothing without a currency. */
export async function fetchValidationCurrenciesRulesAction(currencyId?: string): Promise<RulesAction | undefined> {
  if (!currencyId) return undefined;
  const reply = await ApiService.fetchValidationCurrenciesRules(currencyId);
  if (reply.status !== 0) {
    throw refusal(reply, `ERROR_FETCH_CURRENCIES_VALIDATION: ${reply.errorCode} ${reply.errorMsg}`);
  }
  const rule = reply.validation?.find(({ strategy }) => strategy === 'GIVE_REWARDS');
  const settings = readJsonSettings(rule?.settingsAsJSON);
  const validation: CurrencyRule['validation'] = {
    textShort: rule?.textShort || undefined,
    minimumPerTime: toNumber(settings?.minimumPerTime),
    maximumPerTime: toNumber(settings?.maximumPerTime),
    unit: toNumber(settings?.unit),
  };
  return UserSaveValidationCurrenciesRules.of({ currenciesRules: [{ currencyId, validation }] });
}

export const fetchTipRules = memberAction('fetchValidationCurrenciesRules', ({ getState }) =>
  fetchValidationCurrenciesRulesAction(tipCurrencyIdOf(getState().user.accounts)),
);

/** Never fails: the rules of the last time stay. */
export const fetchValidationCurrenciesRules = (): Thunk<Promise<RulesAction | undefined>> => (dispatch) =>
  dispatch(fetchTipRules()).catch(() => undefined);
