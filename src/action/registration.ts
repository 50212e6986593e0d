import { ApiService } from '#/core/api/ApiService';
import type { AccountIdResponse, RegistrationAnswer, RegistrationField } from '#/core/api/types/registration';
import type { ApiResponse } from '#/core/api/types/response';
import type { AccountEntry, Person } from '#/core/api/types/session';
import { accepted } from '#/core/failure';
import { R } from '#/resource/registry';
import { UserFinishRegistrationAction, UserSkipRegistrationAction, Validation } from '#/store/actionTypes';
import { memberAction } from '#/store/thunk';

import { fetchValidationCurrenciesRulesAction, tipCurrencyIdOf } from './currencyRules';
import { toStoredDate } from './registrationDates';
import { accountOfRetailer, required } from './required';

/** A field as the form submits it. Null means that the member has deleted the answer. */
export type AnsweredField = Pick<RegistrationField, 'id' | 'fieldType' | 'inputType'> & {
  value?: string | null;
};

interface Place {
  sessionId: string;
  retailerId: string;
  storeId: string;
}
interface Joining {
  person: Person;
  accounts?: AccountEntry[];
  tierGroupId?: string;
}

/** The answers of all fields that have one. An empty text is an answer too. */
function answersOf(fields: readonly AnsweredField[]): RegistrationAnswer[] {
  return fields.flatMap(({ id, value, fieldType, inputType }) => {
    if (value === undefined) return [];
    return { id, value: value && fieldType === 'DATE' ? toStoredDate(inputType, value) : value };
  });
}

/** Answers belong to an account. A member without an account at the retailer gets one first. */
async function saveInAccount(answers: RegistrationAnswer[], place: Place, joining: Joining): Promise<ApiResponse> {
  const { sessionId, retailerId } = place;
  let accountId = accountOfRetailer(joining.accounts, retailerId)?.id;
  if (!accountId) {
    const reply: AccountIdResponse = await ApiService.createAccountInPlatForm(
      joining.person.id,
      retailerId,
      joining.tierGroupId,
    );
    accountId = reply.status === 0 ? reply.accountId : undefined;
    if (reply.errorMsg === 'ACCOUNT_FOR_PERSON_ALREADY_EXISTS') {
      const { accounts } = await ApiService.getSessionInfo(sessionId);
      accountId = accountOfRetailer(accounts, retailerId)?.id;
    }
    if (!accountId) return reply;
  }
  return ApiService.updateFieldsRegister(accountId, answers);
}

function save(answers: RegistrationAnswer[], place: Place, joining: Joining): Promise<ApiResponse> {
  const { enablePlatformRegisterFlow, usingCheckedInStoreIdToRegister } = R.Constants;
  if (enablePlatformRegisterFlow) return ApiService.updateCustomerProfileInPlatform(joining.person.id, answers);
  if (usingCheckedInStoreIdToRegister) {
    const { sessionId, retailerId, storeId } = place;
    return ApiService.saveCustomerProfiles(answers, sessionId, retailerId, storeId);
  }
  return saveInAccount(answers, place, joining);
}

/**
 * Saves the member's answers to the registration form. Reads the session again even if the platform refuses them,
 * because a new account may exist.
 */
export const updateRegistrationFieldsAction = memberAction(
  'updateRegistrationFields',
  async (
    { dispatch, getState },
    fields: readonly AnsweredField[],
    sessionId: string,
    retailerId: string,
    storeId: string,
  ): Promise<void> => {
    const { user, store } = getState();
    const { accounts, selectedTierGroup } = user;
    const person = required(user.person, Validation.PERSON_NOT_FOUND);
    required(store.retailers, Validation.RETAILER_NOT_FOUND);
    const place = { sessionId, retailerId, storeId };
    const saved = await save(answersOf(fields), place, {
      person,
      accounts,
      tierGroupId: selectedTierGroup ?? undefined,
    });
    const session = accepted(await ApiService.getSessionInfo(sessionId));
    dispatch(
      UserFinishRegistrationAction.of({
        isDataRegistered: session.person?.dataRegistered,
        accounts: session.accounts,
        person: session.person,
      }),
    );
    dispatch(await fetchValidationCurrenciesRulesAction(tipCurrencyIdOf(session.accounts)));
    accepted(saved);
  },
);

export const skipRegister = () => UserSkipRegistrationAction.of({ skipRegistration: true });
