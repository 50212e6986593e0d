import { createContext, type ReactNode, useContext, useEffect, useMemo, useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useStore } from 'react-redux';

import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { RefreshControl } from '#/platform/refreshControl';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';

import { refreshHome } from './refreshHome';

interface Refresh {
  refreshing: boolean;
  onRefresh: () => void;
}

const RefreshContext = createContext<Refresh>({ refreshing: false, onRefresh: () => undefined });

/** The home's pull to refresh, wherever an edition's tree scrolls. Only the indicators are drawn anew for it. */
export function HomeRefreshProvider({ children }: { children: ReactNode }) {
  const store = useStore() as AppStore;
  const [refreshing, setRefreshing] = useState(false);
  const isRunning = useRef(false);
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const refresh = useMemo<Refresh>(() => {
    const run = async () => {
      if (!store.getState().connection.isConnected) {
        Toast.show({ message: R.I18n.t('error_no_internet_connection') });
        return;
      }
      if (isRunning.current) return;
      isRunning.current = true;
      setRefreshing(true);
      try {
        await refreshHome(store);
      } catch (error) {
        if (isOpen.current) Toast.show({ message: ErrorMessageFactory.get(error) });
      }
      isRunning.current = false;
      setRefreshing(false);
    };
    return { refreshing, onRefresh: () => void run() };
  }, [store, refreshing]);
  return <RefreshContext value={refresh}>{children}</RefreshContext>;
}

/** For the `refreshControl` of a scroll view, which adds its own properties. */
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
