import { CommonActions, StackActions } from '@react-navigation/native';

import type { StackHandle } from '#/app/gate/ScreenStack';
import type { MainNavigation, NinjaCallback } from '#/app/gate/shell';
import type { CouponInfo } from '#/database/records/coupon';
import type { StoreAccess } from '#/store/thunk';

import type { ListedCoupon } from './coupons';

/** What lies over the coupon screens: a coupon to use, or the code of a used one. */
export interface OpenCoupon {
  item: ListedCoupon;
  index?: number;
  showsCode: boolean;
}

export interface DeskView {
  segmentMode: number;
  popup?: OpenCoupon;
  lastUsed?: CouponInfo;
  /** Something was used since the lists were last fetched. */
  isBehind: boolean;
}

/** Whoever holds a coupon stack, as the roads through it see it. */
export interface Desk extends StoreAccess {
  readonly view: DeskView;
  change: (news: Partial<DeskView>) => void;
  readonly stack: StackHandle | null;
  readonly rootNavigation: MainNavigation;
  ninjaCallback: NinjaCallback;
  /** Closes the page around the stack; a tab has none. */
  close?: () => void;
}

/** The page of the coupon stack in front, whatever of the app lies over it. */
export function topPage({ stack }: Pick<Desk, 'stack'>) {
  const state = stack?.getState();
  return state?.routes[state.index];
}
export type StackPage = ReturnType<typeof topPage>;

const isStillOnTop = (desk: Desk, page: StackPage): boolean => page !== undefined && topPage(desk)?.key === page.key;

/** Leaves a page if the member has not done so: another one is not its business. */
export function leavePage(desk: Desk, page: StackPage): void {
  if (!isStillOnTop(desk, page)) return;
  const { stack, close } = desk;
  if (stack?.getState().index === 0) close?.();
  else stack?.dispatch({ ...CommonActions.goBack(), source: page?.key });
}

export function pushRecord(desk: Desk, page: StackPage, item: CouponInfo): void {
  if (!isStillOnTop(desk, page)) return;
  desk.stack?.dispatch(StackActions.push('CouponDetail', { item }));
}

/** Asked before the platform is: tells the member when there is no connection, and whether to go on. */
export function isOnline({ getState, ninjaCallback }: Desk): boolean {
  const { isConnected } = getState().connection;
  if (!isConnected) ninjaCallback('error_no_internet_connection');
  return isConnected;
}
