import { os } from '#/platform/os';

import { LocationManager } from './LocationManager';
import { LOCATION_STATUS, type LocationError } from './userLocation';

/**
 * For a failure after the member has asked for their position: offers the phone's settings if nothing else can
 * help. After a simple refusal Android can ask again, but iOS cannot.
 */
export function offerLocationSettings(error: unknown): void {
  const { code } = error as LocationError;
  const refused = os.branch === 'ios' ? LOCATION_STATUS.PERMISSION_DENIED : LOCATION_STATUS.NEVER_ASK_AGAIN;
  if (code === LOCATION_STATUS.POSITION_UNAVAILABLE || code === refused) {
    LocationManager.showAlertLocationService(error as LocationError);
  }
}
