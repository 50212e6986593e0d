/*
 * Collects the delivery address in local state and copies it into the shared choice when the
 * member goes on, which the form allows only for a whole address.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useState } from 'react';

import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { emptyAddress, isWholeAddress } from './address';
import { AddressForm } from './AddressForm';
import { useOrderFlow } from './orderFlow';
import { OrderStep } from './OrderStep';

/** Asks for the address of a delivery. */
export function CouponInputAddressView({ route, navigation }: StackScreenProps<Routes, 'CouponInputAddress'>) {
  const { choice } = useOrderFlow();
  // Lives only as long as this page: after going back and returning, the member starts with an
  // empty address.
  const [address, setAddress] = useState(emptyAddress);
  const goOn = () => {
    // Must come before the navigation, because the confirmation reads the address from the choice
    // when it renders.
    choice.deliveryAddress = address;
    navigation.navigate('CouponAddressConfirm');
  };
  return (
    <OrderStep
      guide={route.params?.label ?? R.I18n.t('coupon_input_address_guide')}
      disabled={!isWholeAddress(address)}
      onForward={goOn}
    >
      <AddressForm address={address} onChange={(change) => setAddress((current) => ({ ...current, ...change }))} />
    </OrderStep>
  );
}
