import { StyleSheet, View } from 'react-native';

import { locationOf } from '#/core/utils/place';
import type { MapMarker } from '#/platform/map.types';
import { Picture } from '#/platform/picture';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';

interface CategorisedStore {
  id: string;
  name?: string;
  mapX?: string | number;
  mapY?: string | number;
  categories?: readonly { name?: string }[];
}

const kinds = new Map([
  ['beauty', 'salon'],
  ['cafe', 'coffee'],
  ['restaurant', 'restaurant'],
] as const);

/** The picture for a store's first category. 0 if the edition has none. */
export function categoryMarker(categories: CategorisedStore['categories'], selected: boolean): ImageAsset {
  const kind = kinds.get(categories?.[0]?.name as never) ?? 'none';
  return R.Images[selected ? (`ic_marker_${kind}_selected` as const) : (`ic_marker_${kind}` as const)];
}

interface StoreMapItemProps {
  store: CategorisedStore;
  selected?: boolean;
}

/** A store on the map, shown as the picture of its category. */
export function StoreMapItem({ store, selected = false }: StoreMapItemProps) {
  return (
    <View style={[styles.place, { opacity: selected ? 1 : 0.75 }]}>
      <Picture source={categoryMarker(store.categories, selected)} resizeMode="contain" style={styles.picture} />
    </View>
  );
}

/** The store as a marker for a `MapView`. If the edition has no picture, the map shows its own pin. */
export function storeMarker(store: CategorisedStore, selected = false): MapMarker | undefined {
  const position = locationOf(store);
  const hasPicture = categoryMarker(store.categories, selected) !== 0;
  return (
    position && {
      id: store.id,
      position,
      label: store.name,
      view: hasPicture ? <StoreMapItem store={store} selected={selected} /> : undefined,
      order: selected ? 1 : 0,
    }
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', height: 44, justifyContent: 'flex-end', width: 44 },
  picture: { height: 40, width: 40 },
});
