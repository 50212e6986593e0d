import { type NavigationProp, useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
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

const none: DeliveryStore[] = [];

/** The address that the next order goes to. Without one, the last stays in sight. */
function useChosenAddress() {
  const chosen = useAppSelector(({ user }) => user.deliveryAddresses.find(({ selected }) => selected));
  const [held, setHeld] = useState(chosen);
  if (chosen && chosen !== held) setHeld(chosen);
  return chosen ?? held;
}

/** Begins the order for which another page has led the member here, once it is known who delivers. */
function useHandedOrder(stores: DeliveryStore[] | undefined, order: (item: DeliveryStore, couponId?: string) => void) {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const isFocused = useIsFocused();
  const latest = useRef(stores);
  latest.current = stores;
  const isKnown = stores !== undefined;
  useEffect(() => {
    const given = isFocused && isKnown && readHandOver(navigation);
    if (!given) return;
    const storeId = given.coupon?.storeId ?? given.store?.id;
    const item = latest.current?.find(({ store }) => store.id === storeId);
    if (item) order(item, given.coupon?.id);
    else {
      // It does not deliver there; another address may do.
      clearHandOver(navigation);
      navigation.navigate('DeliveryPickAddress');
    }
  }, [isFocused, isKnown, order, navigation]);
}

/** Where the food goes, and the stores that bring it there. */
export function DeliveryHomeView() {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const address = useChosenAddress();
  const query = useDeliveryAreas(address?.addressKeyCode);
  const all = useAppSelector(({ store }) => store.stores);
  const areas = address?.stores;
  const stores = useMemo(() => areas && deliveryStores(areas, all), [areas, all]);
  const isSearching = query.isLoading || (query.isFetching && !stores);
  const { order, view } = useDeliveryOrder();
  useHandedOrder(isSearching ? undefined : stores, order);
  const { Colors, Fonts, I18n, IconName } = R;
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
        <StoreListView query={query} data={stores ?? none} onItemPress={order} />
      )}
      {view}
    </View>
  );
}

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
