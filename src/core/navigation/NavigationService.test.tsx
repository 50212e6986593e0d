import {
  createNavigatorFactory,
  DrawerRouter,
  NavigationContainer,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
  type DefaultNavigatorOptions,
  type NavigationState,
  type ParamListBase,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react';
import type { ComponentType } from 'react';

import { NavigationService, navigationRef } from './NavigationService';

type NavigatorProps = DefaultNavigatorOptions<
  ParamListBase,
  undefined,
  NavigationState,
  object,
  Record<string, never>,
  unknown
>;

/** A navigator that keeps its state and renders its routes without any design. */
function plain(router: unknown) {
  function Navigator(props: NavigatorProps) {
    const { state, descriptors, NavigationContent } = useNavigationBuilder(
      router as typeof StackRouter,
      props as never,
    );
    return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>;
  }
  return createNavigatorFactory(Navigator)() as unknown as {
    Navigator: ComponentType<{ children: React.ReactNode }>;
    Screen: ComponentType<{ name: string; component: ComponentType }>;
  };
}
const Root = plain(StackRouter);
const Drawer = plain(DrawerRouter);
const Main = plain(StackRouter);
const Tabs = plain(TabRouter);
const Coupons = plain(StackRouter);

const Page = () => null;
const CouponTab = () => (
  <Coupons.Navigator>
    <Coupons.Screen name="CouponStoreList" component={Page} />
    <Coupons.Screen name="CouponList" component={Page} />
    <Coupons.Screen name="CouponDetail" component={Page} />
  </Coupons.Navigator>
);
const TabScreen = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="HOME" component={Page} />
    <Tabs.Screen name="COUPON" component={CouponTab} />
  </Tabs.Navigator>
);
const MainStack = () => (
  <Main.Navigator>
    <Main.Screen name="Main" component={TabScreen} />
    <Main.Screen name="Login" component={Page} />
    <Main.Screen name="Profile" component={Page} />
  </Main.Navigator>
);
const DrawerScreen = () => (
  <Drawer.Navigator>
    <Drawer.Screen name="Home" component={MainStack} />
  </Drawer.Navigator>
);

function mount() {
  render(
    <NavigationContainer
      ref={navigationRef}
      navigationInChildEnabled
      onStateChange={(state) => state && NavigationService.saveNavigationState(state)}
    >
      <Root.Navigator>
        <Root.Screen name="Main" component={DrawerScreen} />
      </Root.Navigator>
    </NavigationContainer>,
  );
}
const chain = () => NavigationService.getArrayCurrentRouteState();
const go = (step: () => void) => act(async () => step());

test('before there is a container, nothing happens and no error is logged', () => {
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
  mount();
  await go(() => NavigationService.switchTab('COUPON'));
  expect(chain()).toEqual(['Main', 'Home', 'Main', 'COUPON', 'CouponStoreList']);
  expect(NavigationService.getCurrentTabState()).toMatchObject({ type: 'tab', index: 1 });

  // Routes that the new ones do not name stay below them.
  const detail = (index: number) => ({ name: 'CouponDetail', params: { item: {} as never, index } }) as const;
  await go(() => NavigationService.push('CouponDetail', detail(1).params));
  await go(() => NavigationService.push('CouponDetail', detail(2).params));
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
  await go(() => NavigationService.navigate('Login'));
  expect(chain()).toEqual(['Main', 'Home', 'Login']);
  await go(() => NavigationService.goBack());
  expect(chain().at(-1)).toBe('CouponStoreList');

  await go(() => NavigationService.toggleDrawer());
  expect(navigationRef.getRootState()?.routes[0]?.state?.history).toContainEqual({
    type: 'drawer',
    status: 'open',
  });
});
