/*
 * Gathers the pictures, colour, icon and texts for one kind of use, so that the banner, the stub
 * and the usage line match.
 */
import { R } from '#/resource/registry';

/** Members show some coupons when they order (`SHOW`), and all others when they pay. */
export function usageLook(displayUsage: string) {
  // Read at each call, so the result follows the resources loaded by then.
  const { Images, Colors, IconName } = R;
  return displayUsage === 'SHOW'
    ? {
        upright: Images.img_coupon_show,
        lying: Images.img_coupon_show_horizontal,
        color: Colors.couponShowBackgroundColor,
        icon: IconName.ic_order,
        label: R.I18n.t('action_redeem_show'),
        when: R.I18n.t('coupon_redeem_order'),
      }
    : {
        upright: Images.img_coupon_payment,
        lying: Images.img_coupon_payment_horizontal,
        color: Colors.couponPaymentBackgroundColor,
        icon: IconName.ic_payment,
        label: R.I18n.t('action_redeem_payment'),
        when: R.I18n.t('coupon_redeem_payment'),
      };
}
