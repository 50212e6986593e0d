/*
 * Shows the coupon title, the price in points and the chosen store, and places a pick-up order on
 * confirmation.
 */
import { R } from '#/resource/registry';

import { useOrderFlow, useWayForNotifications } from './orderFlow';
import { OrderPanel, PricePanel } from './OrderPanel';
import { pickUpOrder } from './orders';
import { OrderStep } from './OrderStep';

/** Shows the goods and the store before the member orders. */
export function CouponStoreConfirmView() {
  // The store is optional in the choice, so its name below is read with a guard and may be
  // undefined.
  const { coupon, choice, place } = useOrderFlow();
  useWayForNotifications();
  return (
    <OrderStep
      isFinal
      guide={R.I18n.t('delivery_freeshopping_guide')}
      forwardTitle={R.I18n.t('btn_decide')}
      onForward={() => place(pickUpOrder)}
    >
      <OrderPanel label={R.I18n.t('delivery_product_label')} text={coupon.coupon.title} />
      <PricePanel />
      <OrderPanel label={R.I18n.t('coupon_store_name_title')} text={choice.store?.namePublic} />
    </OrderStep>
  );
}
