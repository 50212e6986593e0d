/**
 * The core's one door for an edition that brings code of its own. Nothing inside `src` comes through it: it loads every
 * room, and with them the log, the database and the store.
 */
import { ConfigLoader as environments } from '#/core/config/ConfigLoader';
import { fetchConfiguration, fetchRemoteConfig } from '#/core/config/remoteConfig';
import { memberSelector } from '#/store/selectors/memberSelector';
import { listFavoriteStoreSelector, listStoreEnableSelector, markerSelector } from '#/store/selectors/storeSelectors';

export { Action } from '#/action/Action';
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

/** The loader itself: its state is the app's. */
export const ConfigLoader = Object.assign(environments, { fetchConfiguration, fetchRemoteConfig });

export const selector = { listFavoriteStoreSelector, listStoreEnableSelector, markerSelector, memberSelector };

// Margins for notches and system bars, where a name is not taken above.
export * from 'react-native-safe-area-context';
