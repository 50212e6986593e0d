import { useMemo, useRef, useState } from 'react';

import { locationOf } from '#/core/utils/place';
import type { MapMarker, MapViewProps } from '#/platform/map.types';

import { type MarkedStore, SearchMapMarker } from './SearchMapMarker';

/** The point of the bubble that lies on the store's position: the end of its tip. */
const anchors = { left: { x: 0, y: 1 }, right: { x: 1, y: 1 }, center: { x: 0.5, y: 1 } };

function toMarker(store: MarkedStore, enabled: boolean, loading = false): MapMarker | undefined {
  const position = locationOf(store);
  return (
    position && {
      id: store.id,
      position,
      label: store.namePublic,
      view: <SearchMapMarker data={store} enabled={enabled} loading={loading} />,
      animated: loading,
      anchor: anchors[store.typeAnchor ?? 'center'],
      // Markers further down on the map cover those above them.
      order: -(position.latitude + position.longitude) * 1000,
    }
  );
}

interface SearchMapMarkersOptions<Store> {
  stores: readonly Store[];
  /** Whether a store can be chosen. Pass the same function as long as its results are the same. */
  isEnabled?: (store: Store) => boolean;
  /** Called with the store that was pressed. Its marker shows a spinner until `done` is called. */
  onMarkerPressed: (store: Store, done: () => void) => void;
}

const always = () => true;

/** Stores as markers. Spread the result into the props of a `MapView`. */
export function useSearchMapMarkers<Store extends MarkedStore>(
  options: SearchMapMarkersOptions<Store>,
): Pick<MapViewProps, 'markers' | 'onMarkerPress'> {
  const { stores, isEnabled = always, onMarkerPressed } = options;
  const [loading, setLoading] = useState<readonly string[]>([]);
  // The map redraws a marker that gets a new view, so markers without a spinner keep theirs.
  const drawn = useRef(new WeakMap<MarkedStore, { enabled: boolean; marker: MapMarker | undefined }>());
  const resting = useMemo(
    () =>
      stores.flatMap((store) => {
        const enabled = isEnabled(store);
        const before = drawn.current.get(store);
        if (before?.enabled === enabled) return before.marker ?? [];
        const marker = toMarker(store, enabled);
        drawn.current.set(store, { enabled, marker });
        return marker ?? [];
      }),
    [stores, isEnabled],
  );
  const markers = useMemo(() => {
    const busy = stores.filter(({ id }) => loading.includes(id)).flatMap((store) => toMarker(store, true, true) ?? []);
    return resting.map((marker) => busy.find(({ id }) => id === marker.id) ?? marker);
  }, [stores, resting, loading]);
  return {
    markers,
    onMarkerPress: (id) => {
      const store = stores.find((each) => each.id === id);
      if (!store || !isEnabled(store) || loading.includes(id)) return;
      setLoading((ids) => [...ids, id]);
      onMarkerPressed(store, () => setLoading((ids) => ids.filter((each) => each !== id)));
    },
  };
}
