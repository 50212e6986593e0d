/*
 * Looks up a currency id in the member's accounts, asks the platform for the rules of that
 * currency and packs the limits for giving into an action for the store. Failures pass through the
 * fetch and its `memberAction` form; only the last form turns them into undefined.
 */
import { api } from '#/core/api/api';
import type { AccountEntry } from '#/core/api/types/session';
import { isRefusal, refusal } from '#/core/failure';
import { R } from '#/resource/registry';
import { type StateAction, UserSaveValidationCurrenciesRules } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import type { CurrencyRule } from '#/store/memberRecords';
import { readJsonSettings } from '#/store/selectors/jsonSettings';
import { memberAction } from '#/store/thunk';

type RulesAction = StateAction<'SAVE_CURRENCIES_RULES'>;

/** The currency that members can give each other at the retailer of the first of these accounts. */
export const tipCurrencyIdOf = (accounts: readonly AccountEntry[] | undefined): string | undefined =>
  accounts?.[0]?.retailer.currencyRules?.[R.Constants.tipCurrencyIndex ?? 0]?.currency?.id;

/**
 * Missing or unreadable settings count as 0: "50" gives 50, while undefined and "abc" give NaN and
 * so 0.
 */
const toNumber = (value: unknown): number => Number(value) || 0;

/** Fetches how much a member may give at one time. Without a currency, returns undefined. */
export async function fetchValidationCurrenciesRulesAction(currencyId?: string): Promise<RulesAction | undefined> {
  if (!currencyId) return undefined;
  // Only a refusal gets the new text, and it keeps the platform's reply. Other errors go on
  // unchanged.
  const rules = await api.fetchValidationCurrenciesRules(currencyId).catch((error: unknown) => {
    if (!isRefusal(error)) throw error;
    throw refusal(error.reply, `ERROR_FETCH_CURRENCIES_VALIDATION: ${error.errorCode} ${error.errorMsg}`);
  });
  // Without such a rule the action is still made, with no text and all three numbers 0.
  const rule = rules.find(({ strategy }) => strategy === 'GIVE_REWARDS');
  const settings = readJsonSettings(rule?.settingsAsJSON);
  const validation: CurrencyRule['validation'] = {
    textShort: rule?.textShort || undefined,
    minimumPerTime: toNumber(settings?.minimumPerTime),
    maximumPerTime: toNumber(settings?.maximumPerTime),
    unit: toNumber(settings?.unit),
  };
  return UserSaveValidationCurrenciesRules.of({ currenciesRules: [{ currencyId, validation }] });
}

/**
 * The default is worked out at each dispatch, so it follows the current accounts.
 */
export const fetchValidationCurrenciesRulesOrThrow = memberAction(
  'fetchValidationCurrenciesRules',
  ({ getState }, currencyId: string | undefined = tipCurrencyIdOf(getState().user.accounts)) =>
    fetchValidationCurrenciesRulesAction(currencyId),
);

/** Never fails: without an answer the stored rules stay. */
export const fetchValidationCurrenciesRules = (): Thunk<Promise<RulesAction | undefined>> => (dispatch) =>
  dispatch(fetchValidationCurrenciesRulesOrThrow()).catch(() => undefined);
