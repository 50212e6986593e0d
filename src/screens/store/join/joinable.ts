import type { PlatformStore } from '#/core/api/types/store';
import type { MemberData } from '#/database/records/memberData';
import type { RetailerRecord } from '#/database/records/store';
import { retailerIdOf } from '#/store/selectors/membership';

/** A store or a retailer. A retailer that was found by its name has an empty `id`. */
export type FoundShop = PlatformStore | RetailerRecord;

export const keyOf = (shop: FoundShop): string => shop.id || retailerIdOf(shop) || '';

/** Leaves out the stores of retailers that the member has joined. A store without a retailer stays. */
export function storesToJoin(
  stores: readonly PlatformStore[],
  accounts: readonly { retailer: { id: string } }[] = [],
): PlatformStore[] {
  const joined = new Set(accounts.map(({ retailer }) => retailer.id));
  return stores.filter(({ retailer }) => !retailer || !joined.has(retailer.id));
}

export function retailersToJoin(
  retailers: readonly RetailerRecord[],
  cards: readonly Pick<MemberData, 'retailerId'>[],
): RetailerRecord[] {
  const joined = new Set(cards.map(({ retailerId }) => retailerId).filter(Boolean));
  return retailers.filter(({ retailerId }) => !joined.has(retailerId));
}
