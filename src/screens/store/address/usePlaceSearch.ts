import { useCallback, useEffect, useRef, useState } from 'react';

import { api } from '#/core/api/api';
import type { GeoLocation, GeoLocationQuery } from '#/core/api/types/shopping';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { sleep } from '#/core/utils/waiting';
import { logFailure } from '#/store/thunk';

/** Lets the keyboard close first. */
const PAUSE = 1000;

interface Search {
  places: readonly GeoLocation[];
  loading: boolean;
  /** The platform has answered, perhaps without any place. */
  isAnswered: boolean;
}
const nothing: Search = { places: [], loading: false, isAnswered: false };

/** Finds places by postcode or address. Drops the answer if the member has typed something else in the meantime. */
export function usePlaceSearch() {
  const isConnected = useConnectionCheck();
  const [search, setSearch] = useState<Search>(nothing);
  const run = useRef(0);
  const clear = useCallback(() => {
    run.current += 1;
    setSearch(nothing);
  }, []);
  useEffect(
    () => () => {
      run.current += 1;
    },
    [],
  );

  const find = async (query: GeoLocationQuery) => {
    if (!api.geoLocationSearch || !isConnected()) return;
    const own = ++run.current;
    setSearch({ ...nothing, loading: true });
    let found = nothing;
    try {
      await sleep(PAUSE);
      if (own !== run.current) return;
      found = { places: await api.geoLocationSearch(query), loading: false, isAnswered: true };
    } catch (error) {
      logFailure('geoLocationSearch', error);
      // `isAnswered` stays false, or the member would read that there is no such place.
      if (own === run.current) Toast.tellFailure(error);
    }
    if (own === run.current) setSearch(found);
  };
  return { ...search, find, clear };
}
