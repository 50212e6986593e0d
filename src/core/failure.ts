import type { ApiResponse } from './api/types/response';

export type FailureKind =
  /** The platform said no: nothing was done. `status` and `errorCode` say why. */
  | 'refused'
  /** The request was not sent, or the server turned it away unprocessed. Nothing was done, and a retry may help. */
  | 'unreachable'
  /** It may have been done: the answer was late, incomplete or missing, or the server failed while processing. */
  | 'cutOff'
  /** The platform no longer knows the session. The member has to sign in again. */
  | 'expired'
  /** The app lacks something or has a bug. Nothing was sent. */
  | 'unexpected';

interface Details {
  reply?: ApiResponse;
  httpStatus?: number;
  cause?: unknown;
}

/**
 * The error of every failed platform call and action. Its message is an error name, mostly a locale key.
 * `ErrorMessageFactory` turns it into a text for members.
 */
export class Failure extends Error {
  /** The platform's whole reply. Never log or store it: it may repeat secrets from the request, such as tokens. */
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

  /** The platform's own status. 13 means that a coupon cannot be used any more. */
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

/** Any other error is a bug in the app or in a library. */
export const kindOf = (error: unknown): FailureKind => (error instanceof Failure ? error.kind : 'unexpected');

/** The error name of anything that was thrown: an error, a reply or a plain text. */
export function nameOfError(error: unknown): string {
  if (error instanceof Error) return error.message;
  if (typeof error !== 'object' || error === null) return String(error ?? '');
  const { errorMsg, message } = error as { errorMsg?: unknown; message?: unknown };
  return String(errorMsg || message || '');
}

/** The parts of a failure that may be logged. Its reply may repeat the request, and with it a password. */
export function reasonOf(error: unknown): unknown {
  if (!(error instanceof Failure)) return nameOfError(error);
  const { kind, message, status, errorCode, httpStatus } = error;
  return { kind, message, status, errorCode, httpStatus };
}

const isServerFault = (status = 0): boolean => status >= 500 && status < 600;

/** Turns an unsuccessful reply into a `Failure`. The platform names most errors. */
export function refusal(reply: ApiResponse, name = nameOfError(reply)): Failure {
  const { status, httpStatus } = reply;
  if (name === SESSION_EXPIRED) return new Failure('expired', name, { reply });
  // A server that fails while processing replies in the same form as a refusal. Only the status tells them apart.
  const isPlainNo = Boolean(status) && !isServerFault(status) && !isServerFault(httpStatus);
  return new Failure(isPlainNo ? 'refused' : 'cutOff', name, { reply });
}

/** Whether the platform has answered with anything but a success. */
export const isRefusal = (error: unknown): error is Failure & { reply: ApiResponse } =>
  error instanceof Failure && error.reply !== undefined && error.kind !== 'expired';

/** Undefined if the platform refuses: for what the caller can do without. Any other failure stays one. */
export async function unlessRefused<Result>(request: Promise<Result> | undefined): Promise<Result | undefined> {
  try {
    return await request;
  } catch (error) {
    if (isRefusal(error)) return undefined;
    throw error;
  }
}

/** Gives a refusal this error name, where the platform's own is not written for members. */
export async function refusedAs<Result>(name: string, request: Promise<Result>): Promise<Result> {
  try {
    return await request;
  } catch (error) {
    throw isRefusal(error) ? refusal(error.reply, name) : error;
  }
}
