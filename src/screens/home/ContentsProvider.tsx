import { useNavigation } from '@react-navigation/native';
import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';

import { fetchCMSContentOrThrow } from '#/action/cms/cmsActions';
import { Refresher } from '#/core/freshness';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useLazyRef } from '#/core/hooks/useLazyRef';

import { homeSections } from './homeContents';

const AwaitedContext = createContext(false);

/** Whether the app has no contents yet and is still fetching the first ones. */
export const useAwaitsContents = (): boolean => useContext(AwaitedContext);

/**
 * Fetches the home's contents when it opens, after each sign-in, and when it comes back. When they have arrived, only
 * blocks with `useAwaitsContents` redraw because of it.
 */
export function ContentsProvider({ children }: { children: ReactNode }) {
  const { dispatch, getState } = useAppStore();
  const page = useNavigation();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const [isAwaited, setAwaited] = useState(() => getState().cms.data.length === 0);
  const contents = useLazyRef(
    () =>
      new Refresher(
        () => dispatch(fetchCMSContentOrThrow(homeSections(), null)).finally(() => setAwaited(false)),
        page.isFocused,
      ),
  );
  const isOpened = useRef(false);
  useEffect(() => {
    if (!isOpened.current || isLoggedIn) contents.fetch();
    isOpened.current = true;
  }, [contents, isLoggedIn]);
  useEffect(() => contents.watch(), [contents]);
  useEffect(() => page.addListener('focus', contents.comeBack), [contents, page]);
  return <AwaitedContext value={isAwaited}>{children}</AwaitedContext>;
}
