/*
 * Checks which name a route gets, first for routes that are passed in and then for the screen in
 * focus, read from a navigation state built by hand.
 */
import { navigationRef } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';

import { MappingRouteNameHelper } from './screenNames';

test.each([
  ['CouponDetail', { item: { title: '', coupon: { title: 'Free tea' } } }, 'Free tea'],
  ['CouponDetail', undefined, 'Coupon Detail'],
  ['WebPage', { topBarTitle: 'Terms' }, 'Terms'],
  ['ImageView', {}, 'Other'],
  ['LaunchURL', { title: 'https://a.example' }, 'LINK > https://a.example'],
  ['RANKING', undefined, 'Other'],
  ['constructor', undefined, 'Other'],
])('%s with %j is %s', (name, params, expected) => {
  expect(MappingRouteNameHelper({ name, params })).toBe(expected);
});

test('without a container the screen in focus has no name', () => {
  expect(MappingRouteNameHelper()).toBe('Other');
});

test.each([
  ['STORES Main', 'tab_stores'],
  ['STORES Detail', 'store_detail'],
  ['CMS Campaigns', 'tab_cms'],
  ['DELIVERY DeliveryPickAddress', 'tab_delivery'],
  ['RANKING RankingMain', undefined],
] as const)('the screen in the tab %s is %s', (path, key) => {
  // Turns a list of names into nested states with one route each, so the last name is the screen
  // in focus. In the RANKING case no name but `Main` is known, and the outer ones must be skipped,
  // or the result would be the stores tab.
  const nested = (names: string[]): object | undefined =>
    names.length === 0 ? undefined : { index: 0, routes: [{ name: names[0], state: nested(names.slice(1)) }] };
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest
    .spyOn(navigationRef, 'getRootState')
    .mockReturnValue(nested(['Main', 'Home', 'Main', ...path.split(' ')]) as never);
  expect(MappingRouteNameHelper()).toBe(key ? R.I18n.t(key) : 'Other');
});
