/*
 * Shows the chosen goods, their price in points and the delivery address, and places a delivery
 * order on confirmation. It reads the choice that the earlier steps wrote into the shared order
 * flow and changes nothing in it. The route may replace the texts.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { AddressPanel } from '#/uikit/layout/AddressPanel';

import { useOrderFlow, useWayForNotifications } from './orderFlow';
import { OrderPanel, PricePanel } from './OrderPanel';
import { deliveryOrder } from './orders';
import { OrderStep, StepLabel } from './OrderStep';

/** Shows the goods and the address before the member orders. */
export function CouponAddressConfirmView({ route }: StackScreenProps<Routes, 'CouponAddressConfirm'>) {
  const { coupon, choice, place } = useOrderFlow();
  useWayForNotifications();
  // The route may come without params, and each default applies only to a value that is undefined.
  const {
    guide = R.I18n.t('delivery_tong_guide'),
    inputLabel = R.I18n.t('delivery_tong_label'),
    deliveryLabel = R.I18n.t('delivery_address_label'),
    showCouponName = false,
  } = route.params ?? {};
  // Stands in for the member's input when that is missing or empty, or when the route asks for the
  // coupon name.
  const { title } = coupon.coupon;
  return (
    <OrderStep isFinal guide={guide} forwardTitle={R.I18n.t('btn_decide')} onForward={() => place(deliveryOrder)}>
      <OrderPanel label={inputLabel} text={showCouponName ? title : choice.input || title} />
      <PricePanel />
      {choice.deliveryAddress && (
        <View>
          <StepLabel text={deliveryLabel} />
          <AddressPanel
            address={choice.deliveryAddress}
            style={{ borderColor: R.Colors.freeShoppingOrderPanelBorder }}
          />
        </View>
      )}
    </OrderStep>
  );
}
