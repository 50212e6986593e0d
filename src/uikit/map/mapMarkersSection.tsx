/*
 * Gallery samples of the map markers. The first two groups draw `SearchMapMarker` by itself in its
 * various states, and the other two put markers on live maps. `SearchMap` takes both its markers
 * and its press handler from `useSearchMapMarkers`, while `CategoryMap` builds its markers with
 * `storeMarker` at each render and keeps the selected one itself. Nearly all samples are copies of
 * the `ginza` record with a few fields replaced.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { MapView } from '#/platform/map';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { type MarkedStore, SearchMapMarker } from './SearchMapMarker';
import { storeMarker } from './StoreMapItem';
import { useSearchMapMarkers } from './useSearchMapMarkers';

const logoUrl = '/_media/brand-yakiniku.png';
const ginza: MarkedStore = { id: 'ginza', namePublic: '銀座店', logoUrl, mapX: '35.671', mapY: '139.765' };
/**
 * 'left' and 'right' have the same position, so only their anchors keep the two bubbles apart.
 * 'closed' is the one that `isOpen` turns down.
 */
const stores: MarkedStore[] = [
  ginza,
  { ...ginza, id: 'left', namePublic: '丸の内店', mapX: '35.684', mapY: '139.75', typeAnchor: 'left' },
  { ...ginza, id: 'right', namePublic: '丸の内 離れ', mapX: '35.684', mapY: '139.75', typeAnchor: 'right' },
  { ...ginza, id: 'closed', namePublic: '休業中', mapX: '35.66', mapY: '139.74' },
];
const region = { latitude: 35.675, longitude: 139.752, latitudeDelta: 0.05, longitudeDelta: 0.05 };
/**
 * Defined outside the component so that it stays the same function between renders. The hook
 * computes its markers again when it gets another one.
 */
const isOpen = ({ id }: MarkedStore) => id !== 'closed';

/** The spinner of a pressed store stays until the next store is pressed. */
function SearchMap() {
  const [chosen, setChosen] = useState('');
  const finish = useRef<() => void>(undefined);
  const map = useSearchMapMarkers({
    stores,
    isEnabled: isOpen,
    // The previous spinner has to end before `finish` is overwritten, or its `done` would be lost
    // and it would turn forever. A second press on a waiting store does not get here, because the
    // hook ignores it.
    onMarkerPressed: ({ namePublic = '' }, done) => {
      finish.current?.();
      finish.current = done;
      setChosen(namePublic);
    },
  });
  return (
    <>
      <MapView initialRegion={region} style={{ height: 300 }} {...map} />
      <AppText text={`= ${chosen}`} />
    </>
  );
}

function CategoryMap() {
  const [selected, setSelected] = useState('cafe');
  // 'other' is not among the known categories and gets the 'none' picture. The latitudes run from
  // 35.66 to 35.69, inside the region's 35.65 to 35.70.
  const markers = ['beauty', 'cafe', 'restaurant', 'other'].flatMap((name, index) => {
    const place = { mapX: String(35.66 + index * 0.01), mapY: '139.752' };
    return storeMarker({ id: name, name, categories: [{ name }], ...place }, name === selected) ?? [];
  });
  // Each marker's id is its category name, so the pressed id can be stored as the selection
  // directly.
  return <MapView initialRegion={region} style={{ height: 300 }} markers={markers} onMarkerPress={setSelected} />;
}

function Section() {
  const long = { ...ginza, namePublic: '銀座コリドー街 炭火焼肉 本館特別個室' };
  return (
    <>
      <State name="bubbles">
        <SearchMapMarker data={ginza} />
        <SearchMapMarker data={long} />
        <SearchMapMarker data={{ ...ginza, logoUrl: '' }} />
        <SearchMapMarker data={{ ...ginza, logoUrl: 'data:image/png;base64,none' }} />
        <SearchMapMarker data={ginza} loading />
        <SearchMapMarker data={ginza} enabled={false} />
      </State>
      <State name="two at one place">
        <View style={{ flexDirection: 'row' }}>
          <SearchMapMarker data={{ ...ginza, typeAnchor: 'right' }} />
          <SearchMapMarker data={{ ...ginza, typeAnchor: 'left' }} />
        </View>
      </State>
      <State name="stores to choose from" wide>
        <SearchMap />
      </State>
      <State name="by category" wide>
        <CategoryMap />
      </State>
    </>
  );
}

export const mapMarkersSection: GallerySection = { name: 'MapMarkers', Section };
