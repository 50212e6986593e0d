import { StackActions } from '@react-navigation/native';

import type { MainNavigation } from '#/app/gate/shell';

/** Closes all pages over the one with the member's coupons, which is a tab or `CouponScreen`. */
export function backToCoupons(navigation: Pick<MainNavigation, 'dispatch' | 'getState'>): void {
  const { key, routes } = navigation.getState();
  const isPage = routes.some(({ name }) => name === 'CouponScreen');
  const action = isPage ? StackActions.popTo('CouponScreen') : StackActions.popToTop();
  navigation.dispatch({ ...action, target: key });
}
