import { useCallback, useRef, useState } from 'react';

import { ApiService } from '#/core/api/ApiService';
import type { GeoLocation } from '#/core/api/types/shopping';
import { accepted } from '#/core/failure';
import type { Location } from '#/core/utils/place';
import { logFailure } from '#/store/thunk';

/** The place at a point of the map; none where nobody delivers, or when the platform cannot be asked. */
export function usePlaceAt() {
  const [found, setFound] = useState<{ place?: GeoLocation; isLooking: boolean }>({ isLooking: true });
  const last = useRef<Location>(undefined);

  const lookUp = useCallback(async ({ latitude, longitude }: Location) => {
    // Maps tell more than once where they stand.
    if (last.current?.latitude === latitude && last.current.longitude === longitude) return;
    const point = (last.current = { latitude, longitude });
    setFound({ isLooking: true });
    let place: GeoLocation | undefined;
    try {
      const reply = await ApiService.geoLocationSearch?.(point);
      place = reply && accepted(reply).data?.[0];
    } catch (error) {
      logFailure('geoLocationSearch', error);
    }
    if (last.current === point) setFound({ place, isLooking: false });
  }, []);
  return { ...found, lookUp };
}
