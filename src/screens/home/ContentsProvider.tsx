import { createContext, type ReactNode, useContext, useState } from 'react';

import { useAppStore } from '#/core/hooks/useAppStore';

import { fetchHomeContents } from './refreshHome';
import { useFreshContents } from './useFreshContents';

const AwaitedContext = createContext(false);

/** Whether the app has no contents yet and is still fetching the first ones. */
export const useAwaitsContents = (): boolean => useContext(AwaitedContext);

/** Fetches the home's contents. When they have arrived, only blocks with `useAwaitsContents` redraw because of it. */
export function ContentsProvider({ children }: { children: ReactNode }) {
  const { dispatch, getState } = useAppStore();
  const [isAwaited, setAwaited] = useState(() => getState().cms.data.length === 0);
  useFreshContents(() => dispatch(fetchHomeContents()).finally(() => setAwaited(false)));
  return <AwaitedContext value={isAwaited}>{children}</AwaitedContext>;
}
