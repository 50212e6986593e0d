import { useNavigationState } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';

import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

import { GatedCoupons } from './CouponTab';

/** The title of the page that was opened from the first one: a coupon or an order of goods. */
const useOpenedTitle = (key: string) =>
  useNavigationState((state) => {
    const stack = state.routes.find((route) => route.key === key)?.state;
    const page = stack?.index ? stack.routes[stack.index] : undefined;
    const { item } = (page?.params ?? {}) as { item?: { title?: string; coupon?: { title: string } } };
    return item?.coupon?.title ?? item?.title;
  });

/** The page of the coupon stack that opens first, with its title. Without one, the stack begins with its lists. */
function firstPage({ initialName, initialParams = {}, discounts }: Routes['HumanCodeCouponView'], close: () => void) {
  if (discounts) {
    const initial = { name: 'ShoppingDiscountCouponList', params: { ...discounts, backToTop: close } } as const;
    return { initial, title: R.I18n.t('shopping_discount_list') };
  }
  if (initialName === 'list') return {};
  const { item, index, segmentMode: mode } = initialParams;
  const initial = { name: 'CouponDetail', params: { item, index, mode, invisibleHeader: true } } as const;
  return { initial, title: item?.coupon.title };
}

/** Coupon screens on a page of their own: a coupon that the member found by its code, or the discounts for an order. */
export function HumanCodeCouponView({ navigation, route }: StackScreenProps<Routes, 'HumanCodeCouponView'>) {
  const openedTitle = useOpenedTitle(route.key);
  const { initial, title = '' } = firstPage(route.params, navigation.goBack);
  return (
    <Page title={openedTitle ?? title} onBack={NavigationService.goBack}>
      <GatedCoupons rootNavigation={navigation} initial={initial} close={navigation.goBack} />
    </Page>
  );
}
