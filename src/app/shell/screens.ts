import type { ComponentType } from 'react';

import type { RouteName } from '#/core/navigation/routes';

import { EmptyScreen } from './EmptyScreen';

/** Screens by route name, the first one at the bottom. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each screen knows its own route's properties
export type Screens = { [Name in RouteName]?: ComponentType<any> };

/** Pages above the tabs. */
export const mainStackScreens: Screens = {
  WebPage: EmptyScreen,
  RootWebPage: EmptyScreen,
  ScanQR: EmptyScreen,
};

/** What each kind of tab holds in a stack of its own. */
export const tabScreens: { [Tab in RouteName]?: Screens } = {
  STORES: { Main: EmptyScreen, Detail: EmptyScreen },
  POINT: { PointView: EmptyScreen, WebPage: EmptyScreen, ScanQR: EmptyScreen },
  HOME: { MainHome: EmptyScreen, WebPage: EmptyScreen, ScanQR: EmptyScreen },
  INBOX: { MainInbox: EmptyScreen, DetailInbox: EmptyScreen },
  COUPON: { CouponStoreList: EmptyScreen, CouponDetail: EmptyScreen, WebPage: EmptyScreen },
};
