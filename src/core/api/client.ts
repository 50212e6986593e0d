import { AppInfo } from '#/core/appInfo';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { apiLog } from '#/core/log/apiLog';
import { timeOut } from '#/core/utils/waiting';
import { os } from '#/platform/os';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';

import { AuthenticationHolder } from './AuthenticationHolder';
import { ApiContentType, vendorContentType } from './contentTypes';
import { imageForm } from './multipart';
import { newerOperations } from './newerOperations';
import { olderOperations } from './olderOperations';
import type { AnyOperationTable, ApiRequest } from './request';
import { type GuardedOptions, type RequestOutcome, StorageRequestService } from './requestGuard';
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

/** These carry a JSON body, refusals too; the caller judges its `status`. Any other status fails the call. */
const readableStatuses = [200, 201, 400, 401, 402, 403, 404, 409, 415, 500];

const noConnection = 'Network request failed';
const aborted = 'Aborted';

const errorKeys = new Map([
  [noConnection, 'error_network_request_failed'],
  [aborted, 'TIMED_OUT'],
  ['502', 'SERVICE_TEMPORARILY_UNAVAILABLE'],
  ['503', 'SERVICE_TEMPORARILY_UNAVAILABLE'],
  ['400', 'BAD_REQUEST'],
  ['401', 'UNAUTHORIZED'],
  ['415', 'UNSUPPORT_MEDIA_TYPE'],
]);

const loginErrors: Record<string, number> = {
  'ERR-LOGIN-001': 94,
  'ERR-LOGIN-002': 94,
  'ERR-LOGIN-003': 92,
  'ERR-LOGIN-004': 90,
  'ERR-LOGIN-005': 91,
  'ERR-LOGIN-006': 93,
  'ERR-LOGIN-007': 93,
};

/** Every HTTP client has its own words for a lost connection, so what failed counts, not what it says. */
async function onTheWire<Result>(work: Promise<Result>, signal: AbortSignal): Promise<Result> {
  try {
    return await work;
  } catch (cause) {
    const stopped = signal.aborted || (cause instanceof Error && cause.name === 'AbortError');
    throw Object.assign(new Error(stopped ? aborted : noConnection), { cause });
  }
}

/** The platform writes what it has not as null or not at all; the app knows only the latter. */
function withoutNull(_name: string, value: unknown): unknown {
  if (value === null) return undefined;
  // A null in a list has left a hole.
  return Array.isArray(value) ? value.filter(() => true) : value;
}

function parseReply(text: string): ApiResponse {
  try {
    const body: unknown = JSON.parse(text, text.includes('null') ? withoutNull : undefined);
    if (typeof body === 'object' && body !== null) return body as ApiResponse;
  } catch {
    // The parser's own message quotes the body, which may hold a credential.
  }
  throw new Error('error_has_occurred');
}

/** The client of the older protocol generation, and the frame that every operation is sent through. */
export class ApiV3_4_V4_0 {
  readonly baseUrl: string;
  readonly headers: Readonly<Headers>;
  readonly timeout = 15000;
  readonly requestService = new StorageRequestService(this.timeout);
  readonly operations: AnyOperationTable;

  constructor(environment: Environment) {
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

  /** Runs one operation. All up to the sending happens at once, so that two quick taps see each other. */
  async call(name: OperationName, args: unknown[]): Promise<ApiResponse> {
    const operation = this.operations[name] as ((...args: unknown[]) => ApiRequest | undefined) | undefined;
    const request = operation?.(...args);
    if (!request) return Promise.reject(undefined);
    const { method, body, imageURI, contentType = '' } = request;
    if (imageURI !== undefined) {
      const form = await imageForm(body, contentType, imageURI);
      return this.handleFetch(request, { method, body: form });
    }
    if (method === 'GET') return this.handleFetch(request);
    const options = body === undefined ? { method } : { method, body: JSON.stringify(body) };
    return this.handleFetch(request, options);
  }

  async handleFetch(
    { path, contentType, endpointVersion, guarded }: Omit<ApiRequest, 'method' | 'body'>,
    options?: Options,
  ): Promise<ApiResponse> {
    const abort = new AbortController();
    const outcome: RequestOutcome = {};
    const headers: Headers = { ...this.headers };
    if (contentType) headers['Content-Type'] = contentType;
    // Only the HTTP client knows the boundary between the parts of a form.
    if (options?.body instanceof FormData) delete headers['Content-Type'];
    if (endpointVersion) headers['x-endpoint-version'] = endpointVersion;

    const attempt = guarded ? this.requestService.addRequest(path, options) : undefined;
    if (attempt) {
      headers['x-request-id'] = attempt.id;
      headers['x-client-trace'] = attempt.traceState;
    }
    const transfer: Transfer = { method: 'GET', ...options, headers, signal: abort.signal };
    this.beforeRequest(this.baseUrl + path, transfer);

    const limit = timeOut(this.timeout);
    try {
      return await Promise.race([this.exchange(path, transfer, outcome), limit.promise]);
    } finally {
      limit.abort();
      abort.abort();
      // Before the caller goes on, so that its immediate retry finds the outcome.
      if (attempt) this.requestService.putResponse(attempt.id, { ...outcome });
    }
  }

  /** The generation's last word on a request. */
  beforeRequest(url: string, transfer: Transfer): void {
    transfer.headers.deviceKey = ConfigLoader.deviceKey;
    transfer.headers['x-request-time'] = new Date().toISOString();
    delete transfer.context;
    apiLog.request(url, transfer);
  }

  formatError(error: unknown): unknown {
    const key = error instanceof Error ? errorKeys.get(error.message) : undefined;
    return key === undefined ? error : new Error(key);
  }

  /** Login errors come as a code; the screens choose their prompt by status. */
  checkResponseLogin(body: ApiResponse): ApiResponse {
    const { errorCode } = body;
    if (typeof errorCode !== 'string' || !errorCode.includes('ERR-LOGIN')) return body;
    return { ...body, message: body.errorMsg, status: loginErrors[errorCode] ?? body.status };
  }

  private async exchange(path: string, transfer: Transfer, outcome: RequestOutcome): Promise<ApiResponse> {
    try {
      const response = await onTheWire(fetch(this.baseUrl + path, transfer), transfer.signal);
      if (!readableStatuses.includes(response.status)) {
        outcome.httpStatus = response.status;
        throw new Error(String(response.status));
      }
      const text = await onTheWire(response.text(), transfer.signal);
      // Only now: an answer cut off in the middle leaves the outcome unknown.
      outcome.httpStatus = response.status;
      const body = parseReply(text);
      apiLog.response(path, transfer, body);
      outcome.apiStatus = body.status;
      if (body.message === 'UNKNOWN_SESSION') throw new Error(body.message);
      return this.checkResponseLogin(body);
    } catch (error) {
      apiLog.responseError(path, transfer, error);
      throw this.formatError(error);
    }
  }
}

export class ApiV4_1 extends ApiV3_4_V4_0 {
  readonly apiKey: string;
  override readonly operations: AnyOperationTable;

  constructor(environment: Environment) {
    super(environment);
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
    const credentials = AuthenticationHolder.authentication?.credentials;
    if (credentials && !url.includes('/auth')) headers.Authorization = `Bearer ${credentials}`;
    super.beforeRequest(url, transfer);
  }
}
