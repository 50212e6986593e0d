/*
 * Shows the stores that deliver to the chosen address and starts an order with one of them. The
 * address comes from the store, its areas are matched with all stores, and the resulting list
 * serves both the page and an order that another page has handed over. Such an order waits until
 * the page has focus and the search is over. If no store fits, the member goes on to choose
 * another address.
 */
import { type NavigationProp, useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { clearHandOver, readHandOver } from '../shop/handOver';
import { type DeliveryStore, deliveryStores } from './deliveryStores';
import { StoreListView } from './StoreListView';
import { useDeliveryAreas } from './useDeliveryAreas';
import { useDeliveryOrder } from './useDeliveryOrder';

/**
 * One shared array, so that the list receives the same `data` on each render. A literal `[]` in
 * its place would be a new value every time.
 */
const none: DeliveryStore[] = [];

/** The address that the next order goes to. If none is selected any more, the page keeps showing the last one. */
function useChosenAddress() {
  const chosen = useAppSelector(({ user }) => user.deliveryAddresses.find(({ selected }) => selected));
  const [held, setHeld] = useState(chosen);
  // Setting state while rendering makes React render again at once, before the children. The
  // comparison ends this after one round, because `held` then equals `chosen`.
  if (chosen && chosen !== held) setHeld(chosen);
  return chosen ?? held;
}

/** Starts the order that another page has handed over, as soon as it is known which stores deliver. */
function useHandedOrder(stores: DeliveryStore[] | undefined, order: (item: DeliveryStore, couponId?: string) => void) {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const isFocused = useIsFocused();
  // Sees the latest `stores` and `order` when it is called, so the effect below need not list them
  // and does not start again when they change.
  const start = useEffectEvent(() => {
    const given = readHandOver(navigation);
    if (!given) return;
    // The store of a coupon takes precedence over a store that was handed over by itself.
    const storeId = given.coupon?.storeId ?? given.store?.id;
    const item = stores?.find(({ store }) => store.id === storeId);
    if (item) order(item, given.coupon?.id);
    else {
      // The store does not deliver to this address. It may deliver to another one.
      clearHandOver(navigation);
      // The hand-over must be cleared before this. The address page goes back as soon as it finds
      // one, so the member would be returned here without being able to choose.
      navigation.navigate('DeliveryPickAddress');
    }
  });
  // Undefined means that the stores are not known yet. An empty list is an answer: no store
  // delivers here.
  const isReady = isFocused && stores !== undefined;
  // Starts when the page becomes ready, so also each time it regains focus with the stores known.
  // A list that changes while the page stays ready does not start the order again.
  useEffect(() => {
    if (isReady) start();
  }, [isReady]);
}

/** The delivery address, and the stores that deliver there. */
export function DeliveryHomeView() {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const address = useChosenAddress();
  const query = useDeliveryAreas(address?.addressKeyCode);
  const all = useAppSelector(({ store }) => store.stores);
  const areas = address?.stores;
  // Stays undefined as long as the address has no areas, which keeps a handed order waiting.
  const stores = useMemo(() => areas && deliveryStores(areas, all), [areas, all]);
  // A repeated fetch counts as searching only while there are no stores to show. With three stores
  // listed, they stay visible during the fetch; with none, the spinner shows until the answer is
  // there.
  const isSearching = query.isLoading || (query.isFetching && !stores?.length);
  const { order, view } = useDeliveryOrder();
  // Stores are withheld during a search, so that an order is not turned away because of a list
  // that is still being fetched.
  useHandedOrder(isSearching ? undefined : stores, order);
  const { Colors, Fonts, I18n, IconName } = R;
  // `isClosed` depends on the areas of the address, not on the stores found, so it can be true
  // while `data` is empty.
  return (
    <View style={[styles.page, { backgroundColor: Colors.background }]}>
      <View style={styles.banner}>
        <Icon name={IconName.ic_location} size={24} color={Colors.primary} />
        <View style={styles.texts}>
          <AppText style={styles.guide} text={I18n.t('delivery_home_view_guide')} />
          <AppText
            numberOfLines={2}
            style={[styles.address, { color: Colors.light_black, fontFamily: Fonts.bold }]}
            text={address?.address}
          />
        </View>
        <PressArea
          testID={R.IDs.deliverySearchAddress}
          onPress={() => navigation.navigate('DeliveryPickAddress')}
          style={[styles.change, { borderColor: Colors.primary }]}
        >
          <AppText
            style={[styles.changeText, { color: Colors.primary, fontFamily: Fonts.bold }]}
            text={I18n.t('delivery_home_view_edit_button')}
          />
        </PressArea>
      </View>
      {isSearching ? (
        <Spinner style={styles.page} />
      ) : (
        <StoreListView query={query} data={stores ?? none} isClosed={Boolean(areas?.length)} onItemPress={order} />
      )}
      {view}
    </View>
  );
}

/**
 * `page` also styles the spinner, which thereby fills the space below the banner.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  banner: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderBottomColor: '#0000001A',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 12,
    minHeight: 72,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  texts: { flex: 1, gap: 2 },
  guide: { color: '#666666', fontSize: 12 },
  address: { fontSize: 14 },
  change: {
    alignItems: 'center',
    borderRadius: 4,
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
  },
  changeText: { fontSize: 14 },
});
