import { ConfigLoader } from '#/core/config/ConfigLoader';
import { refusal } from '#/core/failure';
import { watchSession } from '#/core/handles/session';
import type { Environment } from '#/resource/environment';

import { ApiV3_4_V4_0, ApiV4_1, TIME_LIMIT } from './client';
import { ApiContentType } from './contentTypes';
import { MemoryRequestService } from './requestGuard';
import type { NewerOperationName, OperationName, Operations } from './types/operations';

/** Operations that some platforms do not offer. Callers must do without them there. */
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
  /** Offers exactly the operations of the environment's protocol generation. */
  init(environment: Environment): void;
  getUserAgent(): string;
}

const clientOf = ({ CONTENT_TYPE }: Environment) =>
  CONTENT_TYPE === ApiContentType.V4_1.contentType ? ApiV4_1 : ApiV3_4_V4_0;

/**
 * The loyalty platform's API for code outside the core. An operation resolves with the reply whatever its `status` is,
 * so callers must check it: only 0 means success. The app itself uses `api`, where a refusal is a failure.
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

/** Ends a session at the server that opened it, even if another member or another server is active by now. */
export async function endSession(environment: Environment, sessionId: string, token?: string): Promise<void> {
  const Client = clientOf(environment);
  const client = new Client(environment, new MemoryRequestService(TIME_LIMIT), () => token);
  const reply = await client.call('signOut', [sessionId]);
  if (reply.status !== 0) throw refusal(reply);
}
