/*
 * Gives `lazyView` a dynamic import, so this module does not load Leaflet by itself.
 */
import { lazyView } from './lazyView';
import type { MapViewProps } from './map.types';

export const MapView = lazyView<MapViewProps>(async () => (await import('./leafletMap.web')).LeafletMap);
