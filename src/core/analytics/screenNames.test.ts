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
