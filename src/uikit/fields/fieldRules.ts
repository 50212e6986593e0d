import { toShownDate } from '#/action/registrationDates';
import type { RegistrationField } from '#/core/api/types/registration';
import { digitsOf } from '#/core/utils/text';
import type { LocaleKey } from '#/resource/locales/locales';

import { isWebAddress } from './webAddress';

/** How the member answers: ticks one of a few options, chooses in a picker, or types. */
type FieldKind = 'options' | 'list' | 'date' | 'text';

export function kindOfField({ displayStyle, fieldType, inputType, values = [] }: RegistrationField): FieldKind {
  if (displayStyle === 'GENDER' && values.length > 0) return 'options';
  if (fieldType === 'DATE') return 'date';
  return inputType === 'DROPDOWN' && values.length > 0 ? 'list' : 'text';
}

export const isZipCode = ({ behavior }: RegistrationField): boolean => behavior === 'ZIP_CODE';

export const isNumeric = (field: RegistrationField): boolean => field.displayStyle === 'PHONE' || isZipCode(field);

/**
 * The digits of a number in any notation: "+81 90-1234-5678" becomes 09012345678. A number of another country keeps its
 * +, because it would be a different number without it.
 */
export function readNumber(text: string, field: RegistrationField): string {
  const digits = digitsOf(text);
  if (isZipCode(field) || !/^\s*[+＋]/.test(text)) return digits;
  return digits.startsWith('81') ? digits.replace(/^810?/, '0') : `+${digits}`;
}

export const labelOfField = ({ name = '', required }: RegistrationField): string => name + (required ? '*' : '');

const chosenOption = ({ value, values = [] }: RegistrationField): string | undefined =>
  values.findLast(({ id }) => id === value)?.optionName;

/** The answer as a text. A choice that is no longer offered shows as its id, or as nothing while it is edited. */
export function shownAnswer(field: RegistrationField, isEdited: boolean): string {
  const { inputType, value = '' } = field;
  const kind = kindOfField(field);
  if (kind === 'date') return toShownDate(inputType, value, isEdited);
  const isChoice = kind === 'list' || kind === 'options';
  return (isChoice ? chosenOption(field) : value) ?? (isEdited ? '' : value);
}

/** What is wrong with the answer, if anything. */
export function faultOfAnswer({ required, displayStyle, value = '' }: RegistrationField): LocaleKey | undefined {
  if (required && value.trim() === '') return 'required';
  return displayStyle === 'URL' && !isWebAddress(value) ? 'VALIDATION_URL_ERROR' : undefined;
}
