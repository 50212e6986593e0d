/*
 * Ties the route names of the store pages to the components that draw them. Several names can
 * share one component, so a stack may use its own name for a page without a second copy of it.
 * Each name that storeRoutes registers, among its pages or inside its tabs, has its entry here.
 */
import type { PageCode } from '#/app/gate/lazyPage';

import { FindAddressScreen } from './address/FindAddressScreen';
import { SearchAreaScreen } from './area/SearchAreaScreen';
import { SearchAreaView } from './area/SearchAreaView';
import { StoresAreaView } from './area/StoresAreaView';
import { StoreDetailView } from './detail/StoreDetailView';
import { FavoriteStoresContainer } from './favourites/FavoriteStoresContainer';
import { FavoriteStoresScreen } from './favourites/FavoriteStoresScreen';
import { FirstRunHome } from './favourites/FirstRunHome';
import { AddRetailerView } from './join/AddRetailerView';
import { SearchStoreListScreen } from './list/SearchStoreListScreen';
import { StoreList } from './list/StoreList';
import { StoreListScreen } from './list/StoreListScreen';
import { StoresView } from './list/StoresView';
import { SearchMapScreen } from './map/SearchMapScreen';
import { SearchStoresMapScreen } from './nearest/SearchStoresMapScreen';
import { StoreWebsiteView } from './website/StoreWebsiteView';

/**
 * Mind the favourites: the key FavoriteStoresScreen opens FavoriteStoresContainer, while the
 * component called FavoriteStoresScreen is reached by the key FavoriteStores. Shortening that
 * entry to the shorthand form would open a different page.
 */
export const storePages: PageCode = {
  Main: StoresView,
  StoreList,
  StoreListScreen,
  SearchStoreListScreen,
  StoreWebsiteView,
  AddRetailerScreen: AddRetailerView,
  AddRetailerView,

  // The page of one store has a different name in each stack.
  StoreDetail: StoreDetailView,
  Detail: StoreDetailView,
  StoreDetailView,
  StoreDetailScreen: StoreDetailView,

  FavoriteStores: FavoriteStoresScreen,
  FavoriteStoresScreen: FavoriteStoresContainer,
  HomeScreen: FirstRunHome,
  SearchAreaScreen,
  SearchAreaView,
  StoresAreaView,
  SearchMapScreen,
  SearchStoresMapScreen,
  FindAddress: FindAddressScreen,
};
