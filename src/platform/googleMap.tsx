import { memo, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import NativeMap, { Marker, PROVIDER_GOOGLE } from 'react-native-maps';

import type { MapMarker, MapRegion, MapViewProps } from './map.types';

/** The map shows a snapshot of each marker's view. For this many milliseconds after a change, it takes new ones. */
const REDRAW_TIME = 1000;

/** The region that a map of this size shows when it is given `region`. Not all maps report it before they are moved. */
function fitted(region: MapRegion, { width, height }: { width: number; height: number }): MapRegion {
  if (!width || !height) return region;
  // Towards the poles a degree of latitude takes more room than one of longitude.
  const stretch = Math.cos((region.latitude * Math.PI) / 180);
  const degreesPerPoint = Math.max(region.longitudeDelta / width, region.latitudeDelta / stretch / height);
  return { ...region, longitudeDelta: degreesPerPoint * width, latitudeDelta: degreesPerPoint * height * stretch };
}

interface DrawnMarkerProps {
  marker: MapMarker;
  /** Must stay the same function. Otherwise all markers render again whenever the map stops moving. */
  onPress: (id: string) => void;
}

const DrawnMarker = memo(function DrawnMarker({ marker, onPress }: DrawnMarkerProps) {
  const { id, position, view, label, animated = false, anchor = { x: 0.5, y: 1 }, order } = marker;
  const [changing, setChanging] = useState(true);
  useEffect(() => {
    setChanging(true);
    const timer = setTimeout(() => setChanging(false), REDRAW_TIME);
    return () => clearTimeout(timer);
  }, [view]);
  return (
    <Marker
      identifier={id}
      coordinate={position}
      anchor={anchor}
      zIndex={order}
      accessibilityLabel={label}
      tracksViewChanges={changing || animated}
      onPress={() => onPress(id)}
    >
      {view}
    </Marker>
  );
});

export function GoogleMap(props: MapViewProps) {
  const { ref, initialRegion, markers, showsUser, movable = true, minZoom, maxZoom, style } = props;
  const { onMarkerPress, onPress, onRegionChangeStart, onRegionChange, onReady } = props;
  const map = useRef<NativeMap>(null);
  const size = useRef({ width: 0, height: 0 });
  const latestPress = useRef(onMarkerPress);
  useLayoutEffect(() => {
    latestPress.current = onMarkerPress;
  });
  const [press] = useState(() => (id: string) => latestPress.current?.(id));
  useImperativeHandle(
    ref,
    () => ({ animateTo: (region, duration = 500) => map.current?.animateToRegion(region, duration) }),
    [],
  );
  return (
    <View
      style={style}
      onLayout={({ nativeEvent: { layout } }) => {
        size.current = layout;
      }}
    >
      <NativeMap
        ref={map}
        provider={PROVIDER_GOOGLE}
        style={{ flex: 1 }}
        initialRegion={initialRegion}
        showsUserLocation={showsUser}
        showsMyLocationButton={false}
        toolbarEnabled={false}
        moveOnMarkerPress={false}
        scrollEnabled={movable}
        zoomEnabled={movable}
        rotateEnabled={movable}
        pitchEnabled={movable}
        minZoomLevel={minZoom}
        maxZoomLevel={maxZoom}
        onPress={({ nativeEvent: { action, coordinate } }) => {
          if (action !== 'marker-press') onPress?.(coordinate);
        }}
        onRegionChangeStart={onRegionChangeStart && (() => onRegionChangeStart())}
        onRegionChangeComplete={onRegionChange && ((region) => onRegionChange(region))}
        onMapReady={onReady && (() => onReady(fitted(initialRegion, size.current)))}
      >
        {markers.map((marker) => (
          <DrawnMarker key={marker.id} marker={marker} onPress={press} />
        ))}
      </NativeMap>
    </View>
  );
}
