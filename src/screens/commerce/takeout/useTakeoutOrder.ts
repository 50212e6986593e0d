/*
 * Turns a chosen store into an open ordering page. `order` finds the account, then goes through
 * `choose`, which may ask first, or straight to `open`, or to the store's own web address. A focus
 * effect sends handed-over stores down the same path. The caller must draw `view`, or the question
 * stays unseen and the order waits.
 */
import { type NavigationProp, useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';

import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import { Communication } from '#/core/communication';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { accountOfRetailer } from '#/store/selectors/membership';
import { mapStores, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';
import type { RootState } from '#/store/slices/slices';

import { clearHandOver, readHandOver } from '../shop/handOver';
import { useOrderOpening } from '../shop/useOrderOpening';

/** The account that a guest of the shop orders with. */
function guestAccountId({ user }: RootState): string {
  const { accessOnlineShopInfo: guest, isLoggedIn } = user;
  // Gives an empty string unless the user is logged out and both ids are present.
  return (!isLoggedIn && guest.retailerId && guest.accountId) || '';
}

/** Starts takeout orders, also those that another page has handed over with a store or a coupon. */
export function useTakeoutOrder() {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const { getState } = useAppStore();
  const isConnected = useConnectionCheck();
  const { choose, view } = useOrderOpening({
    tag: R.Constants.shippingTypeTag,
    question: R.I18n.t('delivery_reset_when_open_takeout_message'),
    other: ['DELIVERY', 'DeliveryWebPage'],
  });

  const order = useCallback(
    (store: StoreRecord, couponId?: string) => {
      const ownId = accountOfRetailer(getState().user.accounts, store.retailerId)?.id ?? '';
      const accountId = ownId || guestAccountId(getState());
      const open = () => {
        // Without `cookies` in the result this gives undefined, and `useOrderOpening` then saves
        // no headers.
        const page = TakeOutScheduleHelper.openTakeoutScreen(store, navigation, accountId, { couponId });
        return page && 'cookies' in page ? (page.cookies as { [name: string]: string }) : undefined;
      };
      // Guests have no `ownId`, and no cart of their own that must be emptied.
      if (TakeOutScheduleHelper.checkEnableTakeOutSetting(store, accountId)) choose({ accountId: ownId, open });
      else {
        // The hand-over is dropped even when offline, or the focus effect could start the same
        // order again later.
        const isOnline = isConnected();
        clearHandOver(navigation);
        if (!isOnline) return;
        if (accountId && shoppingStoreEnableTakeout(store)) open();
        else Communication.launchURL(store.takeoutUrl);
      }
    },
    [choose, getState, isConnected, navigation],
  );

  const hasStores = useAppSelector(({ store }) => store.stores.length > 0);
  useFocusEffect(
    useCallback(() => {
      // While there are no stores the hand-over stays unread. The first ones change `hasStores`,
      // which runs the effect again.
      const given = hasStores && readHandOver(navigation);
      if (!given) return;
      const stores = mapStores(getState().store.stores);
      // The coupon's store wins: a coupon for A handed over with store B orders at A. An unknown
      // store, or one not receiving, starts nothing.
      const store = stores.find(({ id }) => id === (given.coupon?.storeId ?? given.store?.id));
      if (store?.receiving) order(store, given.coupon?.id);
    }, [navigation, getState, hasStores, order]),
  );
  return { order, view };
}
