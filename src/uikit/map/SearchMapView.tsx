/*
 * Draws stores as markers and ties the map's movements to the rest of the page. When the map comes
 * to rest, its region goes to the GPS button's state and to the hook that picks the markers to
 * draw. In the other direction, `useMemberPosition` moves the map through `moveTo`, which holds a
 * move back until the map is ready. The map itself is mounted only after the page has settled.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppStore } from '#/core/hooks/useAppStore';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { type Location, locationEqualTo, validateLocation } from '#/core/utils/place';
import type { StoreRecord } from '#/database/records/store';
import { MapView } from '#/platform/map';
import type { MapHandle, MapRegion } from '#/platform/map.types';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { useBottomInset } from '#/uikit/page/useInsets';
import { AppText } from '#/uikit/text/AppText';

import { defaultLocation } from './defaultLocation';
import { GPSButton } from './GPSButton';
import { takesOrdersNow, useMapStores } from './mapStores';
import { useMarkersInSight } from './useMarkersInSight';
import { memberPosition, useMemberPosition } from './useMemberPosition';
import { useSearchMapMarkers } from './useSearchMapMarkers';

export interface SearchMapProps {
  /** Called with the store that was pressed. Its marker shows a spinner until `done` is called. */
  onStoreClicked?: (store: StoreRecord, done: () => void) => void;
  /** Called in place of `onStoreClicked`, without a spinner. */
  storeSelectedAction?: (store: StoreRecord) => void;
  /** 'takeout' shows only stores that take orders. */
  type?: 'favorite' | 'takeout';
}

const MOVE_TIME = 500;

const around = (centre: Location): MapRegion => ({
  ...centre,
  latitudeDelta: R.Dimens.DEFAULT_LATITURE_DELTA,
  longitudeDelta: R.Dimens.DEFAULT_LONGITUDE_DELTA,
});

/** Whether the opening transition has ended. A page in a tab has none. Others move with the stack around the map. */
function useIsSettled(): boolean {
  const host = useNavigation().getParent();
  // Without a parent navigator the type is undefined, so this starts as false and waits for
  // `useTransitionEnd`.
  const [isSettled, setSettled] = useState(host?.getState()?.type === 'tab');
  useTransitionEnd(() => setSettled(true), host);
  return isSettled;
}

/** Lets the page move the map. A move waits until the map is ready, and is ignored while the map already moves. */
function useMovableMap() {
  const ref = useRef<MapHandle>(null);
  // Refs, because these flags change while the map moves and must neither cause a render nor give
  // `moveTo` a new identity.
  const isMoving = useRef(false);
  const isReady = useRef(false);
  // Holds one region only. A second move before the map is ready replaces the first.
  const waiting = useRef<MapRegion>(undefined);
  const moveTo = useCallback((place: Location) => {
    // A move dropped here is not kept for later. An invalid place is dropped as well, before it
    // can reach the map.
    if (isMoving.current || !validateLocation(place)) return;
    if (isReady.current) ref.current?.animateTo(around(place), MOVE_TIME);
    else waiting.current = around(place);
  }, []);
  const onReady = useCallback(() => {
    isReady.current = true;
    if (waiting.current) ref.current?.animateTo(waiting.current, MOVE_TIME);
    waiting.current = undefined;
  }, []);
  return { ref, isMoving, moveTo, onReady };
}

/** All stores on a map, around the member's position if it is known. */
export function SearchMapView({ screenProps = {} }: { screenProps?: SearchMapProps }) {
  const { type, onStoreClicked, storeSelectedAction } = screenProps;
  const paddingBottom = useBottomInset();
  const forOrders = type === R.Enums.SEARCH_STORE_TYPE.TAKEOUT;
  const { getState } = useAppStore();
  const [fallback] = useState(defaultLocation);
  // Computed once. A position that becomes known later does not change this region; the map gets
  // there by `moveTo`.
  const [initialRegion] = useState(() => around(memberPosition(getState()) ?? fallback));
  const [centre, setCentre] = useState<Location>(initialRegion);
  // The same place as `centre`, but readable at any time without a render. `centre` is state
  // because the GPS button must change when the map rests on the member's position or leaves it.
  const latestCentre = useRef<Location>(initialRegion);

  const map = useMovableMap();
  const isSettled = useIsSettled();
  const { position, locate } = useMemberPosition({ isSettled, moveTo: map.moveTo, fallback, centre: latestCentre });

  const { drawn, isElsewhere, cameToRest, isWaiting } = useMarkersInSight(useMapStores(forOrders));
  const markers = useSearchMapMarkers({
    stores: drawn,
    isEnabled: forOrders ? takesOrdersNow : undefined,
    // `storeSelectedAction` wins over `onStoreClicked`, even while `isWaiting()` is true. Every
    // path must lead to `done`, or the marker keeps its spinner: it is called here at once, except
    // when `onStoreClicked` receives it and has to call it.
    onMarkerPressed(store, done) {
      if (storeSelectedAction) {
        storeSelectedAction(store);
        done();
      } else if (isWaiting() || !onStoreClicked) done();
      else onStoreClicked(store, done);
    },
  });

  // Also runs when the map becomes ready, so the first markers do not depend on a movement. If
  // `isMoving` were not cleared here, `moveTo` would ignore later requests.
  const rest = (region: MapRegion) => {
    map.isMoving.current = false;
    latestCentre.current = region;
    setCentre(region);
    cameToRest(region);
  };
  const notice = R.I18n.t('search_map_no_store_in_sight');
  useAnnouncement(isElsewhere ? notice : undefined);
  return (
    <View style={[styles.page, { paddingBottom }]}>
      <View style={styles.page}>
        {isSettled && (
          <MapView
            {...markers}
            ref={map.ref}
            initialRegion={initialRegion}
            showsUser={position !== undefined}
            minZoom={5}
            maxZoom={18}
            onRegionChangeStart={() => {
              // From here until `rest`, `moveTo` does nothing, so the page does not pull the map
              // away during a movement.
              map.isMoving.current = true;
            }}
            onRegionChange={rest}
            onReady={(shown) => {
              // `rest` comes first, so that the region shown is recorded before a waiting move
              // starts and changes it.
              rest(shown);
              map.onReady();
            }}
            style={styles.page}
          />
        )}
        {isElsewhere && (
          <View style={[styles.notice, R.Layout.shadowStyle]}>
            <AppText style={styles.noticeText} text={notice} />
          </View>
        )}
        <GPSButton
          state={!position ? 'unknown' : locationEqualTo(position, centre) ? 'here' : 'elsewhere'}
          onPress={() => {
            // A press counts even during a movement. Without this reset, `moveTo` would drop the
            // move that `locate` asks for.
            map.isMoving.current = false;
            locate();
          }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  notice: {
    alignSelf: 'center',
    backgroundColor: 'white',
    borderRadius: 8,
    maxWidth: '90%',
    padding: 12,
    pointerEvents: 'none',
    position: 'absolute',
    top: 16,
  },
  noticeText: { fontSize: 14, lineHeight: 21, textAlign: 'center' },
});
