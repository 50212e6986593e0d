import { useEffect, useRef } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useEffectEvent } from '#/platform/useEffectEvent';

/** Fetches contents when their screen opens and after each sign-in. Until they arrive, the old ones stay. */
export function useFreshContents(fetch: () => void): void {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const isOpened = useRef(false);
  const refresh = useEffectEvent(fetch);
  useEffect(() => {
    if (!isOpened.current || isLoggedIn) refresh();
    isOpened.current = true;
  }, [isLoggedIn]);
}
