import { CommonActions, StackActions } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { settledUses } from '#/action/coupons/redemption';
import { lastUseOf } from '#/action/coupons/uses';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { currentAccountId } from '#/store/selectors/membership';
import { listFavoriteStoreSelector } from '#/store/selectors/storeSelectors';

import type { CouponController } from './CouponController';
import { SegmentMode, titledStore } from './coupons';

/** The record of a used coupon whose page is open. Without it, the page would still offer the coupon. */
function recordOfOpenPage({ stack }: CouponController, usedId: string): CouponInfo | undefined {
  const pages = stack?.getState().routes.filter(({ name }) => name === 'CouponDetail') ?? [];
  const items = pages.map(({ params }) => (params as Routes['CouponDetail']).item);
  const used = items.find(({ couponId }) => couponId === usedId);
  return used && lastUseOf(used);
}

/** When an uncertain use turns out to be booked, the screens show it, so that nobody uses the coupon again. */
function useSettledUses(controller: CouponController): void {
  useEffect(
    () =>
      settledUses.add((couponId, isBooked) => {
        // The popup may show another coupon at the till.
        if (couponId === controller.view.popup?.item.couponId) controller.closePopup();
        if (!isBooked) return;
        const { redeemStrategy, displayUsage } = Database.getCouponById(couponId) ?? {};
        // The history leaves out what is bought with points.
        if (displayUsage === 'POINT_EXCHANGE') return;
        // The news of a draw lead to the prize, which is one of the usable coupons.
        if (redeemStrategy === 'LOTTERY') controller.updateSegmentMode(SegmentMode.ALL);
        else controller.showHistory(recordOfOpenPage(controller, couponId));
      }),
    [controller],
  );

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useMemberEffect(() => {
    if (isConnected && controller.view.isBehind) void controller.catchUp();
  }, [controller, isConnected]);
}

/** Closes a store's list if the member has removed the store from the favourites. */
function useFavourites(controller: CouponController): void {
  const favorites = useAppSelector(listFavoriteStoreSelector);
  const count = useRef(favorites.length);
  useEffect(() => {
    const { stack } = controller;
    const list = stack?.getState().routes[1];
    const store = (list?.params as { item?: { id?: string } } | undefined)?.item;
    const isGone = list?.name === 'CouponList' && !favorites.some(({ id }) => id === store?.id);
    const hasAdded = favorites.length !== count.current && controller.topPage()?.name === 'EmptyView';
    count.current = favorites.length;
    if (R.Layout.couponStoreList && (isGone || hasAdded)) stack?.dispatch(StackActions.popToTop());
  }, [controller, favorites]);
}

/** New members see the coupons of the store that they chose during the registration. */
function useFirstStore(controller: CouponController): void {
  const accountId = useAppSelector(currentAccountId);
  const hadAccount = useRef(Boolean(accountId));
  useEffect(() => {
    const isNew = accountId && !hadAccount.current;
    hadAccount.current = Boolean(accountId);
    const [store] = listFavoriteStoreSelector(controller.getState());
    if (!isNew || !store || !R.Constants.showHomeView || !R.Layout.couponStoreList) return;
    controller.stack?.dispatch(CommonActions.navigate('CouponList', { item: titledStore(store) }));
  }, [controller, accountId]);
}

/** Keeps the coupon screens up to date with events from outside. */
export function useCouponNews(controller: CouponController): void {
  useSettledUses(controller);
  useFavourites(controller);
  useFirstStore(controller);

  // A member who shows a PIN or follows a notification has left the coupon.
  const isChecked = useAppSelector(({ pin }) => pin.isChecked);
  const isCalledAway = useAppSelector(({ notification }) => notification.openedFromTray);
  useEffect(() => controller.change({ popup: undefined }), [controller, isChecked, isCalledAway]);

  // The coupon of a notification opens over the list of usable coupons.
  const isCouponTapped = useAppSelector(
    ({ notification }) => notification.openedFromTray && notification.notif.referenceType === 'COUPON',
  );
  useEffect(() => {
    if (isCouponTapped) controller.change({ segmentMode: SegmentMode.ALL });
  }, [controller, isCouponTapped]);

  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  useEffect(
    () => controller.change({ segmentMode: SegmentMode.ALL, lastUsed: undefined, isBehind: false }),
    [controller, isLoggedIn],
  );
}
