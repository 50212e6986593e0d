import { type NavigationProp, useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useStore } from 'react-redux';

import { accountOfRetailer } from '#/action/required';
import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import { Communication } from '#/core/communication';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { mapStores, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';
import type { RootState } from '#/store/slices/slices';

import { clearHandOver, readHandOver } from '../shop/handOver';
import { useOrderOpening } from '../shop/useOrderOpening';

/** Whose order it is: the member's, with the store's retailer, or that of a guest of the shop. */
function orderingAccountId({ user }: RootState, { retailerId }: StoreRecord): string | undefined {
  const { accounts, accessOnlineShopInfo: guest, isLoggedIn } = user;
  const accountId = accountOfRetailer(accounts, retailerId)?.id;
  if (accountId || isLoggedIn) return accountId;
  return guest.retailerId && guest.accountId ? guest.accountId : undefined;
}

/** Begins orders to be picked up, also those with a store or a coupon that the tab was given by another page. */
export function useTakeoutOrder() {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const { getState } = useStore<RootState>();
  const { choose, view } = useOrderOpening({
    tag: R.Constants.shippingTypeTag,
    question: R.I18n.t('delivery_reset_when_open_takeout_message'),
    other: ['DELIVERY', 'DeliveryWebPage'],
  });

  const order = useCallback(
    (store: StoreRecord, couponId?: string) => {
      const accountId = orderingAccountId(getState(), store);
      if (accountId && shoppingStoreEnableTakeout(store)) {
        choose({
          accountId,
          open() {
            const page = TakeOutScheduleHelper.openTakeoutScreen(store, navigation as never, accountId, { couponId });
            return page && 'cookies' in page ? (page.cookies as { [name: string]: string }) : undefined;
          },
        });
      } else {
        clearHandOver(navigation);
        Communication.launchURL(store.takeoutUrl);
      }
    },
    [choose, getState, navigation],
  );

  const hasStores = useAppSelector(({ store }) => store.stores.length > 0);
  const latest = useRef(order);
  useEffect(() => {
    latest.current = order;
  });
  useFocusEffect(
    useCallback(() => {
      const given = hasStores && readHandOver(navigation);
      if (!given) return;
      const stores = mapStores(getState().store.stores);
      const store = stores.find(({ id }) => id === (given.coupon?.storeId ?? given.store?.id));
      if (store?.receiving) latest.current(store, given.coupon?.id);
    }, [navigation, getState, hasStores]),
  );
  return { order, view };
}
