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
  /** Called instead of `onStoreClicked`, for an opener that only needs the chosen store. */
  storeSelectedAction?: (store: PlatformStore) => void;
  forOrders: boolean;
  checkOutOfService: boolean;
  /** The page of a store uses it to close the whole search when it opens a tab. */
  rootNavigation: MainNavigation;
}

const screens: Screens<AreaSearchProps> = {
  SearchAreaView: { passes: all },
  StoresAreaView: { passes: all },
  StoreDetailView: { passes: ({ rootNavigation }) => ({ rootNavigation }) },
};

/** Lets the member see that the press has worked. */
const OPEN_AFTER = 200;

/** Finds a store by area: first the regions with their areas, then the stores of one area. */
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
        onStoreClicked(store, done) {
          if (onStoreSelected) choose(store, done);
          else setTimeout(() => choose(store, done), OPEN_AFTER);
        },
        storeSelectedAction: parameters.storeSelectedAction,
        forOrders: type === SEARCH_STORE_TYPE.TAKEOUT,
        checkOutOfService,
        rootNavigation,
      }}
      options={searchHeader('title_search_area')}
    />
  );
}
