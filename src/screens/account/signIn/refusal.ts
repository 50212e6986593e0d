import { apiError } from '#/action/actionUtils';
import type { SocialSignInRequest } from '#/core/api/types/session';
import { type Failure, nameOfError } from '#/core/failure';
import type { PopupOption } from '#/core/handles/popup';
import { R } from '#/resource/registry';

/** Statuses that the server client gives the refusals of a sign-in. */
export const LoginStatus = {
  EMAIL_KNOWN: 90,
  NEEDS_CONFIRMATION: 91,
  WRONG_PASSWORD: 92,
  CONFIRM_AGAIN: 94,
} as const;

/** What is known of a sign-in that failed, at the platform or at a provider. */
export interface Refusal {
  /** Of the platform's answer; 0 when there was none. */
  status: number;
  /** The platform's word for it, mostly the key of a text. */
  message: string;
  code?: string;
  /** Holds the provider's tokens too: take single fields out, and never log or keep the rest. */
  request?: SocialSignInRequest;
}

export function refusalOf(error: unknown): Refusal {
  const { status = 0, code, reply } = (error ?? {}) as Partial<Failure> & { code?: string };
  const { request } = (reply ?? {}) as { request?: SocialSignInRequest };
  return { status, message: nameOfError(error), code, request };
}

/** Words that have no text would tell the member nothing. */
export const textOf = (message: string, email = ''): string =>
  R.I18n.t(R.I18n.isKey(message) ? message : 'UNSPECIFIED_ERROR', { email });

/** A question that can be left with "no". */
export const yesOrNo = (onYes?: () => void): PopupOption[] => [
  { text: R.I18n.t('btn_no'), style: 'cancel' },
  { text: R.I18n.t('btn_yes'), onPress: onYes },
];

/** Without options the member can only close it. */
export const showRefusal = ({ message }: Pick<Refusal, 'message'>, email?: string, options?: PopupOption[]): void =>
  apiError(textOf(message, email), options);
