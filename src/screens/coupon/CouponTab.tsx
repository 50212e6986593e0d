/*
 * Puts the coupon screens behind the login check and offers them as a tab.
 */
import { CheckLoginWrapper, type GatedScreenProps } from '#/app/gate/CheckLoginWrapper';
import type { TabProps } from '#/app/gate/shell';

import { CouponArea } from './CouponArea';

export const GatedCoupons = CheckLoginWrapper(CouponArea, {
  message: 'requireLoginCouponText',
  icon: ['ic_coupon_origin', 'ic_coupon'],
  addRetailerMessage: 'requireRegisterCouponText',
});

export function CouponTab({ screenProps }: { screenProps: TabProps } & Partial<GatedScreenProps>) {
  // No `close` is passed, so the controller has no surrounding page to close.
  return <GatedCoupons rootNavigation={screenProps.rootNavigation} />;
}
