import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { ScrollViewProps } from 'react-native';

import { RefreshControl } from '#/platform/refreshControl';
import { R } from '#/resource/registry';
import { usePullDown } from '#/uikit/refresh/usePullDown';

import { refreshHome } from './refreshHome';

const RefreshContext = createContext<ReturnType<typeof usePullDown>>({ refreshing: false, onRefresh: () => undefined });

/** The home's pull to refresh, for all scroll views in an edition's tree. A refresh redraws only their indicators. */
export function HomeRefreshProvider({ children }: { children: ReactNode }) {
  const { refreshing, onRefresh } = usePullDown(refreshHome);
  const refresh = useMemo(() => ({ refreshing, onRefresh }), [refreshing, onRefresh]);
  return <RefreshContext value={refresh}>{children}</RefreshContext>;
}

/** For the `refreshControl` of a scroll view. The scroll view adds its own properties to this element. */
export function HomeRefreshControl(fromScrollView: Pick<ScrollViewProps, 'style' | 'children'>) {
  const { refreshing, onRefresh } = useContext(RefreshContext);
  return (
    <RefreshControl
      {...fromScrollView}
      refreshing={refreshing}
      onRefresh={onRefresh}
      tintColor={R.Colors.homeViewRefreshIndicatorTintColor}
    />
  );
}
