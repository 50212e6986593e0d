/*
 * Checks how the platform's fields are prepared for the form and that an answer survives when
 * these fields are sent again. Two tests call `fieldsToAnswer` directly, and the last one renders
 * the hook with a small Redux store.
 */
import { act, renderHook } from '@testing-library/react';
import { legacy_createStore as createStore } from 'redux';

import type { RegistrationField } from '#/core/api/types/registration';
import { inPage } from '#tests/unit/renderPage';

import { fieldsToAnswer, useRegistrationFields } from './useRegistrationFields';

test('the form fills in copies: the display name once, earlier answers, and no pictures', () => {
  const customerData: RegistrationField[] = [
    { id: 'photo', inputType: 'IMAGE', required: true },
    { id: 'name', behavior: 'FULL_NAME', required: true },
    { id: 'guardian', behavior: 'FULL_NAME' },
    { id: 'phone', value: '03' },
    { id: 'address' },
  ];
  // A deep copy from before the first call. The comparison at the end fails if writing an answer
  // reaches the platform's own objects.
  const before = structuredClone(customerData);
  const answersWith = (answers: [string, string][], hasRequired = true) =>
    fieldsToAnswer(customerData, new Map(answers), { displayName: '新井 翔', hasRequired });

  // The empty text stands for a phone number that the member has deleted. It must win over the
  // platform's '03', which `||` in place of `??` would bring back.
  const fields = answersWith([['phone', '']]);
  expect(fields.map(({ id, value }) => [id, value])).toEqual([
    ['name', '新井 翔'],
    ['guardian', undefined],
    ['phone', ''],
    ['address', undefined],
  ]);
  expect(answersWith([['name', '新井']])[0]?.value).toBe('新井');
  expect([fields, answersWith([], false)].map(([name]) => name?.required)).toEqual([true, false]);

  fields[0]!.value = 'changed';
  expect(customerData).toEqual(before);
});

test('numbers in the fields become texts', () => {
  const sent = { id: 'birthday', name: 1, placeHolder: 1990, value: 19900101, values: [{ id: 1, optionName: 2 }] };
  const options = { displayName: undefined, hasRequired: true };
  expect(fieldsToAnswer([sent as never], new Map(), options)).toEqual([
    {
      ...{ id: 'birthday', name: '1', placeHolder: '1990', value: '19900101', required: false },
      values: [{ id: '1', optionName: '2' }],
    },
  ]);
});

test('a looked-up address still arrives after the platform has sent the fields again', () => {
  // The reducer builds new objects for every action, so any dispatch looks as if the platform had
  // sent the fields again.
  const sent = () => ({ user: { customerData: [{ id: 'address' }], requiredRegistrationFields: true } });
  const store = createStore(sent);
  const { result } = renderHook(useRegistrationFields, { wrapper: inPage(store) });
  // Taken before the dispatch, so the test answers with the old field and the old callback, as a
  // slow lookup would.
  const { fields, answer } = result.current;
  act(() => void store.dispatch({ type: 'ANEW' }));
  act(() => answer(fields[0]!, '渋谷区'));
  expect(result.current.fields[0]?.value).toBe('渋谷区');
});
