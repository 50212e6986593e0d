/*
 * Chooses the pages of an order by the shipping tag of its coupon. The order of the keys matters,
 * since the first page is the one that opens. Several tags share page names and views, but differ
 * in the labels passed as initial params.
 */
import { getShippingTypeTag } from '#/action/coupons/couponKinds';
import type { Screens } from '#/app/gate/ScreenStack';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import { CouponAddressConfirmView } from './CouponAddressConfirmView';
import { CouponInputAddressView } from './CouponInputAddressView';
import { CouponInputEngraveView } from './CouponInputEngraveView';
import { CouponSelectDeliveryTypeView } from './CouponSelectDeliveryTypeView';
import { CouponSelectStoreView } from './CouponSelectStoreView';
import { CouponStoreConfirmView } from './CouponStoreConfirmView';
import { CouponUsageTypeSelectionView } from './CouponUsageTypeSelectionView';

/** The pages of the order. The first one opens first. */
export function orderSteps({ coupon }: CouponInfo, canBePickedUp: boolean): Screens {
  // Used by the two tagged cases below; the default case opens the same view without a label.
  const address = {
    screen: CouponInputAddressView,
    initialParams: { label: R.I18n.t('coupon_generate_input_label') },
  };
  const confirmation = (inputLabel: string, deliveryLabel: string) => ({
    screen: CouponAddressConfirmView,
    initialParams: { guide: R.I18n.t('delivery_freeshopping_guide'), inputLabel, deliveryLabel, showCouponName: true },
  });
  switch (getShippingTypeTag(coupon)) {
    case 'POINTEXCHANGE':
      // Spreading `false` adds no key. So with pick-up the member first chooses how to get the
      // goods, and without it the flow starts at the address. The store pages stay registered
      // either way.
      return {
        ...(canBePickedUp && { CouponUsageTypeSelect: { screen: CouponUsageTypeSelectionView } }),
        CouponInputAddress: address,
        CouponAddressConfirm: confirmation(R.I18n.t('delivery_product_label'), R.I18n.t('delivery_address_label')),
        CouponStoreSelect: { screen: CouponSelectStoreView },
        CouponStoreConfirm: { screen: CouponStoreConfirmView },
      };
    case 'COUPON_DELIVERY':
      return {
        CouponInputAddress: address,
        CouponAddressConfirm: confirmation(
          R.I18n.t('delivery_freeshopping_title'),
          R.I18n.t('delivery_freeshopping_delivery'),
        ),
      };
    // Any other tag starts with the name to engrave. `canBePickedUp` has no effect here or for
    // 'COUPON_DELIVERY'.
    default:
      return {
        CouponInputEngrave: { screen: CouponInputEngraveView },
        CouponInputAddress: { screen: CouponInputAddressView },
        CouponSelectDeliveryType: { screen: CouponSelectDeliveryTypeView },
        CouponAddressConfirm: { screen: CouponAddressConfirmView },
      };
  }
}
