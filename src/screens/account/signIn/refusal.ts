import { apiError } from '#/action/actionUtils';
import type { SocialSignInRequest } from '#/core/api/types/session';
import { type Failure, nameOfError } from '#/core/failure';
import type { PopupOption } from '#/core/handles/popup';
import { R } from '#/resource/registry';

/** Statuses that the server client gives to failed sign-ins. */
export const LoginStatus = {
  EMAIL_KNOWN: 90,
  NEEDS_CONFIRMATION: 91,
  WRONG_PASSWORD: 92,
  CONFIRM_AGAIN: 94,
} as const;

/** What the app knows about a sign-in that failed, at the platform or at a provider. */
export interface Refusal {
  /** The status of the platform's answer, or 0 without an answer. */
  status: number;
  /** The platform's error code. Most codes are also locale keys. */
  message: string;
  code?: string;
  /** Also holds the provider's tokens. Only use single fields, and never log or store the whole object. */
  request?: SocialSignInRequest;
}

export function refusalOf(error: unknown): Refusal {
  const { status = 0, code, reply } = (error ?? {}) as Partial<Failure> & { code?: string };
  const { request } = (reply ?? {}) as { request?: SocialSignInRequest };
  return { status, message: nameOfError(error), code, request };
}

/** The message for an error code. Codes without a message mean nothing to the member, so they get a general one. */
export const textOf = (message: string, email = ''): string =>
  R.I18n.t(R.I18n.isKey(message) ? message : 'UNSPECIFIED_ERROR', { email });

export const yesOrNo = (onYes?: () => void): PopupOption[] => [
  { text: R.I18n.t('btn_no'), style: 'cancel' },
  { text: R.I18n.t('btn_yes'), onPress: onYes },
];

/** Without options, the member can only close the popup. */
export const showRefusal = ({ message }: Pick<Refusal, 'message'>, email?: string, options?: PopupOption[]): void =>
  apiError(textOf(message, email), options);
