/*
 * Joins the map and the sheet around one state from `useNearestStores`. A press on a marker or a
 * row goes to `select`, which changes the chosen store and the centre; the map then moves there,
 * and the sheet redraws its rows. The sheet reports back in two ways: `top` follows each movement
 * and drives the animations, while `onSettled` updates `isExpanded` once it rests.
 */
import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';

import { openAppointmentWebsite } from '#/action/appointments';
import type { TabProps } from '#/app/gate/shell';
import { Communication } from '#/core/communication';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { POSITION_PATIENCE } from '#/core/location/LocationManager';
import { type Location, locationEqualTo } from '#/core/utils/place';
import { waitAtMost } from '#/core/utils/waiting';
import { MapView } from '#/platform/map';
import type { MapHandle, MapRegion } from '#/platform/map.types';
import { R } from '#/resource/registry';
import { Covered } from '#/uikit/layout/Covered';
import { GPSButton } from '#/uikit/map/GPSButton';
import { storeMarker } from '#/uikit/map/StoreMapItem';

import { NearestSheet, type SheetHandle, sheetHeights } from './NearestSheet';
import type { NearStore } from './nearestStores';
import { NEAR_ROW_HEIGHT, NearStoreRow } from './NearStoreRow';
import { useNearestStores } from './useNearestStores';

const LATITUDE_DELTA = 0.03;
const MOVE_TIME = 300;

/**
 * The width is scaled to the part of the map above the collapsed sheet. On a page 390 wide and 732
 * high, the sheet takes 132, so the longitude spans 0.03 * 390 / 600 = 0.0195.
 */
const around = (place: Location): MapRegion => ({
  ...place,
  latitudeDelta: LATITUDE_DELTA,
  longitudeDelta:
    (LATITUDE_DELTA * R.Dimens.MAX_WIDTH) / (R.Dimens.ContentHeight - sheetHeights(R.Dimens.ContentHeight).collapsed),
});

/** The stores near the member, on a map and in a sheet below it with the nearest first. */
export function SearchStoresMapScreen({ screenProps }: { screenProps: TabProps }) {
  const { rootNavigation, onContentModeChanged } = screenProps;
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const nearest = useNearestStores();
  const { stores, selectedId, centre, position, isLoggedIn, select } = nearest;
  const [isExpanded, setExpanded] = useState(false);
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => onContentModeChanged(isExpanded ? 1 : 0), [isExpanded, onContentModeChanged]);

  const map = useRef<MapHandle>(null);
  const [isReady, setReady] = useState(false);
  // Computed once. Later changes of the centre reach the map through `animateTo`.
  const [initialRegion] = useState(() => around(centre));
  const [seenCentre, setSeenCentre] = useState<Location>(centre);
  // Depends on `isReady` too, so a centre that changed before the map was ready is caught up with.
  // `seenCentre` is set at once, without waiting for the map to report its new region.
  useEffect(() => {
    setSeenCentre(centre);
    if (isReady) map.current?.animateTo(around(centre), MOVE_TIME);
  }, [centre, isReady]);

  // The map moves up with the sheet, so that its centre stays visible.
  const pageHeight = R.Dimens.ContentHeight;
  const { expanded } = sheetHeights(pageHeight);
  const top = useSharedValue(pageHeight);
  // The shift is half the height of the sheet. On a page of 732, the expanded sheet is 408 high
  // and moves the map up by 204; the collapsed one is 132 high and moves it by 66.
  const shift = useAnimatedStyle(() => ({
    transform: [
      {
        translateY: interpolate(
          top.value,
          [pageHeight - expanded, pageHeight],
          [-expanded / 2, 0],
          Extrapolation.CLAMP,
        ),
      },
    ],
  }));
  const fading = useAnimatedStyle(() => ({
    opacity: interpolate(top.value, [pageHeight - expanded, pageHeight - NEAR_ROW_HEIGHT], [0, 1]),
  }));

  // Pressing a row of the expanded sheet keeps the order, so rows do not jump under the finger.
  // The function must change with the selection and `isExpanded`, or the rows would keep an old
  // highlight.
  const renderRow = useCallback(
    (store: NearStore) => (
      <NearStoreRow
        store={store}
        isHighlighted={isExpanded && store.id === selectedId}
        onPress={() => select(store.id, !isExpanded)}
        onBook={() =>
          dispatch(
            openAppointmentWebsite(store, rootNavigation, { useTopBar: true, topBarTitle: R.I18n.t('tab_booking') }),
          )
        }
        onCall={() => Communication.phoneCall(store.phone ?? '', false)}
      />
    ),
    [dispatch, isExpanded, rootNavigation, select, selectedId],
  );

  const [isLocating, setLocating] = useState(false);
  // `nearest.locate` catches a failed position request itself, so the button does not stay busy
  // after one.
  const locate = async () => {
    setLocating(true);
    await waitAtMost(POSITION_PATIENCE, nearest.locate({ explains: true, centres: true }));
    setLocating(false);
  };
  // Compares with what the map shows, so dragging the map away from the member changes the button.
  const isHere = locationEqualTo(position, seenCentre);
  const { ic_gps_active, ic_gps_inactive } = R.Images;
  return (
    <View style={styles.page}>
      <Animated.View style={[StyleSheet.absoluteFill, shift]}>
        <MapView
          ref={map}
          initialRegion={initialRegion}
          markers={stores.flatMap((store) => storeMarker(store, store.id === selectedId) ?? [])}
          showsUser={position !== undefined && isLoggedIn && isFocused}
          onReady={() => setReady(true)}
          onRegionChange={setSeenCentre}
          onMarkerPress={(id) => select(id, !isExpanded)}
          onPress={() => {
            if (!isExpanded) return;
            // Runs before the sheet moves, so the chosen store is already on top when `onSettled`
            // calls `collapse(true)`. That call then changes nothing, and the others keep their
            // order.
            nearest.collapse(false);
            sheet.current?.collapse();
          }}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      {isLoggedIn && (
        <Animated.View style={[styles.gps, fading]}>
          <Covered isCovered={isExpanded}>
            <GPSButton
              state={!position ? 'unknown' : isHere ? 'here' : 'elsewhere'}
              picture={isHere ? ic_gps_active : ic_gps_inactive}
              isBusy={isLocating}
              onPress={() => void locate()}
              style={styles.gpsButton}
            />
          </Covered>
        </Animated.View>
      )}
      <NearestSheet
        ref={sheet}
        stores={stores}
        query={nearest.query}
        renderRow={renderRow}
        top={top}
        onSettled={(isUp) => {
          setExpanded(isUp);
          // After a drag, nothing has reordered the list yet, so the others are sorted by distance
          // here.
          if (!isUp) nearest.collapse(true);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  gps: { bottom: 204, pointerEvents: 'box-none', position: 'absolute', right: 12 },
  gpsButton: { borderRadius: 24, bottom: 0, height: 48, position: 'relative', right: 0, width: 48 },
});
