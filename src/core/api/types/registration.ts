import { flag, listOf, needed, record, text, type Typed, word } from './readers';
import { answer, reply } from './response';

export type RegistrationDisplayStyle = 'NAME' | 'PHONE' | 'GENDER' | 'BIRTHDAY' | 'ADDRESS' | 'URL';
export type RegistrationInputType =
  'TEXTBOX' | 'TEXTAREA' | 'DROPDOWN' | 'DATE_YEARMONTH' | 'DATE_MONTH' | 'DATE_MONTHDAY' | 'DATE_FULL' | 'IMAGE';
export type RegistrationBehavior = 'FULL_NAME' | 'ADDRESS' | 'ZIP_CODE' | 'AVATAR';

/** One field of a registration form, with the member's answer when there is one. */
export const registrationField = record({
  id: needed(text),
  /** The label. */
  name: text,
  displayStyle: word<RegistrationDisplayStyle>(),
  /** "DATE" for dates; anything else is plain text. */
  fieldType: word<'DATE' | 'STRING'>(),
  inputType: word<RegistrationInputType>(),
  behavior: word<RegistrationBehavior>(),
  required: flag,
  /** The choices of a drop-down; `value` then holds an option's id. */
  values: listOf(record({ id: needed(text), optionName: needed(text) })),
  /** Free text, an option's id, or a date as MM, MM/DD, Y/MM or Y/MM/DD. */
  value: text,
  placeHolder: text,
  /** A fixed meaning such as "SUBSCRIPTION_OWNER_PIC" (media id of the avatar) or "CARD_SERIAL". */
  integrationKey: text,
  tag: text,
});
export type RegistrationField = Typed<typeof registrationField>;

/** An answer as it is sent: the id of the field and its new value. */
export interface RegistrationAnswer {
  id: string;
  value: string | null;
}

export const platformRegistration = answer({
  platform: record({ registrationDefinition: listOf(registrationField) }),
});
export const personRegistration = answer({ person: record({ registrationData: listOf(registrationField) }) });

/** The reply of operations that create an account, change it or book on it. */
export const accountIdReply = reply({ accountId: text });
export type AccountIdResponse = Typed<typeof accountIdReply>;

export const zipcodeAddress = reply({ address: text, prefecture: text });
