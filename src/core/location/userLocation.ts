import { position } from '#/platform/position';
import type { Coordinates, PositionError } from '#/platform/position.types';

export const LOCATION_STATUS = {
  SUCCESS: 0,
  PERMISSION_DENIED: 1,
  POSITION_UNAVAILABLE: 2,
  /** Neither a position nor an error so far. */
  NOT_DETERMINED: 3,
  /** The member refused for good; only the system settings can change that. */
  NEVER_ASK_AGAIN: 4,
} as const;
export type LocationStatus = (typeof LOCATION_STATUS)[keyof typeof LOCATION_STATUS];

/** `code`: 1 permission denied, 2 position unavailable, 3 any other failure, 4 permission refused for good. */
export interface LocationError {
  code: number;
  message: string;
}
export type LocationResult =
  { location: Coordinates; error?: undefined } | { location?: undefined; error: LocationError };

/** The state keeps the position with its status, so a failure is stored too. */
export interface RefreshUserLocationAction {
  type: 'REFRESH_USER_LOCATION';
  data: LocationResult;
}
type Dispatch = (action: RefreshUserLocationAction) => unknown;

export async function getUserLocation(): Promise<LocationResult> {
  try {
    const { latitude, longitude } = await position.current();
    return { location: { latitude, longitude } };
  } catch (reason) {
    const { code, message } = (reason ?? {}) as Partial<PositionError>;
    return { error: { code: code === 1 || code === 2 ? code : 3, message: message ?? '' } };
  }
}

/** Stores the given result, or the current position if there is none. */
export function refreshUserLocation(given?: LocationResult) {
  return async (dispatch: Dispatch): Promise<RefreshUserLocationAction> => {
    const action = { type: 'REFRESH_USER_LOCATION', data: given ?? (await getUserLocation()) } as const;
    dispatch(action);
    return action;
  };
}
