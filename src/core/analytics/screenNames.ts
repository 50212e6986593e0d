/*
 * Turns a route into the screen name that analytics reports. `table` lists, for groups of routes,
 * the sources of a name in order of preference: a value from the route's params, a translated text
 * or fixed words. It is flattened into `sourcesByRoute` once, when the module loads, while the
 * sources run at each lookup. `MappingRouteNameHelper` picks a route, either the one passed in or
 * the innermost known one in focus, and tries its sources in turn.
 */
import { maskUrl } from '#/core/log/masking';
import { focusedRoutes, navigationRef } from '#/core/navigation/NavigationService';
import type { RouteName } from '#/core/navigation/routes';
import { valueAtPath } from '#/core/utils/lookup';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

export interface TrackedRoute {
  name: string;
  params?: unknown;
}

const UNKNOWN = 'Other';

/**
 * An empty result, such as undefined or '', hands over to the next source in the row.
 */
type Source = (params: unknown) => unknown;
/**
 * `path` may lead through nested objects, as in `item.coupon.title`.
 */
const param =
  (path: string): Source =>
  (params) =>
    valueAtPath(params, path);
/**
 * Translates when the name is asked for. Calling `R.I18n.t` in the table itself would fix the text
 * while the module loads, whatever language is set later.
 */
const text =
  (key: LocaleKey): Source =>
  () =>
    R.I18n.t(key);
/**
 * The same words in any language, often the last resort behind params that may be missing.
 */
const words =
  (name: string): Source =>
  () =>
    name;

/** Where each route's screen name comes from. The first source with a value wins. */
const table: [names: (RouteName | 'LaunchURL')[], ...sources: Source[]][] = [
  [['ONLINE_SHOP'], text('tab_online_shop')],
  [['OnlineShopping', 'OnlineShoppingScreen'], param('title'), text('tab_online_shop')],
  [['INBOX', 'MainInbox', 'InboxScreen'], text('tab_inbox')],
  [['DetailInbox'], words('Inbox_Detail')],
  [['POINT', 'PointView'], text('tab_point')],
  [['AddRetailerView', 'AddRetailerScreen'], text('btn_register')],
  [['COUPON', 'CouponScreen', 'CouponStoreList'], text('tab_coupon')],
  [['CouponList'], param('item.title'), text('tab_coupon')],
  [['CouponDetail'], param('item.title'), param('item.coupon.title'), words('Coupon Detail')],
  [
    ['CouponInputAddress', 'CouponAddressConfirm', 'CouponInputEngrave', 'CouponSelectDeliveryType'],
    words('Coupon Free Shopping Order'),
  ],
  [['STORES', 'Main', 'ListGroupScreen', 'GroupDetailScreen'], text('tab_stores')],
  [['HomeScreen'], words('Home_Screen')],
  [['SEARCH', 'SEARCH_STORES_MAP', 'SearchStoresMapScreen'], text('tab_search')],
  [['BOOKING'], text('tab_booking')],
  [['CAMERA', 'Torvessa', 'Capture', 'CameraView'], text('tab_camera')],
  [['Studio'], text('select_frame')],
  [['STORE_WEBSITE', 'StoreWebsiteView'], text('tab_store_website')],
  [['CMS'], text('tab_cms')],
  [['HOME', 'MainHome'], text('tab_home')],
  [['CheckIn'], text('check_in')],
  [['StoresView'], text('btn_takeout')],
  [['MEMBER_CARD', 'MemberCardScreen'], text('tab_member_card')],
  [['WEB'], text('tab_web')],
  [['TAKEOUT'], text('tab_takeout')],
  [['SETTINGS', 'MainSetting', 'Setting'], text('setting')],
  [['DELIVERY'], text('tab_delivery')],
  [['Profile'], text('profile')],
  [['Register'], text('app_name')],
  [['PointHistory'], text('point_history')],
  [['ImageView'], param('title')],
  [['WebPage'], param('navTitle'), param('title'), param('topBarTitle'), words('Web_Page')],
  [['REWARD'], text('tab_reward')],
  [['Reward', 'RewardHome'], text('exchange_title')],
  [['RewardDetail'], param('item.title'), param('item.coupon.title'), param('item.giftName'), words('Reward_Detail')],
  [['Login'], words('Login')],
  [['SignUp'], words('Sign_Up')],
  [['SignIn'], words('Sign_In')],
  [['Confirm'], words('Sign_In_Confirm')],
  [['Verify'], words('Sign_In_Verify')],
  [['PolicyView'], text('title_policy_view')],
  [['FavoriteStoresScreen', 'StoreDetailScreen'], text('title_favorite_stores')],
  [['SearchAreaView', 'StoresAreaView', 'StoreDetailView'], param('title'), text('title_search_area')],
  [['SearchMapScreen', 'SearchMapView', 'SearchMapStore'], text('title_search_map')],
  [['ContractScreen'], param('title'), text('contract')],
  [['StoreListScreen', 'StoreList'], text('store')],
  [['MemberCardCameraScreen'], text('capture_header')],
  [['MemberCardUsingScreen'], text('member_use_title')],
  [['PurchaseHistory'], text('purchase_history')],
  [['ScanQR'], param('navTitle'), text('scan_qr_code')],
  [['StoreDetail', 'Detail'], param('navTitle'), param('item.namePublic'), text('store_detail')],
  [['TakeOut'], param('title'), text('take_out')],
  [['TipFriendInput', 'QRCreator'], param('title'), text('tip_friend_navbar_title')],
  [['TipStoreList', 'TipStaffList', 'TipStaff', 'TipScreen'], text('tip_title')],
  [['CoinList', 'CoinInput'], text('coin_title')],
  [['ProductList', 'ProductDetail', 'SubscriptionDetail'], text('subscription_solvenna_nav_title')],
  [['SubscriptionMain'], text('subscription_nav_title')],
  [['LotteryScreen'], text('lottery_title')],
  [['FindAddress'], param('title')],
  [['RankingScreen'], text('tab_ranking')],
  [['ReportScreen'], words('Report screen')],
  [['LaunchURL'], (params) => `LINK > ${maskUrl(String(param('title')(params) ?? ''))}`],
];
/**
 * One entry per route name; a name listed in two rows would keep the later one. A Map does not
 * find inherited names, so a route called `constructor` counts as unknown.
 */
