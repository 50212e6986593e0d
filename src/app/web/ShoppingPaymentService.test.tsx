/*
 * Follows an order out to a payment page and back, against a small tree of real routers with empty
 * pages. A test opens an ordering page, which hands its navigation object to the service through
 * handleRequest. Then comeBack passes in a link as the provider would, waits for the navigation
 * and returns the focused route names. The service keeps its state in a module variable and in the
 * key-value store, so it is cleared after each test.
 */
import {
  DrawerRouter,
  type NavigationProp,
  type ParamListBase,
  StackRouter,
  TabRouter,
  useNavigation,
} from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import { NavigationService, navigationRef } from '#/core/navigation/NavigationService';
import { parseUrl } from '#/core/utils/links';
import { keyValueStore } from '#/platform/keyValueStore';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { store } from '#/store/store';
import { T } from '#/template/registry';
import { plainNavigator, renderNavigation } from '#tests/unit/navigators';

import { ShoppingPaymentService } from './ShoppingPaymentService';

/**
 * Jest lifts the mock below above the imports and lets its factory use only outside names that
 * start with "mock". The arrow function reads this one at the call, when it has been set.
 */
const mockLaunch = jest.fn();
jest.mock('#/core/communication', () => ({ Communication: { launchURL: (url: string) => mockLaunch(url) } }));

const Page = () => null;
/**
 * Set whenever an ordering page renders, so a test must navigate to one before it calls
 * handleRequest.
 */
let orderingPage: NavigationProp<ParamListBase>;
function OrderingPage() {
  orderingPage = useNavigation();
  return null;
}
/**
 * "Main" names both the outermost route and the one that holds the tabs. The service collects
 * names outwards and stops at the first "Main", so from a tab it stores the inner one, and from
 * OnlineShoppingScreen the outer one.
 */
const App = plainNavigator(StackRouter, {
  Main: plainNavigator(DrawerRouter, {
    Home: plainNavigator(StackRouter, {
      Main: plainNavigator(TabRouter, {
        STORES: plainNavigator(StackRouter, { Main: Page, Detail: Page }),
        DELIVERY: plainNavigator(StackRouter, { DeliveryHome: Page, DeliveryWebPage: OrderingPage }),
      }),
      OnlineShoppingScreen: OrderingPage,
    }),
  }),
});

/**
 * The service replaces the "/products" at the end to build the address of the finished order.
 */
const shop = 'https://members.pelorin.example/shop/products';
const paymentPage = 'https://pay.wallet-one.example/start?token=abc';
/**
 * Retailer first, then account: the order in which handleDeeplink takes them.
 */
const member = ['retailer', 'account'] as const;

