/*
 * Shows the engraving stored by the step before and leads on to the address.
 */
import type { StackScreenProps } from '@react-navigation/stack';

import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { useOrderFlow } from './orderFlow';
import { OrderPanel } from './OrderPanel';
import { OrderStep } from './OrderStep';

/** Shows the name to engrave again. */
export function CouponSelectDeliveryTypeView({ navigation }: StackScreenProps<Routes, 'CouponSelectDeliveryType'>) {
  // The choice is a plain object, not state. The name appears because it was written before this
  // page rendered.
  const { choice } = useOrderFlow();
  return (
    <OrderStep onForward={() => navigation.navigate('CouponInputAddress')}>
      <OrderPanel label={R.I18n.t('coupon_tong_name_title')} text={choice.input} />
    </OrderStep>
  );
}
