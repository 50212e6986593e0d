import { useNavigationState } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';

import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

import type { CouponAreaProps } from './CouponArea';
import { GatedCoupons } from './CouponTab';

/** The title of the page that was opened from the first one: a coupon or an order of goods. */
const useOpenedTitle = (key: string) =>
  useNavigationState((state) => {
    const stack = state.routes.find((route) => route.key === key)?.state;
    const page = stack?.index ? stack.routes[stack.index] : undefined;
    const { item } = (page?.params ?? {}) as { item?: { title?: string; coupon?: { title: string } } };
    return item?.coupon?.title ?? item?.title;
  });

/** A coupon that the member found by its code, or the discounts for an order. */
export function HumanCodeCouponView({ navigation, route }: StackScreenProps<Routes, 'HumanCodeCouponView'>) {
  const { initialName, initialParams: { item, index, segmentMode: mode } = {}, discounts } = route.params;
  const openedTitle = useOpenedTitle(route.key);
  const initial = (): CouponAreaProps['initial'] => {
    if (discounts) {
      const params = { ...discounts, backToTop: navigation.goBack };
      return { name: 'ShoppingDiscountCouponList', params };
    }
    const params = { item, index, mode, invisibleHeader: true };
    return initialName === 'detail' ? { name: 'CouponDetail', params } : undefined;
  };
  const couponTitle = initialName === 'detail' ? item?.coupon.title : undefined;
  const ownTitle = discounts ? R.I18n.t('shopping_discount_list') : couponTitle;
  return (
    <Page title={openedTitle ?? ownTitle ?? ''} onBack={NavigationService.goBack}>
      <GatedCoupons rootNavigation={navigation as never} initial={initial()} close={navigation.goBack} />
    </Page>
  );
}
