/*
 * Runs `leaveOrder` on a made-up stack and reports the number of pages it pops, or that it called
 * `closeHost` instead.
 */
import type { NavigationProp } from '@react-navigation/native';

import type { Routes } from '#/core/navigation/routes';

import { leaveOrder } from './leaveOrder';

/** How many pages `leaveOrder` closes in a stack of these routes. */
function closed(...names: string[]): number | 'host' {
  const dispatch = jest.fn();
  const closeHost = jest.fn();
  // Without an 'Order' route no key equals 'order', which is how a stack looks once the member has
  // left.
  const routes = names.map((name, index) => ({ name, key: name === 'Order' ? 'order' : `${index}` }));
  const navigation = { getState: () => ({ key: 'stack', routes }), dispatch };
  leaveOrder(navigation as unknown as NavigationProp<Routes>, 'order', closeHost);
  if (closeHost.mock.calls.length > 0) return 'host';
  const action = dispatch.mock.calls[0]?.[0] as { target: string; payload: { count: number } } | undefined;
  if (action) expect(action.target).toBe('stack');
  // No dispatch counts as zero pages.
  return action?.payload.count ?? 0;
}

// In the second case the nearest list is at index 1 of four routes, so 4 - 1 - 1 = 2 pages close.
test.each([
  [1, ['CouponList', 'Order']],
  [2, ['CouponStoreList', 'CouponList', 'CouponDetail', 'Order']],
  ['host' as const, ['CouponDetail', 'Order']],
  // The member has left the order and looks at another coupon.
  [0, ['CouponList', 'CouponDetail']],
])('%s pages close with the order in %j', (count, names) => {
  expect(closed(...names)).toBe(count);
});
