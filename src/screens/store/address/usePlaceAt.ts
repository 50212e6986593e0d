import { useCallback, useEffect, useRef, useState } from 'react';

import { ApiService } from '#/core/api/ApiService';
import type { GeoLocation } from '#/core/api/types/shopping';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { accepted } from '#/core/failure';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Location } from '#/core/utils/place';
import { logFailure } from '#/store/thunk';

interface Found {
  /** None where nobody delivers. */
  place?: GeoLocation;
  /** Why nobody knows whether somebody delivers there. */
  problem?: string;
  isLooking: boolean;
}

/** The place at a point of the map. */
export function usePlaceAt() {
  const [found, setFound] = useState<Found>({ isLooking: true });
  const last = useRef<Location>(undefined);
  const unanswered = useRef<Location>(undefined);

  const lookUp = useCallback(async ({ latitude, longitude }: Location) => {
    // Maps tell more than once where they stand.
    if (last.current?.latitude === latitude && last.current.longitude === longitude) return;
    const point = (last.current = { latitude, longitude });
    unanswered.current = undefined;
    setFound({ isLooking: true });
    const answer: Found = { isLooking: false };
    try {
      const reply = await ApiService.geoLocationSearch?.(point);
      answer.place = reply && accepted(reply).data?.[0];
    } catch (error) {
      logFailure('geoLocationSearch', error);
      answer.problem = ErrorMessageFactory.get(error);
    }
    if (last.current !== point) return;
    setFound(answer);
    if (answer.problem) [last.current, unanswered.current] = [undefined, point];
  }, []);

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useEffect(() => {
    if (isConnected && unanswered.current) void lookUp(unanswered.current);
  }, [isConnected, lookUp]);
  return { ...found, lookUp };
}
