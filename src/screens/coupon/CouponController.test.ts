import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import { refetchCoupons, wantedUse } from '#/action/coupons/redemption';
import { Database } from '#/database/Database';
import { R } from '#/resource/registry';
import { store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';

import { CouponController } from './CouponController';
import { SegmentMode } from './coupons';

freshPlatform('hanako');

/** Uses a coupon. The member closes the popup before the answer. */
async function use() {
  await store.dispatch(refetchCoupons());
  const item = mapToCouponInfos(Database.getCoupons()).find(({ couponId }) => couponId === 'coupon-welcome')!;
  const controller = new CouponController(store, { rootNavigation: {} as never });
  controller.change({ popup: { item, showsCode: false } });
  const answer = controller.confirmPopup(wantedUse(item));
  controller.closePopup();
  expect(await answer).toMatchObject({ kind: 'used' });
  return controller.view;
}

test('the record of a use is there with the answer, while the lists are still on their way', async () => {
  const lastUsed = { couponId: 'coupon-welcome', expired: false };
  expect(await use()).toMatchObject({ lastUsed, segmentMode: SegmentMode.HISTORY, isBehind: true });
});

test('in an edition without a history, the segment stays after a use', async () => {
  R.Layout.grusvelCoupon = true;
  expect(await use()).toMatchObject({ segmentMode: SegmentMode.ALL });
});
