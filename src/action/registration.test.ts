/*
 * Checks how dates are converted for storing and how a new member's answers reach the platform.
 * The platform tests share one path: sign up, submit the form, then compare the store and the
 * requests sent. They cover a plain success, an account that already exists, a failure after
 * saving, and refused answers.
 */
import { ApiService } from '#/core/api/ApiService';
import { store } from '#/store/store';
import { moments, freshPlatform } from '#tests/unit/platform';

import { updateRegistrationFieldsAction } from './registration';
import { toStoredDate } from './registrationDates';
import { signUpByEmailAction } from './signIn/emailSignIn';

test.each([
  ['DATE_MONTH', '2024/5/7', '05'],
  ['DATE_MONTHDAY', '2024/5/7', '05/07'],
  ['DATE_FULL', '2024/5/17', '2024/05/17'],
  ['DATE_YEARMONTH', '2024/05', '2024/05'],
  // Stored dates that the member has not changed.
  ['DATE_MONTH', '05', '05'],
  ['DATE_MONTHDAY', '05/07', '05/07'],
  ['DATE_FULL', '1985/03/09', '1985/03/09'],
])('a %s of %s is stored as %s', (inputType, value, stored) => {
  expect(toStoredDate(inputType, value)).toBe(stored);
});

describe('on the platform', () => {
  const platform = freshPlatform();
  const user = () => store.getState().user;
  // One field for each case of `answersOf`: the birthday is padded to "1990/05/07", the field
  // without a value is left out, and the empty phone number is sent as an answer.
  const answers = [
    { id: 'field-name', value: '新木' },
    { id: 'field-birthday', value: '1990/5/7', fieldType: 'DATE', inputType: 'DATE_FULL' },
    { id: 'field-kana' },
    { id: 'field-phone', value: '' },
  ];
  const submit = (fields = answers) => {
    const retailerId = store.getState().store.retailers[0]?.id ?? '';
    return store.dispatch(updateRegistrationFieldsAction(fields, 'me', retailerId, ''));
  };

  beforeEach(async () => {
    await store.dispatch(signUpByEmailAction('new@pelorin.example', 'secret1'));
    moments();
  });

  test('a new member joins with their answers', async () => {
    expect(user()).toMatchObject({ isDataRegistered: false, accounts: [] });
    await submit();
    expect(user()).toMatchObject({ isDataRegistered: true, inSignupFlow: true, person: { name: '新木' } });
    expect(user().currentAccountId).toBe(user().accounts?.[0]?.account.id);
    const [sent] = await platform.requests('/registration/update');
    expect(sent?.body).toMatchObject({
      data: [
        { id: 'field-name', value: '新木' },
        { id: 'field-birthday', value: '1990/05/07' },
        { id: 'field-phone', value: '' },
      ],
    });
  });

  test('an account that was created meanwhile gets the answers', async () => {
    // The account is created without telling the store, which still lists none. The submit
    // therefore tries to create another, is refused, and has to find the existing one through the
    // session.
    await ApiService.createAccountInPlatForm(user().id ?? '', store.getState().store.retailers[0]?.id ?? '');
    moments();
    await submit();
    expect(user().accounts).toHaveLength(1);
    expect(user().isDataRegistered).toBe(true);
  });

  test('saved answers count, even if the rules for tips cannot be fetched after them', async () => {
    // The refusal hits a step that comes after the session has been stored, so the submit must
    // still resolve and the member must count as registered.
    await platform.refuse('rewardCurrencies');
    await submit();
    expect(user().isDataRegistered).toBe(true);
    expect(await platform.requests('/rules')).toHaveLength(1);
  });

  test('refused answers throw, but the new account exists', async () => {
    await expect(submit([{ id: 'unknown', value: 'x' }])).rejects.toMatchObject({
      errorMsg: 'VALIDATION_ERROR',
    });
    // The session is read before the refusal is thrown, so the store already has the new account
    // here.
    expect(user().isDataRegistered).toBe(false);
    expect(user().accounts).toHaveLength(1);
  });
});
