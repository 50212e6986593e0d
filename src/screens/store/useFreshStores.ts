import { useMemo } from 'react';

import { useStoresQuery } from '#/app/gate/useStoresQuery';
import type { PlatformStore } from '#/core/api/types/store';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { currentOrFirstAccountId } from '#/store/selectors/membership';

/** The newest data of stores that a page got with its route. A store that has left the list stays as it was. */
export function useFreshStores(given: readonly PlatformStore[]): readonly PlatformStore[] {
  const known = useAppSelector(({ store }) => store.stores);
  useStoresQuery(useAppSelector(currentOrFirstAccountId), { isKnown: true });
  return useMemo(() => {
    const byId = new Map<string, PlatformStore>(known.map((store) => [store.id, store]));
    return given.map((store) => byId.get(store.id) ?? store);
  }, [known, given]);
}
