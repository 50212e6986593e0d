import { LOCATION_STATUS, type LocationError } from '#/core/location/userLocation';
import { os } from '#/platform/os';

/** Only the phone's settings help with these. After a plain refusal Android can ask again, iOS cannot. */
export function needsSettings({ code }: LocationError): boolean {
  const refused = os.branch === 'ios' ? LOCATION_STATUS.PERMISSION_DENIED : LOCATION_STATUS.NEVER_ASK_AGAIN;
  return code === LOCATION_STATUS.POSITION_UNAVAILABLE || code === refused;
}
