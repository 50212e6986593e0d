import { useMemo, useRef, useState } from 'react';

import { locationOf } from '#/core/utils/place';
import type { MapMarker, MapViewProps } from '#/platform/map.types';

import { type MarkedStore, SearchMapMarker } from './SearchMapMarker';

/** What stands on the store's place: the end of the bubble's tip. */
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
      // Those further down lie over those behind them.
      order: -(position.latitude + position.longitude) * 1000,
    }
  );
}

interface SearchMapMarkersOptions<Store> {
  stores: readonly Store[];
  /** Whether a store can be chosen; the same function as long as its answers are the same. */
  isEnabled?: (store: Store) => boolean;
  /** Takes the store that was pressed; its marker shows a spinner until `done` is called. */
  onMarkerPressed: (store: Store, done: () => void) => void;
}

const always = () => true;

/** Stores as markers for a `MapView`, which takes the result as it is. */
export function useSearchMapMarkers<Store extends MarkedStore>(
  options: SearchMapMarkersOptions<Store>,
): Pick<MapViewProps, 'markers' | 'onMarkerPress'> {
  const { stores, isEnabled = always, onMarkerPressed } = options;
  const [loading, setLoading] = useState<readonly string[]>([]);
  // The map draws a marker anew when its view is another one, so those at rest keep theirs.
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
