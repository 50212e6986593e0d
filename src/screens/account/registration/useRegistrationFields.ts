import { useMemo, useReducer, useRef } from 'react';

import type { RegistrationField } from '#/core/api/types/registration';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';

export interface FieldOptions {
  displayName: string | undefined;
  /** Off, no field has to be filled in, whatever the platform says. */
  hasRequired: boolean;
}

/** Forms are made by hand on the platform: a number there is read as the text that it was meant to be. */
const textOf = (given: unknown) => (given === undefined || given === null ? undefined : String(given));

const withTexts = (field: RegistrationField): RegistrationField => ({
  ...field,
  name: textOf(field.name),
  placeHolder: textOf(field.placeHolder),
  value: textOf(field.value),
  values: field.values?.map(({ id, optionName }) => ({ id: String(id), optionName: textOf(optionName) ?? '' })),
});

/** The fields to show, as copies for the form to write its answers into: the records themselves are the store's. */
export function fieldsToAnswer(
  customerData: readonly RegistrationField[],
  answers: ReadonlyMap<string, string>,
  { displayName = '', hasRequired }: FieldOptions,
): RegistrationField[] {
  const shown = customerData.filter(({ inputType }) => inputType !== 'IMAGE').map(withTexts);
  const nameless = shown.find(({ behavior, value }) => behavior === 'FULL_NAME' && !value);
  return shown.map((field) => ({
    ...field,
    value: answers.get(field.id) ?? (field === nameless ? displayName : field.value),
    required: Boolean(field.required) && hasRequired,
  }));
}

/** The registration form's fields with what the member has answered so far, also when the platform sends them anew. */
export function useRegistrationFields() {
  const { getState } = useAppStore();
  const customerData = useAppSelector(({ user }) => user.customerData);
  const hasRequired = useAppSelector(({ user }) => user.requiredRegistrationFields);
  const answers = useRef(new Map<string, string>()).current;
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const fields = useMemo(
    () => fieldsToAnswer(customerData ?? [], answers, { displayName: getState().user.displayName, hasRequired }),
    [answers, customerData, getState, hasRequired],
  );
  const latest = useRef(fields);
  latest.current = fields;
  return {
    fields,
    hasAnswers: () => [...answers.values()].some(Boolean),
    /** Written at once, so that the field can be checked before it is drawn again. */
    answer({ id }: RegistrationField, value: string) {
      answers.set(id, value);
      // An address that was looked up may come after the platform has sent the fields anew.
      const field = latest.current.find((one) => one.id === id);
      if (field) field.value = value;
      redraw();
    },
  };
}
