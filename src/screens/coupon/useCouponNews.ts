import { CommonActions, StackActions } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { settledUses } from '#/action/coupons/redemption';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { OpenedFromTrayAction } from '#/store/actionTypes';
import { listFavoriteStoreSelector } from '#/store/selectors/storeSelectors';

import { catchUp, recordSince } from './afterUse';
import { type CouponStore, listOf, Segment } from './coupons';
import { type Desk, topPage } from './desk';

/** The record of the use for a coupon whose page is open; without it that page would go on offering the coupon. */
function recordOfOpenPage({ stack }: Desk, couponIds: readonly string[]): CouponInfo | undefined {
  const pages = stack?.getState().routes.filter(({ name }) => name === 'CouponDetail') ?? [];
  const items = pages.map(({ params }) => (params as Routes['CouponDetail']).item);
  const used = items.find(({ couponId }) => couponIds.includes(couponId));
  return used && recordSince({ lastUse: '' }, used);
}

/** What was used without an answer comes to light: nobody who has not heard of it may use it once more. */
function useSettledUses(desk: Desk): void {
  useEffect(
    () =>
      settledUses.add((couponIds) => {
        const { popup, lastUsed } = desk.view;
        // Another coupon may be shown at the till meanwhile.
        const isUsed = popup && couponIds.includes(popup.item.couponId);
        desk.change({
          segmentMode: Segment.HISTORY,
          popup: isUsed ? undefined : popup,
          lastUsed: recordOfOpenPage(desk, couponIds) ?? lastUsed,
        });
      }),
    [desk],
  );

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useMemberEffect(() => {
    if (isConnected && desk.view.isBehind) void catchUp(desk);
  }, [desk, isConnected]);
}

/** The favourite store for which a coupon is shown; nothing when there is more than one to choose from. */
function onlyStoreOf({ getState }: Desk, { accountId, coupon }: CouponInfo): CouponStore | undefined {
  const ids = new Set(coupon.storeInfos.map(({ id }) => id));
  const stores = listFavoriteStoreSelector(getState()).filter(
    (store) => store.accountId === accountId && (ids.size === 0 || ids.has(store.id)),
  );
  return stores.length === 1 ? stores[0] : undefined;
}

function openCoupon(desk: Desk, item: CouponInfo): void {
  const { stack } = desk;
  if (!stack) return;
  if (stack.getState().index > 0) stack.dispatch(CommonActions.goBack());
  desk.change({ segmentMode: Segment.ALL, popup: undefined });
  if (!R.Layout.couponStoreList) {
    stack.dispatch(CommonActions.navigate('CouponDetail', { item }));
    return;
  }
  const store = onlyStoreOf(desk, item);
  if (!store) return;
  const list = listOf(store);
  stack.dispatch(StackActions.popToTop());
  stack.dispatch(StackActions.push('CouponList', { item: list }));
  stack.dispatch(StackActions.push('CouponDetail', { item: { ...item, storeInfo: list } }));
}

/** The coupon of a tapped notification opens, if the member has it. */
function useNotification(desk: Desk, data: readonly CouponInfo[]): void {
  const couponId = useAppSelector(({ notification: { openedFromTray, notif } }) =>
    openedFromTray && notif.referenceType === 'COUPON' ? notif.referenceId : undefined,
  );
  const coupons = useRef(data);
  coupons.current = data;
  useMemberEffect(() => {
    if (!couponId) return;
    // Once the tab stands in front, with its pages.
    const timer = setTimeout(() => {
      // Another coupon stack may have been faster.
      if (!desk.getState().notification.openedFromTray) return;
      const item = coupons.current.find(({ coupon }) => coupon.id === couponId);
      if (item) openCoupon(desk, item);
      desk.dispatch(OpenedFromTrayAction.of({ openedFromTray: false, notif: {} }));
    });
    return () => clearTimeout(timer);
  }, [desk, couponId]);
}

/** A favourite that the member has removed takes its list with it. */
function useFavourites(desk: Desk): void {
  const favorites = useAppSelector(listFavoriteStoreSelector);
  const count = useRef(favorites.length);
  useEffect(() => {
    const { stack } = desk;
    const list = stack?.getState().routes[1];
    const store = (list?.params as { item?: { id?: string } } | undefined)?.item;
    const isGone = list?.name === 'CouponList' && !favorites.some(({ id }) => id === store?.id);
    const hasAdded = favorites.length !== count.current && topPage(desk)?.name === 'EmptyView';
    count.current = favorites.length;
    if (R.Layout.couponStoreList && (isGone || hasAdded)) stack?.dispatch(StackActions.popToTop());
  }, [desk, favorites]);
}

/** Whoever has just become a member comes here for the coupons of the store that was chosen on the way. */
function useFirstStore(desk: Desk): void {
  const accountId = useAppSelector(({ user }) => user.currentAccountId);
  const hadAccount = useRef(Boolean(accountId));
  useEffect(() => {
    const isNew = accountId && !hadAccount.current;
    hadAccount.current = Boolean(accountId);
    const [store] = listFavoriteStoreSelector(desk.getState());
    if (!isNew || !store || !R.Constants.showHomeView || !R.Layout.couponStoreList) return;
    desk.stack?.dispatch(CommonActions.navigate('CouponList', { item: listOf(store) }));
  }, [desk, accountId]);
}

/** What happens around the coupon screens and concerns them. */
export function useCouponNews(desk: Desk, data: readonly CouponInfo[]): void {
  useSettledUses(desk);
  useNotification(desk, data);
  useFavourites(desk);
  useFirstStore(desk);

  // Whoever shows a PIN or follows a notification has left the coupon.
  const isChecked = useAppSelector(({ pin }) => pin.isChecked);
  const isCalledAway = useAppSelector(({ notification }) => notification.openedFromTray);
  useEffect(() => desk.change({ popup: undefined }), [desk, isChecked, isCalledAway]);

  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  useEffect(() => desk.change({ segmentMode: Segment.ALL, lastUsed: undefined, isBehind: false }), [desk, isLoggedIn]);
}
