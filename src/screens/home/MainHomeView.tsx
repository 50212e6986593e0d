/*
 * Chooses the edition's tree for the member or visitor and wraps it in the providers that its
 * blocks read from. The order of nesting matters: the actions need the point accounts, so their
 * provider is outside. The contents and refresh providers surround the tree, because blocks and
 * scroll views get their state from these contexts and not through properties.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import type { ReactElement, ReactNode } from 'react';
import type { RefreshControlProps } from 'react-native';

import type { HomeTabProps } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import type { Routes } from '#/core/navigation/routes';
import { PointAccountsProvider, usePointAccounts } from '#/uikit/points/PointAccounts';

import { ContentsProvider } from './ContentsProvider';
import { DynamicComponent } from './DynamicComponent';
import { createHomeActions } from './homeActions';
import { HomeActionsProvider } from './homeActionsContext';
import { homeBlocks } from './homeBlocks';
import { HomeRefreshControl, HomeRefreshProvider } from './HomeRefresh';

interface MainHomeProps extends StackScreenProps<Routes, 'MainHome'> {
  screenProps: HomeTabProps;
}

/** One element for all scroll views. It reads from the context whether the home is refreshing. */
const refreshControl = (<HomeRefreshControl />) as ReactElement<RefreshControlProps>;

/**
 * A component of its own, because `usePointAccounts` has to run below the `PointAccountsProvider`
 * that `MainHomeView` draws. The blocks then find the actions in the context.
 */
function HomeActionsRoot({ screenProps: tab, navigation, children }: MainHomeProps & { children: ReactNode }) {
  const store = useAppStore();
  const accounts = usePointAccounts();
  const actions = useLazyRef(() => createHomeActions({ store, tab, navigation, accounts }));
  return <HomeActionsProvider value={actions}>{children}</HomeActionsProvider>;
}

/**
 * The edition's home, built from blocks. Each block reads the state that it shows, so a change redraws only the blocks
 * that show it.
 */
export function MainHomeView(props: MainHomeProps) {
  const { layout, onChangeRetailer } = props.screenProps;
  // A visitor gets `notlogin`, or `default` if the layout has no such tree. A member gets
  // `default`. Without a layout, `DynamicComponent` draws nothing, but the providers are still
  // mounted, so the contents are fetched all the same.
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  return (
    <PointAccountsProvider onChangeRetailer={onChangeRetailer}>
      <HomeActionsRoot {...props}>
        <ContentsProvider>
          <HomeRefreshProvider>
            <DynamicComponent
              mapComponents={homeBlocks}
              component={(!isLoggedIn && layout?.notlogin) || layout?.default}
              refreshControl={refreshControl}
            />
          </HomeRefreshProvider>
        </ContentsProvider>
      </HomeActionsRoot>
    </PointAccountsProvider>
  );
}
