/*
 * Sends a member's registration answers to the platform and brings the store up to date with the
 * result. The action turns the form's fields into answers, `save` picks one of three ways to send
 * them, and the session is then read again to replace the person and the accounts. A refusal is
 * held back until that is done.
 */
import { anyStatus, api } from '#/core/api/api';
import type { RegistrationAnswer, RegistrationField } from '#/core/api/types/registration';
import type { AccountEntry, Person } from '#/core/api/types/session';
import { type Failure, isRefusal, refusal } from '#/core/failure';
import { R } from '#/resource/registry';
import { UserFinishRegistrationAction } from '#/store/actionTypes';
import { accountOfRetailer } from '#/store/selectors/membership';
import { memberAction, required } from '#/store/thunk';

import { fetchValidationCurrenciesRules } from './currencyRules';
import { toStoredDate } from './registrationDates';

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
    // Only undefined drops a field. Null and an empty text skip the date conversion and are sent
    // as they are, while "2024/5/7" in a DATE_MONTHDAY field becomes "05/07".
    if (value === undefined) return [];
    return { id, value: value && fieldType === 'DATE' ? toStoredDate(inputType, value) : value };
  });
}

/** Answers belong to an account. A member without an account at the retailer gets one first. */
async function saveInAccount(answers: RegistrationAnswer[], place: Place, joining: Joining): Promise<unknown> {
  const { sessionId, retailerId } = place;
  let accountId = accountOfRetailer(joining.accounts, retailerId)?.id;
  if (!accountId) {
    // `anyStatus` is used because a refused reply has to be read here: one of its error messages
    // means that the account exists.
    const reply = await anyStatus.createAccountInPlatForm(joining.person.id, retailerId, joining.tierGroupId);
    accountId = reply.status === 0 ? reply.accountId : undefined;
    if (reply.errorMsg === 'ACCOUNT_FOR_PERSON_ALREADY_EXISTS') {
      const { accounts } = await api.getSessionInfo(sessionId);
      accountId = accountOfRetailer(accounts, retailerId)?.id;
    }
    // Reached for any other refusal, and also if the session shows no account at this retailer.
    if (!accountId) throw refusal(reply);
  }
  return api.updateFieldsRegister(accountId, answers);
}

function save(answers: RegistrationAnswer[], place: Place, joining: Joining): Promise<unknown> {
  // The order decides if both settings are on: the platform's own flow wins. With neither, the
  // answers go into an account.
  const { enablePlatformRegisterFlow, usingCheckedInStoreIdToRegister } = R.Constants;
  if (enablePlatformRegisterFlow) return api.updateCustomerProfileInPlatform(joining.person.id, answers);
  if (usingCheckedInStoreIdToRegister) {
    const { sessionId, retailerId, storeId } = place;
    return api.saveCustomerProfiles(answers, sessionId, retailerId, storeId);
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
    const person = required(user.person, 'PERSON_NOT_FOUND');
    // An empty list of retailers passes, since `required` rejects only undefined, null and an
    // empty text.
    required(store.retailers, 'RETAILER_NOT_FOUND');
    const place = { sessionId, retailerId, storeId };
    const joining = { person, accounts, tierGroupId: selectedTierGroup ?? undefined };
    let refused: Failure | undefined;
    try {
      await save(answersOf(fields), place, joining);
    } catch (error) {
      // Only a refusal is kept for later. Other failures, such as a lost connection, end the
      // action at once and leave the store as it was.
      if (!isRefusal(error)) throw error;
      refused = error;
    }
    const session = await api.getSessionInfo(sessionId);
    dispatch(
      UserFinishRegistrationAction.of({
        isDataRegistered: session.person?.dataRegistered,
        accounts: session.accounts,
        person: session.person,
      }),
    );
    await dispatch(fetchValidationCurrenciesRules());
    // Thrown last, so the form learns of the refusal while the store already has the account that
    // may have been created.
    if (refused) throw refused;
  },
);
