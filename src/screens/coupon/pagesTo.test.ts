/*
 * Checks which pages `pagesTo` stacks up for a coupon, given the member's favourite stores. One
 * matching store leads on to its list and the coupon; none or several end at the list of stores.
 */
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import type { CouponStore } from './coupons';
import { pagesTo } from './pagesTo';

/**
 * Account A has two favourites and B one, so a coupon without store ids is ambiguous for A and
 * clear for B.
 */
const favorites = [
  { id: 'S1', accountId: 'A' },
  { id: 'S2', accountId: 'A' },
  { id: 'S3', accountId: 'B' },
] as CouponStore[];
const coupon = (accountId: string, ...storeIds: string[]) =>
  ({ accountId, coupon: { storeInfos: storeIds.map((id) => ({ id })) } }) as unknown as CouponInfo;

test.each([
  ['valid in one favourite store', coupon('A', 'S2', 'S9'), 'CouponStoreList CouponList:S2 CouponDetail:S2'],
  ['valid everywhere, with one favourite store', coupon('B'), 'CouponStoreList CouponList:S3 CouponDetail:S3'],
  ['valid in several favourite stores', coupon('A'), 'CouponStoreList'],
  ['valid in no favourite store', coupon('B', 'S1'), 'CouponStoreList'],
])('where each store has its own list, a coupon %s', (_name, item, expected) => {
  jest.replaceProperty(R.Layout, 'couponStoreList', true);
  const names = pagesTo(item, favorites).map(({ name, params }) => {
    // The item is either a store with its own id or something that holds a `storeInfo`, whose id
    // then takes precedence.
    const shown = (params as { item?: { id?: string; storeInfo?: { id: string } } } | undefined)?.item;
    return shown ? `${name}:${shown.storeInfo?.id ?? shown.id}` : name;
  });
  expect(names.join(' ')).toBe(expected);
});