const sourcesByRoute = new Map<string, Source[]>(
  table.flatMap(([names, ...sources]) => names.map((name) => [name, sources] as const)),
);

/** The page in focus and the routes around it, innermost first. */
function shownRoutes(): TrackedRoute[] {
  // Before the navigation container is ready there is no state to read, and the empty list leads
  // to the name Other.
  const routes = navigationRef.isReady() ? focusedRoutes(navigationRef.getRootState()).reverse() : [];
  // Only the innermost `Main` is the page of that name. Those around it hold the whole app.
  return routes.filter(({ name }, index) => index === 0 || name !== 'Main');
}

/**
 * The readable name of a route's screen. Without a route, it is that of the screen in focus. Pages without a name of
 * their own have that of the tab or page around them.
 */
export function MappingRouteNameHelper(route?: TrackedRoute): string {
  // A route that is passed in stands alone: if the table does not have it, the routes around it
  // are not tried.
  const named = (route ? [route] : shownRoutes()).find(({ name }) => sourcesByRoute.has(name));
  // The params are those of the route that was found, which may be a tab around the page. For
  // CouponDetail with an empty `item.title` and 'Free tea' as `item.coupon.title`, the first
  // source is passed over and the second gives the name.
  for (const source of sourcesByRoute.get(named?.name ?? '') ?? []) {
    const name = source(named?.params);
    if (name) return String(name);
  }
  // Also reached by a known route whose sources are all empty, such as ImageView without a title.
  // Outer routes are not searched in that case.
  return UNKNOWN;
}
