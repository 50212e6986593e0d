/*
 * The navigation service is run against a real container with small navigators nested like the
 * app's: stack, drawer, stack, tabs and a coupon stack. The tests share the service's container
 * reference and saved state, so the one without a container has to come first.
 */
import { DrawerRouter, StackRouter, TabRouter } from '@react-navigation/native';
import { act } from '@testing-library/react';

import { plainNavigator, renderNavigation } from '#tests/unit/navigators';

import { NavigationService, navigationRef } from './NavigationService';

const Page = () => null;
const Coupons = plainNavigator(StackRouter, { CouponStoreList: Page, CouponList: Page, CouponDetail: Page });
const Tabs = plainNavigator(TabRouter, { HOME: Page, COUPON: Coupons });
const App = plainNavigator(StackRouter, {
  Main: plainNavigator(DrawerRouter, {
    Home: plainNavigator(StackRouter, { Main: Tabs, Login: Page, Profile: Page }),
  }),
});

/**
 * Reads the state saved in the service, not the container's own. "Main" appears twice in it, once
 * as the outermost route and once as the one that holds the tabs.
 */
const chain = () => NavigationService.getArrayCurrentRouteState();
const go = (step: () => void) => act(async () => step());

test('before there is a container, nothing happens and no error is logged', () => {
  // React Navigation logs an error if an action is dispatched without a container, so silence
  // shows that each step was held back.
  const complaint = jest.spyOn(console, 'error');
  NavigationService.navigate('Login');
  NavigationService.switchTab('COUPON');
  NavigationService.reset([]);
  NavigationService.toggleDrawer();
  NavigationService.goBack();
  expect(complaint).not.toHaveBeenCalled();
  expect(chain()).toEqual([]);
  expect(NavigationService.getCurrentTabState()).toBeUndefined();
});

test('moves through all levels of the app', async () => {
  renderNavigation(App);
  await go(() => NavigationService.switchTab('COUPON'));
  expect(chain()).toEqual(['Main', 'Home', 'Main', 'COUPON', 'CouponStoreList']);
  expect(NavigationService.getCurrentTabState()).toMatchObject({ type: 'tab', index: 1 });

  // Routes that the new ones do not name stay below them.
  const detail = (index: number) => ({ name: 'CouponDetail', params: { item: {} as never, index } }) as const;
  await go(() => NavigationService.push('CouponDetail', detail(1).params));
  await go(() => NavigationService.push('CouponDetail', detail(2).params));
  // The stack holds CouponStoreList and two CouponDetail screens. Both details go because the new
  // routes include that name, CouponStoreList stays, and the two new routes follow it, which gives
  // three routes with index 2 in focus.
  await go(() => NavigationService.reset([{ name: 'CouponList' }, detail(3)]));
  const coupons = NavigationService.getCurrentTabState()?.routes[1]?.state;
  expect(coupons?.routes).toMatchObject([{ name: 'CouponStoreList' }, { name: 'CouponList' }, detail(3)]);
  expect(coupons?.index).toBe(2);

  await go(() => NavigationService.goBack());
  expect(chain().at(-1)).toBe('CouponList');
  await go(() => NavigationService.popToTop());
  expect(chain().at(-1)).toBe('CouponStoreList');

  // Pages above the tabs. The last step returns to "Login" and opens no second one.
  await go(() => NavigationService.navigate('Login'));
  await go(() => NavigationService.navigate('Profile'));
  // Profile is removed on the way back to the open Login. With a second Login on top, the next
  // step back would end on Profile instead of the tabs.
  await go(() => NavigationService.navigate('Login'));
  expect(chain()).toEqual(['Main', 'Home', 'Login']);
  await go(() => NavigationService.goBack());
  expect(chain().at(-1)).toBe('CouponStoreList');

  // The drawer lies below the root stack, so the service has to search the nested states before it
  // toggles. An open drawer shows up as an entry in that navigator's history.
  await go(() => NavigationService.toggleDrawer());
  expect(navigationRef.getRootState()?.routes[0]?.state?.history).toContainEqual({
    type: 'drawer',
    status: 'open',
  });
});
