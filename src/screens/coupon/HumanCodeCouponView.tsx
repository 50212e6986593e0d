import { CommonActions, useNavigationState } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useRef } from 'react';

import type { StackHandle } from '#/app/gate/ScreenStack';
import { Toast } from '#/core/handles/toast';
import type { Routes } from '#/core/navigation/routes';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

import type { CouponAreaProps } from './CouponArea';
import { GatedCoupons } from './CouponTab';

/** The title of a coupon that has been opened from the list. */
const useOpenedTitle = (key: string) =>
  useNavigationState((state) => {
    const stack = state.routes.find((route) => route.key === key)?.state;
    const page = stack?.index ? (stack.routes[stack.index]?.params as Routes['CouponDetail'] | undefined) : undefined;
    return (page?.item as CouponInfo | undefined)?.coupon.title;
  });

/** A coupon that the member has found by its code, or the discounts for an order. */
export function HumanCodeCouponView({ navigation, route }: StackScreenProps<Routes, 'HumanCodeCouponView'>) {
  const { initialName, initialParams: { item, index, segmentMode: mode } = {}, discounts } = route.params;
  const openedTitle = useOpenedTitle(route.key);
  const stack = useRef<StackHandle>(null);
  const back = () => {
    if ((stack.current?.getState().index ?? 0) > 0) stack.current?.dispatch(CommonActions.goBack());
    else navigation.goBack();
  };
  const initial = (): CouponAreaProps['initial'] => {
    if (discounts) {
      const params = { ...discounts, backToTop: navigation.goBack };
      return { name: 'ShoppingDiscountCouponList', params };
    }
    const params = { item, index, mode, invisibleHeader: true };
    return initialName === 'detail' ? { name: 'CouponDetail', params } : undefined;
  };
  const ownTitle = initialName === 'detail' ? item?.coupon.title : undefined;
  const title = discounts ? (openedTitle ?? R.I18n.t('shopping_discount_list')) : ownTitle;
  return (
    <Page title={title ?? ''} onBack={back}>
      <GatedCoupons
        ref={stack}
        rootNavigation={navigation as never}
        ninjaCallback={(key, values) => Toast.show({ message: R.I18n.t(key, values) })}
        initial={initial()}
        close={navigation.goBack}
      />
    </Page>
  );
}
