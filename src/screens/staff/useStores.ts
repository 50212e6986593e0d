import { useStoresQuery } from '#/app/gate/useStoresQuery';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { firstAccountId } from '#/store/selectors/membership';

/** The chain's stores. Other pages fetch them too, so this one does so only while there are none. */
export function useStores() {
  const stores = useAppSelector(({ store }) => store.stores);
  const query = useStoresQuery(useAppSelector(firstAccountId), { enabled: stores.length === 0 });
  return { stores, query };
}
