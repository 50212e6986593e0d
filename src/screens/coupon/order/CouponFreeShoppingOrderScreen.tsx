import type { StackScreenProps } from '@react-navigation/stack';
import { useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { settledUses } from '#/action/coupons/redemption';
import { ScreenStack } from '#/app/gate/ScreenStack';
import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { NinjaView, type NinjaViewHandle } from '#/uikit/popups/NinjaView';
import { BusyCover } from '#/uikit/progress/BusyCover';

import { CouponsContext } from '../coupons';
import { closeOrder } from './closeOrder';
import { type OrderFlow, OrderFlowContext } from './orderFlow';
import type { OrderChoice } from './orders';
import { orderSteps } from './orderSteps';
import { OrderTongPopup } from './OrderTongPopup';
import { offersPickUp } from './pickUpStores';
import { usePlaceOrder } from './usePlaceOrder';

type Props = StackScreenProps<Routes, 'CouponFreeShoppingOrder' | 'RewardUsageFreeShoppingOrder'>;

/** The order of goods that a coupon pays for. The bar above it has the title. */
export function CouponFreeShoppingOrderScreen({ navigation, route }: Props) {
  const { coupon, isInRewardFlow = false } = route.params;
  const coupons = useContext(CouponsContext);
  const canBePickedUp = useAppSelector(({ shopping }) => offersPickUp(shopping.shoppingStoreSettings));
  const alert = useRef<NinjaViewHandle>(null);
  // The pages stay as they are once the member has begun.
  const [steps] = useState(() => orderSteps(coupon, canBePickedUp));

  const [base] = useState(() => ({
    coupon,
    choice: {} as OrderChoice,
    toastError: (text: string) => (alert.current ? alert.current.summon(true, text) : Toast.show({ message: text })),
    cancel: () => navigation.goBack(),
    close: () => closeOrder(navigation, route.key, coupons && (() => coupons.rootNavigation.popToTop())),
  }));
  // An order whose answer was lost has come to light: from here it would be made once more.
  useEffect(
    () => settledUses.add((couponIds) => void (couponIds.includes(coupon.couponId) && base.close())),
    [base, coupon.couponId],
  );
  const { isSending, placed, place } = usePlaceOrder({
    ...base,
    refreshCoupon: coupons?.refreshCoupon,
    isInRewardFlow,
  });
  const [flow] = useState<OrderFlow>(() => ({ ...base, place }));

  return (
    <View style={styles.flow}>
      <OrderFlowContext value={flow}>
        <ScreenStack screens={steps} options={{ cardStyle: { backgroundColor: R.Colors.background } }} />
      </OrderFlowContext>
      {isSending && <BusyCover label={R.I18n.t('in_processing')} color="white" />}
      <NinjaView ref={alert} backgroundColor={R.Colors.bottomAlert} />
      <OrderTongPopup visible={placed !== undefined} {...placed} onClosePress={flow.close} />
    </View>
  );
}

const styles = StyleSheet.create({
  flow: { flex: 1 },
});
