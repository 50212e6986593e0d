import { AppInfo } from '#/core/appInfo';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { apiLog } from '#/core/log/apiLog';
import { noteServerTime } from '#/core/serverClock';
import { timeOut } from '#/core/utils/waiting';
import { connectivity } from '#/platform/connectivity';
import { os } from '#/platform/os';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';

import { Failure, kindOf, nameOfError, refusal, SESSION_EXPIRED } from '../failure';
import { AuthenticationHolder } from './AuthenticationHolder';
import { ApiContentType, vendorContentType } from './contentTypes';
import { imageForm } from './multipart';
import { newerOperations } from './newerOperations';
import { olderOperations } from './olderOperations';
import { parseReply } from './parseReply';
import type { AnyOperationTable, ApiRequest } from './request';
import {
  type GuardedOptions,
  type MemoryRequestService,
  type RequestOutcome,
  StorageRequestService,
} from './requestGuard';
import type { OperationName } from './types/operations';
import type { ApiResponse } from './types/response';

type Headers = Record<string, string>;

interface Options extends GuardedOptions {
  body?: string | FormData;
}

interface Transfer extends Options {
  method: string;
  headers: Headers;
  signal: AbortSignal;
}

/**
 * Replies with these HTTP statuses have a JSON body, even refusals. The caller checks its `status`. Any other HTTP
 * status fails the call.
 */
const readableStatuses = [200, 201, 400, 401, 402, 403, 404, 409, 415, 500];

const awayStatuses = [502, 503];

const loginErrors: Record<string, number> = {
  'ERR-LOGIN-001': 94,
  'ERR-LOGIN-002': 94,
  'ERR-LOGIN-003': 92,
  'ERR-LOGIN-004': 90,
  'ERR-LOGIN-005': 91,
  'ERR-LOGIN-006': 93,
  'ERR-LOGIN-007': 93,
};

const timedOut = (cause?: unknown) => new Failure('cutOff', 'TIMED_OUT', { cause });

/** Each HTTP client describes a lost connection in its own words. Any error here therefore counts as one. */
async function onTheWire<Result>(work: Promise<Result>, signal: AbortSignal): Promise<Result> {
  try {
    return await work;
  } catch (cause) {
    if (signal.aborted || (cause instanceof Error && cause.name === 'AbortError')) throw timedOut(cause);
    throw new Failure('cutOff', 'error_network_request_failed', { cause });
  }
}

/** True only if there is surely no network. */
const isOffline = (): Promise<boolean> =>
  connectivity.isOnline().then(
    (isOnline) => !isOnline,
    () => false,
  );

/** With these HTTP statuses and no readable reply, the server has not started to process the request. */
const turnsAway = (status: number): boolean => (status >= 400 && status < 500) || status === 503 || status === 511;

function unreadable(httpStatus: number, message: string): Failure {
  return new Failure(turnsAway(httpStatus) ? 'unreachable' : 'cutOff', message, { httpStatus });
}

/** How long every client waits for an answer, in milliseconds. */
export const TIME_LIMIT = 15000;

/** The client for the older protocol generation. The newer one extends it, so every request is sent through here. */
export class ApiV3_4_V4_0 {
  readonly baseUrl: string;
  readonly headers: Readonly<Headers>;
  readonly operations: AnyOperationTable;

  constructor(
    environment: Environment,
    readonly requestService: MemoryRequestService = new StorageRequestService(TIME_LIMIT),
    /** The member's bearer token, read at every request. */
    protected readonly token = () => AuthenticationHolder.authentication?.credentials,
  ) {
    this.baseUrl = environment.BASE_URL;
    this.headers = {
      'Content-Type': ApiContentType.V3_4.contentType,
      'X-auth-Token': environment.X_AUTH_TOKEN,
      deviceType: os.branch === 'ios' ? 'IPHONE' : 'ANDROID',
      platformCode: environment.PLATFORM_CODE,
      userAgent: [
        os.branch,
        `${AppInfo.bundleIdentifier}, ${AppInfo.appVersion}, ${AppInfo.buildVersion}`,
        R.I18n.currentLocale(),
        `${AppInfo.deviceModel}, ${os.version}`,
      ].join('; '),
    };
    this.operations = olderOperations(environment.PLATFORM_CODE);
  }

  getUserAgent(): string {
    return this.headers.userAgent ?? '';
  }

  /**
   * Runs one operation. Without a picture, everything up to the request guard runs synchronously: otherwise two
   * quick taps could both be sent.
   */
  async call(name: OperationName, args: unknown[]): Promise<ApiResponse> {
    const operation = this.operations[name] as ((...args: unknown[]) => ApiRequest | undefined) | undefined;
    const request = operation?.(...args);
    if (!request) throw new Failure('unexpected', 'UNSPECIFIED_ERROR');
    const { method, body, imageURI, contentType = '' } = request;
    if (imageURI !== undefined) {
      const form = await imageForm(body, contentType, imageURI);
      return this.handleFetch(name, request, { method, body: form });
    }
    if (method === 'GET') return this.handleFetch(name, request);
    const options = body === undefined ? { method } : { method, body: JSON.stringify(body) };
    return this.handleFetch(name, request, options);
  }

