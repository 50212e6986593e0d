import { useState } from 'react';

import { api } from '#/core/api/api';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import type { Location } from '#/core/utils/place';
import { R } from '#/resource/registry';
import { useAppQuery } from '#/store/queries';

const search = async (point: Location) => (await api.geoLocationSearch?.(point))?.[0] ?? null;

/** The place at a point of the map. There is none where no store delivers. If the search fails, `problem` says why. */
export function usePlaceAt() {
  const [point, lookUp] = useState<Location>();
  const { latitude = 0, longitude = 0 } = point ?? {};
  const { data, error, isFetching, isPaused } = useAppQuery({
    queryKey: ['placeAt', latitude, longitude],
    queryFn: () => search({ latitude, longitude }),
    enabled: point !== undefined,
    staleTime: Infinity,
  });
  const problem = isPaused ? R.I18n.t('error_no_internet_connection') : error && ErrorMessageFactory.get(error);
  return { place: data ?? undefined, problem, isLooking: isFetching || !point, lookUp };
}
