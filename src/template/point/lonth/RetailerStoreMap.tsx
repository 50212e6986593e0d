/*
 * Shows stores as markers on a map in the upper 40% and as a scrolling list in the lower 60%, with
 * one selection for both. Selection and centre belong to the parent: a press on a marker or a row
 * only reports the store, and the new props then highlight it and move the map. The list fades in
 * with `mapMode` and reports how far it is scrolled.
 */
import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { MapView } from '#/platform/map';
import type { MapHandle, MapRegion } from '#/platform/map.types';
import type { Coordinates } from '#/platform/position.types';
import { R } from '#/resource/registry';
import { storeMarker } from '#/uikit/map/StoreMapItem';

import { STORE_ROW_HEIGHT, RetailerStoreRow, StoreSeparator } from './RetailerStoreRow';
import type { RetailerStore } from './useRetailerStores';

interface RetailerStoreMapProps {
  stores: readonly RetailerStore[];
  selected: string;
  onSelect: (store: RetailerStore) => void;
  /** The centre of the map. If undefined, there is only the list. */
  centre: Coordinates | undefined;
  mapMode: SharedValue<number>;
  onScroll: (offset: number) => void;
}

/** Height of the map in degrees. */
const SPAN = 0.01;

/**
 * Degrees per point are the same in both directions, with the map's height taken as 0.42 of the
 * content height. A screen 400 wide with 800 of content gives 0.01 * 400 / 336, about 0.0119
 * degrees of longitude.
 */
function regionAround(centre: Coordinates): MapRegion {
  const { MAX_WIDTH, ContentHeight } = R.Dimens;
  return { ...centre, latitudeDelta: SPAN, longitudeDelta: (SPAN * MAX_WIDTH) / (0.42 * ContentHeight) };
}

function StoresOnMap(
  props: Pick<RetailerStoreMapProps, 'stores' | 'selected'> & { centre: Coordinates; onPress: (id: string) => void },
) {
  const { stores, selected, centre, onPress } = props;
  const { latitude, longitude } = centre;
  const map = useRef<MapHandle>(null);
  // The place to which the map was last sent. It starts as the first centre, which `initialRegion`
  // already shows, so the first run of the effect moves nothing.
  const shown = useRef(centre);
  // Depends on the two numbers and not on the object, so a new object for the same place starts no
  // animation.
  useEffect(() => {
    if (shown.current.latitude === latitude && shown.current.longitude === longitude) return;
    shown.current = { latitude, longitude };
    map.current?.animateTo(regionAround(shown.current), 300);
  }, [latitude, longitude]);
  // A store for which `storeMarker` returns null or undefined adds an empty list to `flatMap` and
  // gets no marker.
  return (
    <MapView
      ref={map}
      initialRegion={regionAround(centre)}
      movable={false}
      markers={stores.flatMap(
        (store) => storeMarker({ ...store, name: store.namePublic }, store.id === selected) ?? [],
      )}
      onMarkerPress={onPress}
      style={styles.map}
    />
  );
}

/** The retailer's stores on a map, and as a list below it. */
export function RetailerStoreMap({ stores, selected, onSelect, centre, mapMode, onScroll }: RetailerStoreMapProps) {
  const select = (id: string) => {
    const store = stores.find((each) => each.id === id);
    // An id that is not in the current list is ignored.
    if (store) onSelect(store);
  };
  const appearance = useAnimatedStyle(() => ({ opacity: mapMode.value }));
  return (
    <View style={StyleSheet.absoluteFill}>
      {centre && <StoresOnMap stores={stores} selected={selected} centre={centre} onPress={select} />}
      <Animated.View style={[styles.list, appearance]}>
        <FlatList
          data={stores}
          extraData={selected}
          keyExtractor={({ id }) => id}
          getItemLayout={(_, index) => {
            // With fixed lengths the list can place rows without measuring them. An item is a row
            // and its separator, so row 3 starts at 3 * (120 + hairline). Both heights must match
            // what is drawn, or the rows would be misplaced.
            const length = STORE_ROW_HEIGHT + StyleSheet.hairlineWidth;
            return { index, length, offset: index * length };
          }}
          renderItem={({ item }) => (
            <RetailerStoreRow store={item} isSelected={item.id === selected} onSelect={select} />
          )}
          ItemSeparatorComponent={StoreSeparator}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y)}
          contentContainerStyle={styles.rows}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  map: { height: '40%', width: '100%' },
  list: { bottom: 0, height: '60%', left: 0, position: 'absolute', right: 0 },
  // Room for the strip of the card, which lies over the end of the list.
  rows: { paddingBottom: 98 },
});
