/*
 * Draws the stores that deliver to an address as cards in a list, with a heading above them, or a
 * message when there are none. The state of the fetch and the rows come in as separate props and
 * meet in `FetchedList`. A press on a card hands the whole `DeliveryStore` to `onItemPress`, so
 * the page learns the delivery area together with the store.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { AppText } from '#/uikit/text/AppText';

import type { DeliveryStore } from './deliveryStores';

interface StoreListViewProps {
  query: Fetch;
  data: readonly DeliveryStore[];
  /** Stores deliver to the address, but not now. */
  isClosed: boolean;
  /** Wrap it in `useCallback`: a new function redraws all rows. */
  onItemPress: (item: DeliveryStore) => void;
}

/**
 * The key is the id of the area, since `deliveryStores` makes one entry per area and two areas may
 * name the same store.
 */
const keyOf = ({ area }: DeliveryStore) => area.id;

/** The stores that deliver to the chosen address. */
export function StoreListView({ query, data, isClosed, onItemPress }: StoreListViewProps) {
  // Keeps its identity as long as `onItemPress` does, which is why that prop has to be stable.
  const renderRow = useCallback(
    (item: DeliveryStore) => <StoreCard item={item} onPress={onItemPress} />,
    [onItemPress],
  );
  // `isClosed` changes just the message, not the rows. With no rows and `isClosed` true, the
  // member reads that no store takes orders now, not that none was found.
  const reason = isClosed ? 'delivery_no_store_takes_orders_now' : 'delivery_not_found_stores_for_address';
  return (
    <FetchedList
      query={query}
      rows={data}
      keyOf={keyOf}
      renderRow={renderRow}
      contentContainerStyle={styles.list}
      header={
        data.length > 0 ? (
          <AppText
            role="heading"
            aria-level={2}
            style={[styles.heading, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]}
            text={R.I18n.t('delivery_select_your_store')}
          />
        ) : undefined
      }
      empty={<EmptyView icon={R.IconName.ic_location} text={R.I18n.t(reason)} />}
    />
  );
}

/** A store with its delivery time and its business hours. */
export function StoreCard({ item, onPress }: { item: DeliveryStore; onPress: (item: DeliveryStore) => void }) {
  const { store, area } = item;
  const { Colors, Fonts, I18n, Images } = R;
  // A missing or zero waiting time gives an empty text, so the row keeps its name and shows no
  // number.
  const waiting = area.waiting ? I18n.t('delivery_time_waiting', { waiting: area.waiting }) : '';
  // Of the business hours the card shows the first line: '10:00-22:00\nClosed on Monday' becomes
  // '10:00-22:00'. A store without hours passes undefined.
  return (
    <View style={styles.place}>
      <PressArea onPress={() => onPress(item)} style={styles.card}>
        <View style={styles.store}>
          <LogoHolder source={{ uri: store.logoUrl }} thumbnail={Images.ic_placeholder} style={styles.logo} />
          <View style={styles.texts}>
            <AppText
              numberOfLines={2}
              style={[styles.name, { color: Colors.light_black, fontFamily: Fonts.bold }]}
              text={store.namePublic}
            />
            {store.address ? <AppText numberOfLines={1} style={styles.detail} text={store.address} /> : null}
          </View>
        </View>
        <Fact name={I18n.t('delivery_time_now')} value={waiting} />
        <Fact name={I18n.t('delivery_business_hour')} value={store.businessHours?.split('\n', 1)[0]} />
      </PressArea>
    </View>
  );
}

/**
 * The value may wrap to two lines and then gets a smaller font, so a long one stays beside its
 * name.
 */
const Fact = ({ name, value }: { name: string; value: string | undefined }) => (
  <View style={styles.fact}>
    <AppText style={styles.detail} text={name} />
    <AppText adjustsFontSizeToFit numberOfLines={2} style={[styles.value, { fontFamily: R.Fonts.bold }]} text={value} />
  </View>
);

/**
 * `flexGrow` on `store` takes up the spare height and keeps the facts at the bottom of a card.
 * With two facts of 40 and the border, a card of 148 leaves 66 for the logo and the name.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: 16 },
  heading: { fontSize: 16, paddingVertical: 16 },
  place: { paddingBottom: 16 },
  card: {
    backgroundColor: 'white',
    borderColor: '#0000001A',
    borderRadius: 8,
    borderWidth: 1,
    minHeight: 148,
    paddingHorizontal: 16,
  },
  store: { alignItems: 'center', flexDirection: 'row', flexGrow: 1, gap: 12, paddingVertical: 8 },
  logo: { height: 44, width: 44 },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 16 },
  detail: { color: '#666666', fontSize: 12 },
  fact: {
    alignItems: 'center',
    borderTopColor: '#0000001A',
    borderTopWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 16,
    justifyContent: 'space-between',
    minHeight: 40,
    paddingVertical: 8,
  },
  value: { color: '#1A1A1A', flexShrink: 1, fontSize: 14 },
});
