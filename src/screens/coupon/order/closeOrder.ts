import { type NavigationProp, StackActions } from '@react-navigation/native';

import type { Routes } from '#/core/navigation/routes';

/** They show the coupon that the order has used up. */
const details: string[] = ['CouponDetail', 'RewardDetail'];

/**
 * Closes the order for the list beneath it. `navigation` is that of its page, `routeKey` the page's own: once the member
 * has left it, nothing else is closed. `closeHost` is for a stack that was opened for this one coupon.
 */
export function closeOrder(navigation: NavigationProp<Routes>, routeKey: string, closeHost?: () => void): void {
  const { key: target, routes } = navigation.getState();
  const order = routes.findIndex(({ key }) => key === routeKey);
  if (order < 0) return;
  const list = routes.slice(0, order).findLastIndex(({ name }) => !details.includes(name));
  if (list < 0 && closeHost) closeHost();
  else navigation.dispatch({ ...StackActions.pop(routes.length - 1 - Math.max(list, 0)), target });
}
