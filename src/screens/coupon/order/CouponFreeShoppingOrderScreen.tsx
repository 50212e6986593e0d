/*
 * Hosts the steps of a goods order in a nested stack and gives them a shared flow object. The
 * steps write their answers into its choice and finally call place with a function that builds the
 * order. While the order is being sent, a cover lies over the steps, and once it is placed, a
 * popup confirms it. Closing the popup leaves the whole order, as does the news that an earlier
 * use of the same coupon was booked.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { settledUses } from '#/action/coupons/redemption';
import { ScreenStack } from '#/app/gate/ScreenStack';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { BusyCover } from '#/uikit/progress/BusyCover';

import { backToCoupons } from '../backToCoupons';
import { CouponsContext } from '../useCoupons';
import { leaveOrder } from './leaveOrder';
import { type OrderFlow, OrderFlowContext } from './orderFlow';
import type { OrderChoice } from './orders';
import { orderSteps } from './orderSteps';
import { OrderTongPopup } from './OrderTongPopup';
import { offersPickUp } from './pickUpStores';
import { usePlaceOrder } from './usePlaceOrder';

type Props = StackScreenProps<Routes, 'CouponFreeShoppingOrder' | 'RewardUsageFreeShoppingOrder'>;

/** The order of goods that a coupon pays for. */
export function CouponFreeShoppingOrderScreen({ navigation, route }: Props) {
  const { coupon, isInRewardFlow = false } = route.params;
  // The reward pages, which open this screen too, have no controller.
  const controller = useContext(CouponsContext)?.controller;
  const canBePickedUp = useAppSelector(({ shopping }) => offersPickUp(shopping.shoppingStoreSettings));
  // New store settings must not change the pages while the member orders.
  const [steps] = useState(() => orderSteps(coupon, canBePickedUp));

  // Built once, so every step writes into the same choice object. Its stable identity also keeps
  // the effect below from subscribing again at each render.
  const [base] = useState(() => ({
    coupon,
    choice: {} as OrderChoice,
    cancel: () => navigation.goBack(),
    // Without a controller, leaveOrder gets undefined instead of a way back to the coupons.
    close: () => leaveOrder(navigation, route.key, controller && (() => backToCoupons(controller.rootNavigation))),
  }));
  // An earlier order without an answer turns out to be placed: the member must not order again.
  useEffect(
    () => settledUses.add((couponId, isBooked) => void (isBooked && couponId === coupon.couponId && base.close())),
    [base, coupon.couponId],
  );
  const { isSending, placed, place } = usePlaceOrder({
    ...base,
    refreshCoupon: controller?.refreshCoupon,
    isInRewardFlow,
  });
  // The context value never changes, so the steps do not render again because of it. They keep the
  // place function of the first render, with the values it captured then.
  const [flow] = useState<OrderFlow>(() => ({ ...base, place }));

  return (
    <View style={styles.flow}>
      <OrderFlowContext value={flow}>
        <ScreenStack screens={steps} options={{ cardStyle: { backgroundColor: R.Colors.background } }} />
      </OrderFlowContext>
      {isSending && <BusyCover label={R.I18n.t('in_processing')} color="white" />}
      <OrderTongPopup visible={placed !== undefined} {...placed} onClosePress={flow.close} />
    </View>
  );
}

const styles = StyleSheet.create({
  flow: { flex: 1 },
});
