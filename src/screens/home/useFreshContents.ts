import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { FRESH_FOR } from '#/core/freshness';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { lifecycle } from '#/platform/lifecycle';
import { onReconnection } from '#/platform/reconnection';
import { useEffectEvent } from '#/platform/useEffectEvent';

/**
 * Fetches contents when their screen opens and after each sign-in. When the screen, the app or the connection comes
 * back, it asks again if that has failed or is long ago. Until new contents arrive, the old ones stay.
 */
export function useFreshContents(fetch: () => Promise<unknown>): void {
  const page = useNavigation();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const isOpened = useRef(false);
  const askedAt = useRef(0);
  const refresh = useEffectEvent(() => {
    askedAt.current = Date.now();
    fetch().catch(() => (askedAt.current = 0));
  });
  useEffect(() => {
    if (!isOpened.current || isLoggedIn) refresh();
    isOpened.current = true;
  }, [isLoggedIn]);
  useEffect(() => {
    const comeBack = () => {
      if (page.isFocused() && Date.now() - askedAt.current > FRESH_FOR) refresh();
    };
    const ends = [
      page.addListener('focus', comeBack),
      lifecycle.subscribe((phase) => void (phase === 'active' && comeBack())),
      onReconnection(comeBack),
    ];
    return () => ends.forEach((end) => end());
  }, [page]);
}