const openApp = () => renderNavigation(App);
/**
 * Must outlast the 100 ms that the service waits before it pops a cancelled order's page.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 150)));
const comeBack = async (link: string) => {
  // True only says that the link was accepted. The navigation follows asynchronously, hence the
  // wait after it.
  act(() => expect(ShoppingPaymentService.handleDeeplink(parseUrl(link), ...member)).toBe(true));
  await settle();
  return NavigationService.getArrayCurrentRouteState().join(' ');
};

beforeEach(() => {
  const environment = { name: 'test', BASE_URL: shop, CUSTOMER_URL: shop, ONLINE_SHOP_URL: shop } as Environment;
  ConfigLoader.load({ envs: [environment], active: 'test' }, false);
  // These are patterns, so the dot is escaped.
  R.Constants.shoppingPaymentHosts = ['wallet-one\\.example'];
  mockLaunch.mockClear();
});
// Returns the promise, so Jest waits until the stored copy is cleared too. A place left over would
// win over the one derived from the next test's link.
afterEach(() => ShoppingPaymentService.setState(undefined));

it.each<[string, () => void, object]>([
  [
    'Main Home Main DELIVERY DeliveryWebPage',
    () => {
      NavigationService.switchTab('DELIVERY');
      NavigationService.navigate('DeliveryWebPage');
    },
    { routes: ['Main', 'DELIVERY', 'DeliveryWebPage'], tab: 'DELIVERY' },
  ],
  [
    'Main Home OnlineShoppingScreen',
    () => NavigationService.navigate('OnlineShoppingScreen'),
    { routes: ['Main', 'Home', 'OnlineShoppingScreen'] },
  ],
])('pays outside and comes back to the order at %s', async (place, openPage, saved) => {
  openApp();
  act(openPage);
  // The payment host appears only in the path here. The service matches the host name alone, so
  // the page may load this address.
  expect(ShoppingPaymentService.handleRequest(`${shop}/wallet-one.example`, orderingPage)).toBe(true);
  expect(ShoppingPaymentService.handleRequest(paymentPage, orderingPage)).toBe(false);
  // The page is launched only after the place has been stored, so the store can be read once this
  // passes.
  await waitFor(() => expect(mockLaunch.mock.calls).toEqual([[paymentPage]]));
  expect(JSON.parse((await keyValueStore.getItem('shoppingPaymentState')) ?? '')).toEqual({
    url: paymentPage,
    ...saved,
  });

  // Moves away from the ordering page, so that the link has to bring the member back to it.
  act(() => NavigationService.switchTab('STORES'));
  // The order number decodes to "7&a=1". It must be encoded again in the page's address, or "a=1"
  // would become a parameter of its own.
  expect(await comeBack('pelorin://payment/success?orderId=7%26a%3D1')).toBe(place);
  expect(navigationRef.getCurrentRoute()?.params).toEqual({
    url: 'https://members.pelorin.example/shop/default2/finished?order_id=7%26a%3D1',
    cookies: { 'X-ARG-accountId': 'account', 'X-ARG-retailerId': 'retailer' },
    canHideTopView: true,
    needPaddingTop: !('tab' in saved),
  });
  expect(await keyValueStore.getItem('shoppingPaymentState')).toBe('');
});

it.each([
  ['of another card than the selected one', 'second', { 'X-ARG-accountId': 'second', 'X-ARG-retailerId': 'hanare' }],
  [
    'without the account of a member who has signed out',
    'theirs',
    { 'X-ARG-accountId': 'account', 'X-ARG-retailerId': 'retailer' },
  ],
])('comes back to the order %s', async (_case, accountId, cookies) => {
  // The first case finds its account here and takes the retailer from the same entry. "theirs" is
  // not in the list, so the pair that comeBack passes in is used.
  const accounts = [{ account: { id: 'second' }, retailer: { id: 'hanare' } }];
  store.dispatch({ type: 'LOGGED_IN', data: { accounts } } as never);
  openApp();
  act(() => NavigationService.navigate('OnlineShoppingScreen'));
  // No wait is needed before the link: the service sets its variable at once and writes to storage
  // afterwards.
  ShoppingPaymentService.handleRequest(paymentPage, orderingPage, accountId);
  await comeBack('pelorin://payment/success?orderId=7');
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ cookies });
});

it('leaves the order when nothing was paid', async () => {
  openApp();
  act(() => {
    NavigationService.switchTab('DELIVERY');
    NavigationService.navigate('DeliveryWebPage');
  });
  ShoppingPaymentService.handleRequest(paymentPage, orderingPage);
  // Any path but "/success" drops the last stored route, which leaves Main and DELIVERY. The
  // delayed pop then brings that tab back to its first page.
  expect(await comeBack('pelorin://payment/cancelled?orderId=7')).toBe('Main Home Main DELIVERY DeliveryHome');
});

// The first address already has a query, so the order number is added with "&". The second is not
// an own site and gives way to the shop's finished page.
it.each([
  [`${shop}/done?x=1`, `${shop}/done?x=1&order_id=7`],
  ['https://elsewhere.example/done', 'https://members.pelorin.example/shop/default2/finished?order_id=7'],
])('opens the finished order on own sites only: %s', async (orderUrl, opened) => {
  openApp();
  await comeBack(`pelorin://payment/success?orderId=7&orderUrl=${encodeURIComponent(orderUrl)}`);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ url: opened });
});

it('takes no link without an order or a member', () => {
  const take = (link: string, account: string) =>
    ShoppingPaymentService.handleDeeplink(parseUrl(link), 'retailer', account);
  // The first link lacks an order and the second call an account. Both are refused before any
  // navigation, so the app need not be rendered.
  expect([take('pelorin://payment/success', 'a'), take('pelorin://payment?orderId=1', '')]).toEqual([false, false]);
});

// Nothing is stored here, so the tab comes from the link's query and the tabs of the edition.
// Delivery without a DELIVERY tab gives undefined, and so does take-out with only HOME, as nothing
// there offers it.
it.each([
  ['shippingType=delivery', { DELIVERY: 1, TAKEOUT: 2 }, 'DELIVERY'],
  ['shoppingType=take_out', { DELIVERY: 1, TAKEOUT: 2 }, 'TAKEOUT'],
  ['shoppingType=TAKE_OUT', { POINT: 0, HOME: 1 }, 'POINT'],
  ['shoppingType=TAKE_OUT', { HOME: 0 }, undefined],
  ['shippingType=delivery', { HOME: 0 }, undefined],
])('begins a cold start after %s with the tab of such orders', async (query, tabs, tab) => {
  // Neither value is reset after a test, so each case sets its own. The second one lets POINT
  // stand in when there is no TAKEOUT tab.
  R.Enums.TAB_POSITION = tabs;
  T.Point.Template.FeatureBottomButton = 'takeout';
  const link = parseUrl(`pelorin://payment/success?orderId=1&${query}`);
  expect(await ShoppingPaymentService.handleDeepLinkForInitTab(link)).toBe(tab);
});
