import type { ApiResponse } from './api/types/response';

export type FailureKind =
  /** The platform said no: nothing was done. `status` and `errorCode` say why. */
  | 'refused'
  /** Nothing was sent, or turned away at the door: nothing was done, and trying again may help. */
  | 'unreachable'
  /** It may have happened: the answer came too late, broken off or not at all, or the server failed at its work. */
  | 'cutOff'
  /** The platform no longer knows the session: the member can only sign in again. */
  | 'expired'
  /** The app itself lacks something or has a fault; nothing was asked. */
  | 'unexpected';

interface Details {
  reply?: ApiResponse;
  httpStatus?: number;
  cause?: unknown;
}

/**
 * What every call to the platform and every action fails with. The message is an error name, mostly the key of a text:
 * `ErrorMessageFactory` has the words for members.
 */
export class Failure extends Error {
  /** As the platform sent it. It may repeat what was asked, such as a provider's tokens: never log or keep it whole. */
  readonly reply?: ApiResponse;
  readonly httpStatus?: number;

  constructor(
    readonly kind: FailureKind,
    message: string,
    { reply, httpStatus = reply?.httpStatus, cause }: Details = {},
  ) {
    super(message, { cause });
    this.reply = reply;
    this.httpStatus = httpStatus;
  }

  /** The platform's own; 13 is a coupon that cannot be used any more. */
  get status(): number | undefined {
    return this.reply?.status;
  }

  get errorCode(): string | undefined {
    return this.reply?.errorCode;
  }

  get errorMsg(): string | undefined {
    return this.reply?.errorMsg;
  }
}

export const SESSION_EXPIRED = 'UNKNOWN_SESSION';

/** Whatever is no `Failure` is a fault of the app, or of a library. */
export const kindOf = (error: unknown): FailureKind => (error instanceof Failure ? error.kind : 'unexpected');

/** The error name of whatever was thrown, be it an error, a reply or a bare text. */
export function nameOfError(error: unknown): string {
  if (error instanceof Error) return error.message;
  if (typeof error !== 'object' || error === null) return String(error ?? '');
  const { errorMsg, message } = error as { errorMsg?: unknown; message?: unknown };
  return String(errorMsg || message || '');
}

/** What a log may hold of a failure: replies carry what was sent, and that may be a password. */
export function reasonOf(error: unknown): unknown {
  if (!(error instanceof Failure)) return nameOfError(error);
  const { kind, message, status, errorCode, httpStatus } = error;
  return { kind, message, status, errorCode, httpStatus };
}

const isServerFault = (status = 0): boolean => status >= 500 && status < 600;

/** A reply that is no success, as a failure; the platform has a name for most. */
export function refusal(reply: ApiResponse, name = nameOfError(reply)): Failure {
  const { status, httpStatus } = reply;
  if (name === SESSION_EXPIRED) return new Failure('expired', name, { reply });
  // A server that fails in the middle of its work says so in the same form as a plain no.
  const isPlainNo = Boolean(status) && !isServerFault(status) && !isServerFault(httpStatus);
  return new Failure(isPlainNo ? 'refused' : 'cutOff', name, { reply });
}

/** The reply of a platform that did as it was asked; any other is thrown. */
export function accepted<Reply extends ApiResponse>(reply: Reply): Reply {
  if (reply.status !== 0) throw refusal(reply);
  return reply;
}
