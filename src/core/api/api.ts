import type { Environment } from '#/resource/environment';

import { refusal } from '../failure';
import { ApiService, type ApiServiceMembers } from './ApiService';
import type { OperationArgs, OperationName, OperationResult } from './types/operations';
import type { Reader } from './types/readers';
import { replies } from './types/replies';
import type { ApiResponse } from './types/response';

export { endSession } from './ApiService';

type Reply = ApiResponse & { [field: string]: unknown };

const readers: { [Name in OperationName]?: Reader<ApiResponse> & { list?: string; isBare?: boolean; sure?: string } } =
  replies;

function resultOf(name: OperationName, reply: Reply): unknown {
  const { list, isBare, sure } = readers[name] ?? {};
  const isBareList = isBare && reply.status === undefined && (reply.data || Object.keys(reply).length === 0);
  if (reply.status !== 0 && !isBareList) throw refusal(reply);
  if (sure && reply[sure] === undefined) throw refusal(reply, 'error_has_occurred');
  return list ? (reply[list] ?? []) : reply;
}

type Api = {
  [Name in keyof ApiServiceMembers as Extract<Name, OperationName>]: Name extends OperationName
    ? (...args: OperationArgs<Name>) => Promise<OperationResult<Name>>
    : never;
};

/**
 * The platform's operations. They resolve with what was asked for, and fail if the platform refuses. Those that some
 * platforms do not offer are called with `?.`, as in `api.getBrands?.(retailerId)`.
 */
export const api = new Proxy({} as Api, {
  get(_target, name: OperationName) {
    const ask = ApiService[name] as ((...args: unknown[]) => Promise<Reply>) | undefined;
    return ask && (async (...args: unknown[]) => resultOf(name, await ask(...args)));
  },
});

/**
 * The operations whose replies say more than yes or no. They resolve with the whole reply, whatever its `status`, and
 * the caller judges it.
 */
export const anyStatus: Pick<
  ApiServiceMembers,
  // A token counts, with or without a status. The status of a refusal says how the member can go on.
  | 'signUpByEmail'
  | 'signInByEmail'
  | 'signInBySocial'
  | 'verifyConnectEmail'
  | 'upgradeToJWTSecurity'
  // 30: the platform does not know the PIN. Any other but 0: no till has used it yet.
  | 'getStatusByPin'
  // A member who has an account already may go on with it.
  | 'createAccountInPlatForm'
  // Some platforms send these without a status.
  | 'getAddressByZipcode'
  | 'getTierThemeInfo'
  // Editions get the replies of these, and judge them.
  | 'checkProcessTierChanges'
  | 'createTransaction'
  | 'sendEventTrack'
> = ApiService;

/** Makes `api` offer exactly the operations of the environment's platform. */
export const initApi = (environment: Environment): void => ApiService.init(environment);

/** How the app names itself and the phone to the platform. */
export const userAgent = (): string => ApiService.getUserAgent();
