import { ConfigLoader } from '#/core/config/ConfigLoader';
import { watchSession } from '#/core/handles/session';
import type { Environment } from '#/resource/environment';

import { ApiV3_4_V4_0, ApiV4_1, TIME_LIMIT } from './client';
import { ApiContentType } from './contentTypes';
import { MemoryRequestService } from './requestGuard';
import type { NewerOperationName, OperationName, Operations } from './types/operations';
import type { ApiResponse } from './types/response';

/** Operations that callers go without where the platform does not offer them. */
type OptionalOperationName = Extract<
  NewerOperationName,
  | 'getTierGroup'
  | 'getBrands'
  | 'getGenres'
  | 'getStoresByGenre'
  | 'getCouponCategories'
  | 'getChargeInfo'
  | 'getTopRanking'
  | 'getScheduleRanking'
  | 'getDetailRanking'
  | 'geoLocationSearch'
  | 'shoppingDeliveryAreaSearch'
  | 'searchShippingAddress'
  | 'deleteShippingAddress'
  | 'clearCart'
  | 'qrCode'
  | 'qrCodeRead'
  | 'searchStore'
  | 'sendPushNotificationSetting'
  | 'upgradeToJWTSecurity'
>;

interface Service {
  /** Makes the service offer exactly what the environment's protocol generation has. */
  init(environment: Environment): void;
  getUserAgent(): string;
}

const clientOf = ({ CONTENT_TYPE }: Environment) =>
  CONTENT_TYPE === ApiContentType.V4_1.contentType ? ApiV4_1 : ApiV3_4_V4_0;

/**
 * The loyalty platform. An operation resolves with the reply whatever its `status`: 0 is success and the
 * caller judges. Ask for an optional one by its name first: `ApiService.getBrands?.(retailerId)`.
 */
export type ApiServiceMembers = Service &
  Operations<Exclude<OperationName, OptionalOperationName>> &
  Partial<Operations<OptionalOperationName>>;

const members: Record<string, unknown> = {
  init(environment: Environment): void {
    const Client = clientOf(environment);
    const client = new Client(ConfigLoader.activeEnv() ?? environment);
    for (const name of Object.keys(members)) if (name !== 'init') delete members[name];
    members.getUserAgent = () => client.getUserAgent();
    for (const name of Object.keys(client.operations) as OperationName[]) {
      members[name] = (...args: unknown[]) => watchSession(client.call(name, args));
    }
  },
};

export const ApiService = members as unknown as ApiServiceMembers;

/** Ends one session at the server that opened it, whoever is signed in by now and wherever. */
export function endSession(environment: Environment, sessionId: string, token?: string): Promise<ApiResponse> {
  const Client = clientOf(environment);
  return new Client(environment, new MemoryRequestService(TIME_LIMIT), () => token).call('signOut', [sessionId]);
}
