/*
 * Starts a delivery order in one of two ways. A store with its own web site is opened by its URL
 * and the work ends there. For an in-app store, `choose` from `useOrderOpening` receives an `open`
 * function that builds the shop's headers and goes to the web page with them.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';

import { shopHeaders } from '#/action/shopping/shopHeaders';
import { Communication } from '#/core/communication';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { accountOfRetailer } from '#/store/selectors/membership';

import { clearHandOver } from '../shop/handOver';
import { DELIVERY_TAG } from '../shop/orderSwitch';
import { useOrderOpening } from '../shop/useOrderOpening';
import type { DeliveryStore } from './deliveryStores';

/** Starts orders to the selected address. */
export function useDeliveryOrder() {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const { getState } = useAppStore();
  const { choose, view } = useOrderOpening({
    tag: DELIVERY_TAG,
    question: R.I18n.t('delivery_reset_takeout_webpage_message'),
    other: ['TAKEOUT', 'TakeOut'],
  });

  // Reads the state through `getState` at the time of the press, so changes to accounts or
  // addresses do not give `order` a new identity.
  const order = useCallback(
    ({ area, store, isInApp }: DeliveryStore, couponId?: string) => {
      if (!isInApp) {
        clearHandOver(navigation);
        Communication.launchURL(store.deliveryUrl);
        return;
      }
      // Without an account at this retailer the id is an empty string.
      const accountId = accountOfRetailer(getState().user.accounts, store.retailerId)?.id ?? '';
      const open = () => {
        // Looked up inside `open`, so an address selected between the press and the opening still
        // counts. If none is selected, `shippingAddressId` is undefined.
        const address = getState().user.deliveryAddresses.find(({ selected }) => selected);
        const cookies = shopHeaders({
          retailerId: store.retailerId,
          accountId,
          storeId: store.id,
          shoppingMode: 'TAKE_OUT',
          shippingTypeTag: DELIVERY_TAG,
          deliveryAreaId: area.id,
          couponId: couponId || undefined,
          shippingAddressId: address?.remoteId,
        });
        const agreeChangeShippingAddress = () => navigation.navigate('DeliveryPickAddress');
        navigation.navigate('DeliveryWebPage', { cookies, canHideTopView: true, agreeChangeShippingAddress });
        return cookies;
      };
      choose({ accountId, open });
    },
    [choose, getState, navigation],
  );
  return { order, view };
}
