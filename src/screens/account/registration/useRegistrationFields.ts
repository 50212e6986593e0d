import { useMemo, useReducer, useRef } from 'react';

import type { RegistrationField } from '#/core/api/types/registration';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';

export interface FieldOptions {
  displayName: string | undefined;
  /** If false, no field is required, whatever the platform says. */
  hasRequired: boolean;
}

/** People write these forms by hand on the platform, so some texts arrive as numbers. */
const textOf = (given: unknown) => (given === undefined || given === null ? undefined : String(given));

const withTexts = (field: RegistrationField): RegistrationField => ({
  ...field,
  name: textOf(field.name),
  placeHolder: textOf(field.placeHolder),
  value: textOf(field.value),
  values: field.values?.map(({ id, optionName }) => ({ id: String(id), optionName: textOf(optionName) ?? '' })),
});

/** The fields to show. They are copies, because the form writes its answers into them. */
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

/** The registration form's fields with the member's answers. These stay if the platform sends the fields again. */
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
    /** Changes the field in place, so that it can be validated before the next render. */
    answer({ id }: RegistrationField, value: string) {
      answers.set(id, value);
      // A looked-up address may arrive after the platform has sent the fields again, so this needs the latest ones.
      const field = latest.current.find((one) => one.id === id);
      if (field) field.value = value;
      redraw();
    },
  };
}
