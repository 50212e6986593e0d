/*
 * Checks which coupons the discount filter lets through and in which order, comparing only their
 * ids. One fixed set of entries runs through three filters.
 */
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import { freshPlatform } from '#tests/unit/platform';

import { discountCoupons } from './discountCoupons';

freshPlatform();

const entry = (id: string, displayUsage: string, redeemRequirementsSatisfied = true): CouponClaimEntry => ({
  accountId: 'a',
  coupon: { id, displayUsage, redeemStrategy: 'SHOPPING_DISCOUNT' },
  claimable: { claimId: id, redeemRequirementsSatisfied },
});
/**
 * The last entry has unmet redeem requirements, so no expected list names it, not even the one for
 * a filter without a usage.
 */
const entries = [
  entry('taken', 'TAKE_OUT'),
  entry('take-out', 'TAKE_OUT'),
  entry('delivery', 'DELIVERY'),
  entry('code', 'CODE_ONLY'),
  entry('too early', 'TAKE_OUT', false),
];

test.each([
  ['a take-out', { displayUsage: 'TAKE_OUT', couponIds: ['taken'], unlockedIds: [] }, ['take-out']],
  ['one with a typed code', { displayUsage: 'TAKE_OUT', unlockedIds: ['code'] }, ['taken', 'take-out', 'code']],
  ['any order', { unlockedIds: [] }, ['taken', 'take-out', 'delivery', 'code']],
])('the coupons for %s', (_case, filter, ids) => {
  expect(discountCoupons(entries, filter).map(({ couponId }) => couponId)).toEqual(ids);
});
