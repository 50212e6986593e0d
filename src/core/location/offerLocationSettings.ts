import { os } from '#/platform/os';

import { LocationManager } from './LocationManager';
import { LOCATION_STATUS, type LocationError } from './userLocation';

/**
 * After a request for the position that the member has made and that failed: offers the phone's settings where only
 * they help. After a plain refusal Android can ask again, iOS cannot.
 */
export function offerLocationSettings(error: unknown): void {
  const { code } = error as LocationError;
  const refused = os.branch === 'ios' ? LOCATION_STATUS.PERMISSION_DENIED : LOCATION_STATUS.NEVER_ASK_AGAIN;
  if (code === LOCATION_STATUS.POSITION_UNAVAILABLE || code === refused) {
    LocationManager.showAlertLocationService(error as LocationError);
  }
}
