import { useCallback, useEffect, useRef, useState } from 'react';

import { checkConnection } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { StoreAccess } from '#/store/thunk';

/**
 * Reloads a page when the member pulls it down, but not offline, and only once at a time. A toast reports a failure if
 * the page is still open.
 */
export function usePullDown(load: (store: StoreAccess) => Promise<unknown>) {
  const store = useAppStore();
  const [refreshing, setRefreshing] = useState(false);
  const page = useRef({ isLoading: false, isOpen: false }).current;
  useEffect(() => {
    page.isOpen = true;
    return () => {
      page.isOpen = false;
    };
  }, [page]);

  const onRefresh = useCallback(async () => {
    if (!checkConnection(store) || page.isLoading) return;
    page.isLoading = true;
    setRefreshing(true);
    try {
      await load(store);
    } catch (error) {
      if (page.isOpen) Toast.tellFailure(error);
    }
    page.isLoading = false;
    setRefreshing(false);
  }, [store, page, load]);
  return { refreshing, onRefresh: onRefresh as () => void };
}
