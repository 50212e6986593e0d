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
  /** Drawn at the position. Without it, the map shows a standard pin. */
  view?: ReactNode;
  label?: string;
  /** True if the view moves by itself, as a spinner does. */
  animated?: boolean;
  /**
   * The point of the view that marks the position, as fractions of its width and height. By default this is the
   * middle of the lower edge.
   */
  anchor?: { x: number; y: number };
  /** Markers with a higher order lie above the others. */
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
  /** False turns off moving and zooming by touch. */
  movable?: boolean;
  minZoom?: number;
  maxZoom?: number;
  onMarkerPress?: (id: string) => void;
  onPress?: (position: Coordinates) => void;
  /** A move has begun, by touch or by the app. */
  onRegionChangeStart?: () => void;
  /** The map has stopped moving. */
  onRegionChange?: (region: MapRegion) => void;
  /** The map can now be moved. It shows at least the given region, and more if the map has another shape. */
  onReady?: (shown: MapRegion) => void;
  style?: StyleProp<ViewStyle>;
}
