import 'leaflet/dist/leaflet.css';

import * as Leaflet from 'leaflet';
import { memo, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { View } from 'react-native';

import type { MapMarker, MapRegion, MapViewProps } from './map.types';
import { position } from './position';

/** By default, the preview draws the tiles itself. A deployment can name a map service. */
const TILES = process.env.EXPO_PUBLIC_MAP_TILES ?? '/_tiles/{z}/{x}/{y}.svg';
/** Leaflet adds a marker's vertical position on the screen to its order, so one step is larger than any screen. */
const ORDER_STEP = 10_000;

const pin = (
  <svg width="28" height="40" viewBox="0 0 28 40" aria-hidden>
    <path fill="#d93025" stroke="#fff" d="M14 39C14 30 1 24 1 14a13 13 0 0 1 26 0c0 10-13 16-13 25z" />
    <circle cx="14" cy="14" r="5" fill="#fff" />
  </svg>
);
const userDot = (
  <div style={{ width: 14, height: 14, borderRadius: 10, border: '3px solid #fff', background: '#1a73e8' }} />
);

function toBounds({ latitude, longitude, latitudeDelta, longitudeDelta }: MapRegion): Leaflet.LatLngBoundsLiteral {
  const [up, across] = [latitudeDelta / 2, longitudeDelta / 2];
  return [
    [latitude - up, longitude - across],
    [latitude + up, longitude + across],
  ];
}

function regionOf(map: Leaflet.Map): MapRegion {
  const bounds = map.getBounds();
  const { lat: latitude, lng: longitude } = map.getCenter();
  return {
    latitude,
    longitude,
    latitudeDelta: bounds.getNorth() - bounds.getSouth(),
    longitudeDelta: bounds.getEast() - bounds.getWest(),
  };
}

interface PlacedMarkerProps {
  map: Leaflet.Map;
  marker: MapMarker;
  rank: number;
  /** Must stay the same function. Otherwise all markers render again whenever the map stops moving. */
  onPress?: (id: string) => void;
}

/** React renders into an element that Leaflet moves. */
const PlacedMarker = memo(function PlacedMarker({ map, marker, rank, onPress }: PlacedMarkerProps) {
  const { id, position: place, view = pin, label, anchor = { x: 0.5, y: 1 } } = marker;
  const [box] = useState(() => document.createElement('div'));
  const placed = useRef<Leaflet.Marker>(null);
  useEffect(() => {
    // Without a size, the icon is as large as its content.
    const icon = Leaflet.divIcon({ html: box, className: '', iconSize: undefined });
    const added = Leaflet.marker([0, 0], { icon, interactive: !!onPress, keyboard: !!onPress }).addTo(map);
    added.on('click', () => onPress?.(id));
    placed.current = added;
    return () => void added.remove();
  }, [map, box, id, onPress]);
  useEffect(() => {
    placed.current?.setLatLng([place.latitude, place.longitude]).setZIndexOffset(rank * ORDER_STEP);
    const element = placed.current?.getElement();
    if (!element) return;
    element.setAttribute('aria-label', label ?? '');
    // Leaflet positions the upper left corner with `transform`. `translate` is added to that.
    element.style.translate = `${-100 * anchor.x}% ${-100 * anchor.y}%`;
    element.style.width = 'max-content';
  }, [place.latitude, place.longitude, rank, label, anchor.x, anchor.y, onPress]);
  return createPortal(view, box);
});

function UserPosition({ map }: { map: Leaflet.Map }) {
  const [place, setPlace] = useState<MapMarker['position']>();
  // Without a position there is no dot. The screen around the map tells the member why.
  useEffect(() => position.watch(setPlace, () => setPlace(undefined)), []);
  if (!place) return null;
  return (
    <PlacedMarker map={map} marker={{ id: '', position: place, view: userDot, anchor: { x: 0.5, y: 0.5 } }} rank={0} />
  );
}

export function LeafletMap(props: MapViewProps) {
  const { ref, initialRegion, markers, showsUser, movable = true, minZoom, maxZoom, style } = props;
  const place = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<Leaflet.Map>();
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  const [press] = useState(() => (id: string) => latest.current.onMarkerPress?.(id));

  useEffect(() => {
    const container = place.current as HTMLDivElement;
    const created = Leaflet.map(container, {
      attributionControl: false,
      zoomControl: false,
      // Allows every zoom, so that the map shows exactly the requested region and not the next whole zoom level.
      zoomSnap: 0,
      ...{ minZoom, maxZoom, dragging: movable, touchZoom: movable, doubleClickZoom: movable },
      ...{ scrollWheelZoom: movable, boxZoom: movable, keyboard: movable },
    });
    Leaflet.tileLayer(TILES).addTo(created);
    let ready = false;
    const sized = new ResizeObserver(() => {
      if (!container.clientWidth || !container.clientHeight) return;
      created.invalidateSize({ animate: false });
      if (ready) return;
      ready = true;
      created.fitBounds(toBounds(initialRegion), { animate: false });
      created.on('movestart', () => latest.current.onRegionChangeStart?.());
      created.on('moveend', () => latest.current.onRegionChange?.(regionOf(created)));
      created.on('click', ({ latlng }) => latest.current.onPress?.({ latitude: latlng.lat, longitude: latlng.lng }));
      setMap(created);
    });
    sized.observe(container);
    return () => {
      sized.disconnect();
      setMap(undefined);
      created.remove();
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the region only counts at the start
  }, [minZoom, maxZoom, movable]);

  useImperativeHandle(
    ref,
    () => ({
      animateTo: (region, duration = 500) => void map?.flyToBounds(toBounds(region), { duration: duration / 1000 }),
    }),
    [map],
  );
  // Not earlier, because the caller may move the map at once.
  useEffect(() => {
    if (map) latest.current.onReady?.(regionOf(map));
  }, [map]);

  const orders = [...new Set(markers.map(({ order = 0 }) => order))].sort((a, b) => a - b);
  return (
    <View style={style}>
      {/* Leaflet raises all SVGs, even those of a marker's view, above what the view shows on top of them. */}
      <style>{'.leaflet-map-pane .leaflet-marker-icon svg { z-index: auto }'}</style>
      {/* The `zIndex` keeps Leaflet's layers below everything that lies over the map. */}
      <div ref={place} style={{ position: 'absolute', inset: 0, zIndex: 0 }} />
      {map &&
        markers.map((marker) => (
          <PlacedMarker
            key={marker.id}
            map={map}
            marker={marker}
            rank={orders.indexOf(marker.order ?? 0)}
            onPress={press}
          />
        ))}
      {map && showsUser && <UserPosition map={map} />}
    </View>
  );
}
