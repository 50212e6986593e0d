import type { StackScreenProps } from '@react-navigation/stack';
import { type ReactElement, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import type { RefreshControlProps } from 'react-native';
import { useStore } from 'react-redux';

import type { HomeTabProps } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import type { Routes } from '#/core/navigation/routes';
import type { AppStore } from '#/store/store';
import { PointAccountsProvider, usePointAccounts } from '#/uikit/points/PointAccounts';

import { DynamicComponent } from './DynamicComponent';
import { createHomeActions } from './homeActions';
import { HomeActionsProvider, UsedProductsProvider } from './homeActionsContext';
import { homeBlocks } from './homeBlocks';
import { HomeRefreshControl, HomeRefreshProvider } from './HomeRefresh';
import { fetchHomeContents } from './refreshHome';

interface HomeScreenProps extends StackScreenProps<Routes, 'MainHome'> {
  screenProps: HomeTabProps;
}

/** Reads for itself what scroll views expect it to be given. */
const refreshControl = (<HomeRefreshControl />) as ReactElement<RefreshControlProps>;

/** The contents are asked for when the home opens and when somebody signs in. Until they come, the last ones stand. */
function useFreshContents(): void {
  const { dispatch } = useStore() as AppStore;
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const isOpened = useRef(false);
  useEffect(() => {
    if (!isOpened.current || isLoggedIn) dispatch(fetchHomeContents()).catch(() => undefined);
    isOpened.current = true;
  }, [dispatch, isLoggedIn]);
}

function HomeActionsRoot({ screenProps: tab, navigation, children }: HomeScreenProps & { children: ReactNode }) {
  const store = useStore() as AppStore;
  const accounts = usePointAccounts();
  const [usedProducts, setUsedProducts] = useState<readonly string[]>([]);
  const noteUsedProduct = useCallback((productId: string) => setUsedProducts([productId]), []);
  const actions = useLazyRef(() =>
    createHomeActions({ store, tab, navigation: navigation as never, accounts, noteUsedProduct }),
  );
  return (
    <HomeActionsProvider value={actions}>
      <UsedProductsProvider value={usedProducts}>{children}</UsedProductsProvider>
    </HomeActionsProvider>
  );
}

/**
 * The edition's home, put together from blocks. The screen itself holds nothing that changes: each block reads what
 * it shows, and alone is drawn anew for it.
 */
export function HomeScreen(props: HomeScreenProps) {
  const { layout, onChangeRetailer } = props.screenProps;
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  useFreshContents();
  return (
    <PointAccountsProvider onChangeRetailer={onChangeRetailer}>
      <HomeActionsRoot {...props}>
        <HomeRefreshProvider>
          <DynamicComponent
            mapComponents={homeBlocks}
            component={(!isLoggedIn && layout?.notlogin) || layout?.default}
            refreshControl={refreshControl}
          />
        </HomeRefreshProvider>
      </HomeActionsRoot>
    </PointAccountsProvider>
  );
}
