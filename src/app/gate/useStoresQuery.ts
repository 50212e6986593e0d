import { fetchStoreListAction } from '#/action/stores/storeList';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppQuery } from '#/store/queries';

interface StoresQueryOptions {
  /** If false, the stores are fetched only when the member pulls the list down or retries. */
  enabled?: boolean | (() => boolean);
  /** Set if the page opens with the stores that the app knows. They are fetched when the page comes back later. */
  isKnown?: boolean;
}

/**
 * Fetches the chain's stores, with one request for all screens that show them. Read the stores from the state: there
 * can be thousands, so the query keeps no copy. With an account id, they also tell where this account ordered last.
 */
export function useStoresQuery(accountId: string | undefined, { enabled, isKnown = false }: StoresQueryOptions = {}) {
  const dispatch = useAppDispatch();
  return useAppQuery({
    queryKey: ['stores', accountId || undefined],
    queryFn: async () => {
      await dispatch(fetchStoreListAction(false, accountId));
      return null;
    },
    enabled,
    refetchOnMount: !isKnown,
    initialData: isKnown ? null : undefined,
  });
}
