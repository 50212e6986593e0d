import { type NavigationProp, StackActions } from '@react-navigation/native';

import type { Routes } from '#/core/navigation/routes';

/** After the order, these pages would offer a coupon that is already used. */
const details: string[] = ['CouponDetail', 'RewardDetail'];

/**
 * Goes back from the order to the list below it. `routeKey` is the key of the order's page: if the member has already
 * left that page, nothing is closed. `closeHost` closes a stack that was opened for this one coupon and has no list.
 */
export function leaveOrder(navigation: NavigationProp<Routes>, routeKey: string, closeHost?: () => void): void {
  const { key: target, routes } = navigation.getState();
  const order = routes.findIndex(({ key }) => key === routeKey);
  if (order < 0) return;
  const list = routes.slice(0, order).findLastIndex(({ name }) => !details.includes(name));
  if (list < 0 && closeHost) closeHost();
  else navigation.dispatch({ ...StackActions.pop(routes.length - 1 - Math.max(list, 0)), target });
}
