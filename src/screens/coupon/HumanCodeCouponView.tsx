import { CommonActions } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useRef } from 'react';

import type { StackHandle } from '#/app/gate/ScreenStack';
import { Toast } from '#/core/handles/toast';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

import { GatedCoupons } from './CouponTab';

/** A coupon that the member has found by its code. */
export function HumanCodeCouponView({ navigation, route }: StackScreenProps<Routes, 'HumanCodeCouponView'>) {
  const { initialName, initialParams: { item, index, segmentMode: mode } = {} } = route.params;
  const stack = useRef<StackHandle>(null);
  const back = () => {
    if ((stack.current?.getState().index ?? 0) > 0) stack.current?.dispatch(CommonActions.goBack());
    else navigation.goBack();
  };
  const params = { item, index, mode, invisibleHeader: true };
  return (
    <Page title={initialName === 'detail' ? (item?.coupon.title ?? '') : ''} onBack={back}>
      <GatedCoupons
        ref={stack}
        rootNavigation={navigation as never}
        ninjaCallback={(key, values) => Toast.show({ message: R.I18n.t(key, values) })}
        initial={initialName === 'detail' ? { name: 'CouponDetail', params } : undefined}
        close={navigation.goBack}
      />
    </Page>
  );
}
