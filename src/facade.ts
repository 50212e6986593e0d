/**
 * What an edition with its own code may import from the core. Files inside `src` never import this file: it loads every
 * room, including the log, the database and the store.
 */
import { ConfigLoader as environments } from '#/core/config/ConfigLoader';
import { fetchConfiguration, fetchRemoteConfig } from '#/core/config/remoteConfig';
import { memberSelector } from '#/store/selectors/memberSelector';
import { listFavoriteStoreSelector, listStoreEnableSelector, markerSelector } from '#/store/selectors/storeSelectors';

export { Action } from '#/action/Action';
export { withNavigationContainer } from '#/app/gate/navigationWrappers';
export { Analytics } from '#/core/analytics/Analytics';
export { AppInfo } from '#/core/appInfo';
export { Communication } from '#/core/communication';
export { Cookie } from '#/core/cookie';
export { LocationManager } from '#/core/location/LocationManager';
export { Permission } from '#/core/permission';
export { Timer } from '#/core/timer';
export { Utils } from '#/core/utils/utils';
export { Database } from '#/database/Database';
export { StoreService } from '#/database/StoreService';
export { MapView } from '#/platform/map';
export { R } from '#/resource/registry';
export { reducers } from '#/store/rootReducer';
export { configureStore } from '#/store/store';
export { T } from '#/template/registry';
export { storeMarker } from '#/uikit/map/StoreMapItem';
export { useSearchMapMarkers } from '#/uikit/map/useSearchMapMarkers';
export { UIKit } from '#/uikit/UIKit';

// Only editions use these.
export { getRankInfo } from '#/store/selectors/pointAccount';
export {
  withFocusedNavigationState,
  withFocusUpdateView,
  withInsideNavigationState,
} from '#/app/gate/navigationWrappers';
export { FetchStatusMap } from '#/core/events/FetchStatusMap';
export { useKeyboardShow } from '#/core/hooks/useKeyboardShow';
export { useScrollable } from '#/core/hooks/useScrollable';
export { useScrollableHandler } from '#/core/hooks/useScrollableHandler';
export { useThrottle } from '#/core/hooks/useThrottle';

/** Extends the core's own loader instead of a copy, so that both share one state. */
export const ConfigLoader = Object.assign(environments, { fetchConfiguration, fetchRemoteConfig });

export const selector = { listFavoriteStoreSelector, listStoreEnableSelector, markerSelector, memberSelector };

// Safe-area components and hooks. The exports above win where a name is the same.
export * from 'react-native-safe-area-context';
