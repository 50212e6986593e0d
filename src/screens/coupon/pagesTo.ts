import type { RouteRecord } from '#/core/navigation/NavigationService';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import { type CouponStore, isAcceptedAt, titledStore } from './coupons';

/** The pages of the coupon stack, from its first one to this coupon. */
export function pagesTo(item: CouponInfo, favoriteStores: readonly CouponStore[]): RouteRecord[] {
  if (!R.Layout.couponStoreList) return [{ name: 'CouponList' }, { name: 'CouponDetail', params: { item } }];

  const stores = favoriteStores.filter(({ id, accountId }) => accountId === item.accountId && isAcceptedAt(item, id));
  // With several stores, the member chooses one.
  if (stores.length !== 1) return [{ name: 'CouponStoreList' }];
  const storeInfo = titledStore(stores[0]!);
  return [
    { name: 'CouponStoreList' },
    { name: 'CouponList', params: { item: storeInfo } },
    { name: 'CouponDetail', params: { item: { ...item, storeInfo } } },
  ];
}
