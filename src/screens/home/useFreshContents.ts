import { useEffect, useRef } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { onReconnection } from '#/platform/reconnection';
import { useEffectEvent } from '#/platform/useEffectEvent';

/**
 * Fetches contents when their screen opens and after each sign-in, and once more if that fails and the phone is online
 * again. Until they arrive, the old ones stay.
 */
export function useFreshContents(fetch: () => Promise<unknown>): void {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const isOpened = useRef(false);
  const isFresh = useRef(false);
  const refresh = useEffectEvent(() => {
    isFresh.current = false;
    fetch().then(
      () => (isFresh.current = true),
      () => undefined,
    );
  });
  useEffect(() => {
    if (!isOpened.current || isLoggedIn) refresh();
    isOpened.current = true;
  }, [isLoggedIn]);
  useEffect(
    () =>
      onReconnection(() => {
        if (!isFresh.current) refresh();
      }),
    [],
  );
}
