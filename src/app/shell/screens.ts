import { TransitionPresets } from '@react-navigation/stack';

import type { TabKey } from '#/resource/enums';

import type { ShellProps } from '../gate/shell';
import { lazyScreen } from './lazyScreen';
import type { Page, Screens } from './ScreenStack';
import { unfinishedTab } from './UnfinishedTab';
import { whenIdle } from './whenIdle';

/*
 * Every page of the app by route name. A screen that is finished is mounted by one line in its entry:
 *
 *   screen: lazyScreen(async () => (await later()).TipScreen),
 *
 * and one in `later.ts`.
 * An entry without a screen is a route that is still to come, and opening it does nothing.
 */

const shell = (screenProps: ShellProps) => screenProps;
/** For screens that the first-run pages mount with a callback, which they must not find here. */
const nothing = () => ({});

const later = () => import('./later');
const webPage = lazyScreen(async () => (await later()).WebPageScreen);
const onlineShopping: Page<ShellProps> = {};

/** Pages that take the whole screen, above the tabs. */
export const mainStackScreens: Screens<ShellProps> = {
  Torvessa: {},
  CoinScreen: { passes: shell },
  ContractScreen: { passes: shell },
  RaroziRavaSettingScreen: {},
  FavoriteStores: { passes: shell },
  InboxScreen: { passes: shell },
  Login: { screen: lazyScreen(async () => (await later()).LoginScreen) },
  MemberCardScreen: { passes: shell },
  MemberCardCameraScreen: { options: { gestureEnabled: false } },
  MemberCardUsingScreen: { passes: shell },
  SubscriptionDetail: { passes: shell },
  Reward: {},
  SearchAreaScreen: { passes: nothing },
  ScanQR: { passes: shell },
  BypassCode: {},
  OnlineShopping: onlineShopping,
  TakeOut: onlineShopping,
  TipScreen: { passes: shell },
  PolicyView: {},
  Profile: { passes: shell },
  PointHistory: { passes: shell },
  Setting: { passes: shell },
  TipFlow: { passes: shell },
  StoreListScreen: { passes: shell },
  StoreDetail: { passes: shell },
  StoreList: {},
  SearchStoreListScreen: { passes: shell },
  SearchMapScreen: { passes: nothing },
  SubscriptionFlow: {},
  ImageView: { screen: lazyScreen(async () => (await later()).CacheableImageView) },
  LotteryScreen: { passes: shell },
  PurchaseHistory: {},
  FindAddress: {},
  DeveloperMode: {},
  DeveloperViewLog: {},
  TierGroupScreen: {},
  RankingScreen: {},
  UseCouponMultipleFlow: { passes: shell },
  WebPage: { screen: webPage },
  RootWebPage: { screen: webPage },
  Register: { screen: lazyScreen(async () => (await later()).RegisterScreen) },
  OnlineShoppingScreen: {},
  CouponScreen: {},
  AddRetailerScreen: { passes: shell },
  ThankYouView: {},
  PhotoGalleryFlow: {},
  StaffGalleryFlow: {},
  HumanCodeCouponView: { options: TransitionPresets.SlideFromRightIOS },
};

/** What each kind of tab holds in a stack of its own, the first page at the bottom. */
export const tabScreens: { [Tab in TabKey]?: Screens } = {
  STORES: { Main: { screen: unfinishedTab('STORES') } },
  POINT: {
    PointView: {
      screen: unfinishedTab('POINT', {
        message: 'requireLoginPointText',
        icon: ['ic_point_origin', 'ic_point'],
        addRetailerMessage: 'requireRegisterPointText',
      }),
    },
    WebPage: { screen: webPage, options: { gestureEnabled: false } },
  },
  HOME: {
    MainHome: {
      screen: unfinishedTab('HOME', { message: 'requireLoginHomeText', icon: ['ic_home_origin', 'ic_home'] }),
    },
    WebPage: { screen: webPage },
  },
  INBOX: {
    MainInbox: {
      screen: unfinishedTab('INBOX', {
        message: 'requireLoginInboxText',
        icon: ['ic_inbox_origin', 'ic_inbox'],
        addRetailerMessage: 'requireRegisterInboxText',
      }),
    },
  },
  COUPON: {
    CouponStoreList: {
      screen: unfinishedTab('COUPON', {
        message: 'requireLoginCouponText',
        icon: ['ic_coupon_origin', 'ic_coupon'],
        addRetailerMessage: 'requireRegisterCouponText',
      }),
    },
  },
};

/** Loads the code of all pages, one after the other while the app has nothing else to do. */
export async function preloadScreens(): Promise<void> {
  const stacks: Screens[] = [mainStackScreens as Screens, ...Object.values(tabScreens)];
  for (const { screen } of stacks.flatMap((screens): Page[] => Object.values(screens))) {
    if (!screen?.preload) continue;
    await whenIdle();
    await screen.preload();
  }
}
