/** The app with all its facilities, and functions with which the tour reaches every page. */
import '#tests/facilities/index';

import { CommonActions, type NavigationState } from '@react-navigation/native';

import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import { Toast } from '#/core/handles/toast';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { RouteName, Routes, RoutesWithoutParameters } from '#/core/navigation/routes';
import { MessageDao } from '#/database/dao/MessageDao';
import { Database } from '#/database/Database';
import { getAppState } from '#/store/store';

/**
 * These are functions because the records are read when a page opens, not while the bundle loads.
 * The lists must be filled by then: from an empty one, the page would get undefined in spite of
 * the `!`.
 */
const coupon = () => mapToCouponInfos(Database.getCoupons())[0]!;
const store = () => getAppState().store.stores[0]!;
const account = () => getAppState().user.accounts![0]!;
const staff = { id: '1', customer: { name: '佐藤' } };

/** Parameters for the pages that show a single record. */
const parameters = {
  // The `satisfies` below ties this table to the routes: a route that requires parameters but has
  // no entry here, or an entry of the wrong shape, fails the type check.
  CaptureView: () => ({ uri: '' }),
  CoinInput: () => ({ item: { id: '1' } }),
  CouponDetail: () => ({ item: coupon() }),
  CouponFreeShoppingOrder: () => ({ coupon: coupon() }),
  DetailInbox: () => ({ item: MessageDao.getNewestMessage()! }),
  EmptyView: () => ({}),
  FindAddress: () => ({ type: 'ZipCodeOrAddress' }),
  GalleryFolderDetail: () => ({ staffId: '1', folder: { id: '1' } }),
  GalleryImageViewer: () => ({ images: [], activeIndex: 0 }),
  GalleryStaff: () => ({ staff, store: store() }),
  GalleryStoreDetail: () => ({ store: store() }),
  GalleryTipStaff: () => ({ selectedStaff: staff, selectedStore: store(), accountInfo: account() }),
  GroupDetailScreen: () => ({ stores: [store()] }),
  HumanCodeCouponView: () => ({ initialName: 'list' }),
  LotteryScreen: () => ({ lotteryItem: coupon(), refreshCoupon: () => Promise.resolve() }),
  MemberCardUsingScreen: () => ({ subscription: { id: '1' } }),
  RankingHistory: () => ({ selectedChartId: '1' }),
  RewardDetail: () => ({ item: { giftId: '1', giftName: 'タオル', rewardAmount: 500 } }),
  RewardUsageFreeShoppingOrder: () => ({ coupon: coupon() }),
  StoreDetail: () => ({ item: store() }),
  StoreDetailScreen: () => ({ item: store() }),
  StoreDetailView: () => ({ item: store() }),
  StoreList: () => ({ stores: [store()] }),
  StoresAreaView: () => ({ stores: [store()] }),
  StoresByGenre: () => ({ genre: getAppState().store.genres[0]! }),
  SubscriptionDetail: () => ({ item: getAppState().subscription.listProduct[0]! }),
  ThankYouView: () => ({ storeId: store().id }),
  TipFriendInput: () => ({ user: staff }),
  TipStaff: () => ({ selectedStaff: staff, selectedStore: store(), accountInfo: account() }),
  UserInfo: () => ({ index: 0 }),
  // The promise never settles, so whatever awaits the redeeming stays pending.
  UseCouponMultipleFlow: () => ({ coupon: coupon(), redeemCouponAction: () => new Promise(() => undefined) }),
} satisfies { [Name in Exclude<RouteName, RoutesWithoutParameters>]: () => Routes[Name] };

/**
 * The part of React Navigation's state that the tour uses. `index` points at the focused one of
 * `routes`, whose `state` is absent if it holds no navigator or that one hasn't rendered yet.
 */
export interface Navigator {
  key: string;
  type: string;
  index: number;
  routeNames: string[];
  routes: { name: string; state?: Navigator }[];
}
/**
 * Follows the focused route at each level and ignores its siblings. If the root's focused route
 * holds tabs, the result is the root, then the tabs, then whatever the focused tab holds. Without
 * a state, the list is empty.
 */
const within = (navigator?: Navigator): Navigator[] =>
  navigator ? [navigator, ...within(navigator.routes[navigator.index]?.state)] : [];

const { navigationRef } = NavigationService;
const tour = {
  /** The open navigators, from the outermost to the innermost. */
  navigators: () => within(navigationRef.getRootState() as Navigator),
  // `target` is the key of one of the `navigators`. It binds the action to that navigator, which
  // matters when several know the same route name. Names without an entry in `parameters` are
  // opened without any.
  open(name: string, target: string): void {
    const given = parameters[name as keyof typeof parameters]?.();
    navigationRef.dispatch({ ...CommonActions.navigate(name, given), target });
  },
  tell: (message: string) => Toast.show({ message }),
  // Takes a state as `navigators` returned it in first place, and puts the whole tree back to it.
  restore: (outermost: Navigator) => navigationRef.resetRoot(outermost as NavigationState),
};
export type Tour = typeof tour;

// `openPhone` reads `global.tour` right after running the bundle, so this has to happen while the
// bundle loads, not in a later callback.
Object.assign(globalThis, { tour });
