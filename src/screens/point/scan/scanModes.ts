import { confirmed } from '#/action/bookings';
import { storeOfCode } from '#/action/session/codeBookings';
import { createQRTransaction, type QRTransactionOptions } from '#/action/session/qrTransaction';
import { bookCardUseByCode } from '#/action/subscriptions/cardUse';
import { fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import { api } from '#/core/api/api';
import type { FoundAccount } from '#/core/api/types/account';
import type { SubscriptionContract } from '#/core/api/types/shopping';
import type { PlatformStore } from '#/core/api/types/store';
import { eventListener } from '#/core/events/appEvents';
import { Failure } from '#/core/failure';
import { currentRetailerId, firstAccountId } from '#/store/selectors/membership';
import type { StoreAccess } from '#/store/thunk';

import type { ScanMode, ScanParameters } from '../routes';

export interface ScanJob extends StoreAccess {
  parameters: ScanParameters;
}

function requireAccountId({ getState }: StoreAccess): string {
  const id = firstAccountId(getState());
  if (!id) throw new Failure('unexpected', 'ACCOUNT_NOT_FOUND');
  return id;
}

/** Members can only give points to others at the same retailer. */
function requireRetailerId({ getState }: StoreAccess): string {
  const id = currentRetailerId(getState());
  if (!id) throw new Failure('unexpected', 'RETAILER_NOT_FOUND');
  return id;
}

function firstOf([member]: readonly FoundAccount[]): FoundAccount {
  if (!member) throw new Failure('refused', 'tip_friend_search_empty_label');
  return member;
}

/** Books a visit with a store's code. The event holds back new points and notifications until the camera has closed. */
export async function bookVisit(job: ScanJob, qrKey: string, link: QRTransactionOptions): Promise<unknown> {
  const { mode, accountId } = job.parameters;
  requireAccountId(job);
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'scanning' });
  return job.dispatch(createQRTransaction(qrKey, { mode, accountId, ...link }));
}

/** The booking needs the code's store. Fetching it early uses the time in which the member holds the phone still. */
export const prepareVisit = (qrKey: string): unknown => storeOfCode(qrKey).catch(() => undefined);

export async function bookProduct(job: ScanJob, qrKey: string): Promise<unknown> {
  const subscription = job.parameters.subscription as SubscriptionContract;
  requireAccountId(job);
  confirmed(await job.dispatch(bookCardUseByCode(subscription, qrKey)));
  job.dispatch(fetchSubscriptions()).catch(() => undefined);
  return subscription;
}

export const findFriend = async (job: ScanJob, memberNumber: string): Promise<FoundAccount> =>
  firstOf(await api.searchAccountSimple(requireRetailerId(job), memberNumber));

/** The member whose app shows the code. Undefined for the member's own code, which is that of their first card. */
export async function findMember(job: ScanJob, code: string): Promise<FoundAccount | undefined> {
  const retailer = requireRetailerId(job);
  const accountId = (await api.qrCodeRead?.(retailer, code))?.accountId;
  if (!accountId) return firstOf([]);
  if (job.getState().user.accounts?.some(({ account }) => account.id === accountId)) return undefined;
  return firstOf(await api.searchAccountSimple(retailer, '', accountId));
}

export async function findStore(code: string): Promise<PlatformStore> {
  const store = (await api.searchStore?.(code))?.[0];
  if (!store) throw new Failure('refused', 'error_has_occurred');
  return store;
}

/** These modes search at once. The others first wait until the member holds the phone still. */
export const isImmediate = (mode: ScanMode | undefined): boolean => mode === 'SCAN_USER_ID' || mode === 'SEARCH_STORE';

export const earnsPoints = (mode: ScanMode | undefined): boolean =>
  mode !== 'USE_PRODUCT' && mode !== 'FRIEND_ID' && !isImmediate(mode);
