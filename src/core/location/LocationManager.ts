import { Communication } from '#/core/communication';
import { Popup } from '#/core/handles/popup';
import { getLogger } from '#/core/log/AppLogger';
import { os } from '#/platform/os';
import { permissions } from '#/platform/permissions';
import type { PermissionStatus } from '#/platform/permissions.types';
import { position } from '#/platform/position';
import type { Coordinates } from '#/platform/position.types';
import { R } from '#/resource/registry';

import {
  LOCATION_STATUS,
  refreshUserLocation,
  type LocationError,
  type LocationResult,
  type RefreshUserLocationAction,
} from './userLocation';

/** The phone systems' own number for "allowed while the app is in use". */
const ALLOWED = 4;

export interface LocationEvent extends Coordinates {
  /** Always the same, because there are no events without the permission. */
  permissionStatus: typeof ALLOWED;
}
type LocationListener = (event: LocationEvent) => void;

/** A phone may never report its position. After this many milliseconds, the app continues with the last one or none. */
export const POSITION_PATIENCE = 3000;
/** Time for the popup to close before the settings cover it. */
const SETTINGS_DELAY = 300;

const listeners = new Map<string, LocationListener>();
let stopWatching: (() => void) | undefined;
let isAlertShown = false;

function startWatching(): void {
  stopWatching ??= position.watch(
    (coordinates) =>
      [...listeners.values()].forEach((listener) => listener({ ...coordinates, permissionStatus: ALLOWED })),
    (error) => {
      getLogger('logger').warn('location updates', error.message);
      // A refused permission ends the updates; the next listener starts them again.
      if (error.code === LOCATION_STATUS.PERMISSION_DENIED) endWatching();
    },
  );
}

function endWatching(): void {
  stopWatching?.();
  stopWatching = undefined;
}

/** On iOS, reading the position reports the refusal. */
function refusal(answer: PermissionStatus): LocationResult | undefined {
  if (os.branch === 'ios') return undefined;
  if (answer === 'never_ask_again') return { error: { message: answer, code: LOCATION_STATUS.NEVER_ASK_AGAIN } };
  if (answer === 'denied') return { error: { message: answer, code: LOCATION_STATUS.PERMISSION_DENIED } };
  return undefined;
}

export const LocationManager = {
  LOCATION_STATUS,

  /** An action that asks for the permission, reads and stores the position; fails with a `LocationError`. */
  performGetCurrentLocation() {
    return async (dispatch: (action: RefreshUserLocationAction) => unknown): Promise<Coordinates> => {
      const answer = await permissions.request('location');
      const { data } = await refreshUserLocation(refusal(answer))(dispatch);
      if (data.error) throw data.error;
      // An earlier refusal may have ended the updates.
      if (listeners.size > 0) startWatching();
      return data.location;
    };
  },

  /** Tells the member why there is no position, and offers the settings. Only one such popup is open at a time. */
  showAlertLocationService(error: LocationError): void {
    if (isAlertShown) return;
    const release = () => {
      isAlertShown = false;
    };
    const message =
      error.code === LOCATION_STATUS.PERMISSION_DENIED
        ? 'search_alert_ask_access_location_title'
        : 'search_alert_ask_turn_on_location_title';
    isAlertShown = Popup.show({
      title: '',
      message: R.I18n.t(message, { app_name: R.I18n.t('app_name') }),
      options: [
        {
          text: R.I18n.t('search_alert_ask_access_location_settings'),
          onPress: () =>
            setTimeout(() => {
              LocationManager.openSettings(error.code === LOCATION_STATUS.POSITION_UNAVAILABLE);
              release();
            }, SETTINGS_DELAY),
        },
        {
          text: R.I18n.t('search_alert_ask_access_location_do_not_allow'),
          style: 'cancel',
          onPress: release,
        },
      ],
      _onDismiss: release,
    });
  },

  /** Only one listener per name: a second one with the same name is ignored. */
  async listening(name: string, callback: LocationListener): Promise<void> {
    startWatching();
    if (!listeners.has(name)) listeners.set(name, callback);
  },

  /** Removing the last listener ends the updates. */
  unlistening(name: string): void {
    listeners.delete(name);
    if (listeners.size === 0) endWatching();
  },

  /** Opens the phone's location settings, or the app's own page in the settings. */
  openSettings(ofLocationService: boolean): void {
    if (ofLocationService) Communication.goToLocationSetting();
    else Communication.goToAppDetailSetting();
  },
};
