import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { Coordinates } from './position.types';

export interface MapRegion extends Coordinates {
  latitudeDelta: number;
  longitudeDelta: number;
}
export interface MapMarker {
  id: string;
  position: Coordinates;
  /** Drawn at the position; without it the platform's own pin. */
  view?: ReactNode;
  label?: string;
  /** The view moves by itself, as a spinner does. */
  animated?: boolean;
  /** The point of the view that stands on the position, as shares of its width and height; else its lower middle. */
  anchor?: { x: number; y: number };
  /** Higher lies above lower. */
  order?: number;
}
export interface MapHandle {
  animateTo(region: MapRegion, duration?: number): void;
}
export interface MapViewProps {
  ref?: Ref<MapHandle>;
  initialRegion: MapRegion;
  markers: MapMarker[];
  showsUser?: boolean;
  /** Off keeps the map from being moved and zoomed by touch. */
  movable?: boolean;
  minZoom?: number;
  maxZoom?: number;
  onMarkerPress?: (id: string) => void;
  onPress?: (position: Coordinates) => void;
  /** A move has begun, by touch or by the app. */
  onRegionChangeStart?: () => void;
  /** The map has come to rest. */
  onRegionChange?: (region: MapRegion) => void;
  /** It can be moved. It shows at least the region that it was given, and more of it where its own shape differs. */
  onReady?: (shown: MapRegion) => void;
  style?: StyleProp<ViewStyle>;
}
