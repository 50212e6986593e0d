import { fetchStoreListAction } from '#/action/stores/storeList';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppQuery } from '#/store/queries';

interface StoresQueryOptions {
  /** While off, only the member's pull and retry ask. */
  enabled?: boolean | (() => boolean);
}

/**
 * Asks for the chain's stores, once for all who show them. Read them from the state: the query keeps no copy of what may
 * be thousands. With an account they also tell where it ordered last.
 */
export function useStoresQuery(accountId: string | undefined, { enabled }: StoresQueryOptions = {}) {
  const dispatch = useAppDispatch();
  return useAppQuery({
    queryKey: ['stores', accountId || undefined],
    queryFn: async () => {
      await dispatch(fetchStoreListAction(false, accountId));
      return null;
    },
    enabled,
    // Each opening asks anew. A page that only comes back to the front does not.
    refetchOnMount: 'always',
    staleTime: Infinity,
  });
}
