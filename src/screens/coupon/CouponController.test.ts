/*
 * Sends a use through `confirmPopup` and checks the view that the controller holds when the answer
 * arrives. `use` fetches the coupons, opens the popup of one, and closes or replaces that popup
 * while the request is pending. The tests then look at the record, the segment and the popup.
 */
import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import { refetchCoupons, wantedUse } from '#/action/coupons/redemption';
import { Database } from '#/database/Database';
import { R } from '#/resource/registry';
import { store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';

import { CouponController } from './CouponController';
import { SegmentMode } from './coupons';

freshPlatform('hanako');

/** Uses a coupon. Before the answer, the member closes the popup, or opens that of another coupon. */
async function use(nextId?: string) {
  await store.dispatch(refetchCoupons());
  const coupons = mapToCouponInfos(Database.getCoupons());
  const item = coupons.find(({ couponId }) => couponId === 'coupon-welcome')!;
  const next = coupons.find(({ couponId }) => couponId === nextId);
  const controller = new CouponController(store, { rootNavigation: {} as never });
  controller.change({ popup: { item, showsCode: false } });
  // Not awaited yet: the popup has to change between the request and its answer.
  const answer = controller.confirmPopup(wantedUse(item));
  // Without a `nextId`, `next` is undefined and this closes the popup.
  controller.change({ popup: next && { item: next, showsCode: false } });
  expect(await answer).toMatchObject({ kind: 'used' });
  return controller.view;
}

test('the record of a use is there with the answer, while the lists are still on their way', async () => {
  const lastUsed = { couponId: 'coupon-welcome', expired: false };
  // `catchUp` sets `isBehind` before it fetches, and `redeem` does not wait for it.
  expect(await use()).toMatchObject({ lastUsed, segmentMode: SegmentMode.HISTORY, isBehind: true });
});

test("another coupon's popup stays open", async () => {
  expect(await use('coupon-pair')).toMatchObject({ popup: { item: { couponId: 'coupon-pair' } } });
});

test('in an edition without a history, the segment stays after a use', async () => {
  R.Layout.grusvelCoupon = true;
  // `showHistory` keeps the current segment when there is no history, here the initial `ALL`.
  expect(await use()).toMatchObject({ segmentMode: SegmentMode.ALL });
});
