import type { ApiResponse } from './response';

export type RegistrationDisplayStyle = 'NAME' | 'PHONE' | 'GENDER' | 'BIRTHDAY' | 'ADDRESS' | 'URL';
export type RegistrationInputType =
  'TEXTBOX' | 'TEXTAREA' | 'DROPDOWN' | 'DATE_YEARMONTH' | 'DATE_MONTH' | 'DATE_MONTHDAY' | 'DATE_FULL' | 'IMAGE';
export type RegistrationBehavior = 'FULL_NAME' | 'ADDRESS' | 'ZIP_CODE' | 'AVATAR';

/** One field of a registration form, with the member's answer when there is one. */
export interface RegistrationField {
  id: string;
  /** The label. */
  name?: string;
  displayStyle?: RegistrationDisplayStyle | (string & {});
  /** "DATE" for dates; anything else is plain text. */
  fieldType?: 'DATE' | 'STRING' | (string & {});
  inputType?: RegistrationInputType | (string & {});
  behavior?: RegistrationBehavior | (string & {});
  required?: boolean;
  /** The choices of a drop-down; `value` then holds an option's id. */
  values?: { id: string; optionName: string }[];
  /** Free text, an option's id, or a date as MM, MM/DD, Y/MM or Y/MM/DD. */
  value?: string;
  placeHolder?: string;
  /** A fixed meaning such as "SUBSCRIPTION_OWNER_PIC" (media id of the avatar) or "CARD_SERIAL". */
  integrationKey?: string;
  tag?: string;
}

/** An answer as it is sent: the id of the field and its new value. */
export interface RegistrationAnswer {
  id: string;
  value: string | null;
}

export interface PlatformRegistrationResponse extends ApiResponse {
  platform?: { registrationDefinition?: RegistrationField[] };
}

export interface PersonRegistrationResponse extends ApiResponse {
  person?: { registrationData?: RegistrationField[] };
}

/** The reply of everything that creates an account or books on one. */
export interface AccountIdResponse extends ApiResponse {
  accountId?: string;
}

export interface ZipcodeAddressResponse extends ApiResponse {
  address?: string;
  prefecture?: string;
}
