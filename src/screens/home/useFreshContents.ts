import { useEffect, useEffectEvent, useRef } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';

/** Contents are asked for when their screen opens and when somebody signs in. Until they come, the last ones stand. */
export function useFreshContents(fetch: () => void): void {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const isOpened = useRef(false);
  const refresh = useEffectEvent(fetch);
  useEffect(() => {
    if (!isOpened.current || isLoggedIn) refresh();
    isOpened.current = true;
  }, [isLoggedIn]);
}
