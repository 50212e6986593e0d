import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { MainNavigation } from '#/app/gate/shell';
import type { PlatformStore } from '#/core/api/types/store';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { searchHeader } from '../SearchHeader';
import { type SearchHost, useChosenStore } from '../useChosenStore';

export interface AreaSearchProps {
  onStoreClicked: (store: PlatformStore, done: () => void) => void;
  /** In its place, for who only wants to know the store. */
  storeSelectedAction?: (store: PlatformStore) => void;
  forOrders: boolean;
  checkOutOfService: boolean;
  padding: true;
  /** A store's page leaves the whole search when it leads to a tab. */
  rootNavigation: MainNavigation;
}

const screens: Screens<AreaSearchProps> = {
  SearchAreaView: { passes: all },
  StoresAreaView: { passes: all },
  StoreDetailView: { passes: ({ padding, rootNavigation }) => ({ padding, rootNavigation }) },
};

/** Time for the touch to be seen. */
const OPEN_AFTER = 200;

/** Finds a store by its area: regions, their areas, the stores of one. */
export function SearchAreaScreen({ screenProps }: { screenProps?: SearchHost }) {
  const { SEARCH_STORE_TYPE } = R.Enums;
  const rootNavigation = useNavigation<MainNavigation>();
  const parameters = useRoute<RouteProp<Routes, 'SearchAreaScreen'>>().params ?? {};
  const { type = SEARCH_STORE_TYPE.FAVORITE, noFavoriteStore, includeTab, checkOutOfService = false } = parameters;
  const onStoreSelected = screenProps?.onStoreSelected;
  const choose = useChosenStore({
    type,
    offersFavorite: !noFavoriteStore,
    onTakeoutStore: includeTab ? parameters.onStoreClicked : undefined,
    onStoreSelected,
  });
  return (
    <ScreenStack<AreaSearchProps>
      screens={screens}
      screenProps={{
        onStoreClicked: (store, done) =>
          void (onStoreSelected ? choose(store, done) : setTimeout(() => choose(store, done), OPEN_AFTER)),
        storeSelectedAction: parameters.storeSelectedAction,
        forOrders: type === SEARCH_STORE_TYPE.TAKEOUT,
        checkOutOfService,
        padding: true,
        rootNavigation,
      }}
      options={searchHeader('title_search_area')}
    />
  );
}