  async handleFetch(
    name: OperationName,
    { path, contentType, endpointVersion, guarded, requestId }: Omit<ApiRequest, 'method' | 'body'>,
    options?: Options,
  ): Promise<ApiResponse> {
    const abort = new AbortController();
    const outcome: RequestOutcome = {};
    const headers: Headers = { ...this.headers };
    if (contentType) headers['Content-Type'] = contentType;
    // The HTTP client sets this header for forms, because only it knows the boundary between their parts.
    if (options?.body instanceof FormData) delete headers['Content-Type'];
    if (endpointVersion) headers['x-endpoint-version'] = endpointVersion;

    const attempt = guarded ? this.requestService.addRequest(path, options, requestId) : undefined;
    if (attempt) {
      headers['x-request-id'] = attempt.id;
      headers['x-client-trace'] = attempt.traceState;
    }
    const transfer: Transfer = { method: 'GET', ...options, headers, signal: abort.signal };
    this.beforeRequest(this.baseUrl + path, transfer);

    const limit = timeOut(TIME_LIMIT);
    const tooLate = limit.promise.catch((cause: unknown) => {
      throw timedOut(cause);
    });
    try {
      return await Promise.race([this.exchange(name, path, transfer, outcome), tooLate]);
    } catch (error) {
      // This attempt did nothing, but it repeats a request whose answer was lost: the outcome is still unknown.
      const isInDoubt = attempt?.isInDoubt && kindOf(error) === 'unreachable';
      throw isInDoubt ? new Failure('cutOff', nameOfError(error), { cause: error }) : error;
    } finally {
      limit.abort();
      abort.abort();
      // Recorded before the caller continues, so that an immediate retry finds the outcome.
      if (attempt) this.requestService.putResponse(attempt.id, { ...outcome });
    }
  }

  /** Sets the last headers before sending. They differ between the protocol generations. */
  beforeRequest(url: string, transfer: Transfer): void {
    transfer.headers.deviceKey = ConfigLoader.deviceKey;
    transfer.headers['x-request-time'] = new Date().toISOString();
    delete transfer.context;
    apiLog.request(url, transfer);
  }

  /** Login errors come as a code, but the screens choose their message by `status`. */
  checkResponseLogin(body: ApiResponse): ApiResponse {
    const { errorCode } = body;
    if (!errorCode?.includes('ERR-LOGIN')) return body;
    return { ...body, message: body.errorMsg, status: loginErrors[errorCode] ?? body.status };
  }

  private async exchange(
    name: OperationName,
    path: string,
    transfer: Transfer,
    outcome: RequestOutcome,
  ): Promise<ApiResponse> {
    try {
      const response = await this.send(path, transfer);
      const { status } = response;
      noteServerTime(response.headers?.get('date'));
      if (!readableStatuses.includes(status)) {
        outcome.httpStatus = status;
        throw unreadable(status, awayStatuses.includes(status) ? 'SERVICE_TEMPORARILY_UNAVAILABLE' : String(status));
      }
      const text = await onTheWire(response.text(), transfer.signal);
      // Set only after the whole body has arrived: an answer cut off halfway leaves the outcome unknown.
      outcome.httpStatus = status;
      const body = parseReply(name, text, response);
      if (!body) throw unreadable(status, 'error_has_occurred');
      apiLog.response(path, transfer, body);
      outcome.apiStatus = body.status;
      if (body.message === SESSION_EXPIRED) throw new Failure('expired', SESSION_EXPIRED, { reply: body });
      outcome.isUndone = body.status !== 0 && refusal(body).kind !== 'cutOff';
      return this.checkResponseLogin(body);
    } catch (error) {
      apiLog.responseError(path, transfer, error);
      outcome.isUndone = kindOf(error) === 'unreachable' || kindOf(error) === 'expired';
      throw error;
    }
  }

  private async send(path: string, transfer: Transfer): Promise<Response> {
    const wasOffline = isOffline();
    try {
      return await onTheWire(fetch(this.baseUrl + path, transfer), transfer.signal);
    } catch (error) {
      // HTTP clients do not tell whether a request left the phone. Without a network before and after, it did not.
      const isUnsent = (await wasOffline) && (await isOffline());
      throw isUnsent ? new Failure('unreachable', nameOfError(error), { cause: error }) : error;
    }
  }
}

type ClientRest = [requestService?: MemoryRequestService, token?: () => string | undefined];

export class ApiV4_1 extends ApiV3_4_V4_0 {
  readonly apiKey: string;
  override readonly operations: AnyOperationTable;

  constructor(environment: Environment, ...rest: ClientRest) {
    super(environment, ...rest);
    this.apiKey = environment.X_API_KEY;
    const { PLATFORM_CODE } = environment;
    this.operations = { ...olderOperations(PLATFORM_CODE), ...newerOperations(PLATFORM_CODE) };
  }

  override beforeRequest(url: string, transfer: Transfer): void {
    const { headers } = transfer;
    if (headers['Content-Type']?.startsWith(vendorContentType)) {
      headers['Content-Type'] = ApiContentType.V4_1.contentType;
    }
    delete headers['X-auth-Token'];
    headers['x-api-key'] = this.apiKey;
    const credentials = this.token();
    if (credentials && !url.includes('/auth')) headers.Authorization = `Bearer ${credentials}`;
    super.beforeRequest(url, transfer);
  }
}
