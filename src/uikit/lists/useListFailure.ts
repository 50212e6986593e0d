import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { kindOf } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import type { RootState } from '#/store/slices/slices';

/**
 * What became of the last fetch of a list. Rows that are there stay and may be old, so a failure is told in passing; an
 * empty list says it in their place, by the returned text.
 */
export function useListFailure(hasRows: boolean): [failure: string | undefined, note: (error?: unknown) => void] {
  const { getState } = useStore<RootState>();
  const [failure, setFailure] = useState<string>();
  const list = useRef({ hasRows, isOpen: false });
  list.current.hasRows = hasRows;
  useEffect(() => {
    const { current } = list;
    current.isOpen = true;
    return () => {
      current.isOpen = false;
    };
  }, []);

  const note = useCallback(
    (error?: unknown) => {
      // A member without an account has nothing to fetch, and there nothing has failed.
      const reason = error === undefined || kindOf(error) === 'unexpected' ? undefined : ErrorMessageFactory.get(error);
      setFailure(reason);
      // Without a connection the page says so itself.
      const isTold = list.current.hasRows && list.current.isOpen && getState().connection.isConnected;
      if (reason && isTold) Toast.show({ message: reason });
    },
    [getState],
  );
  return [failure, note];
}
