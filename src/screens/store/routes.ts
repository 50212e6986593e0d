/*
 * Declares the parameters that the store pages take, and registers those pages that the feature
 * offers by themselves or as tabs. The parameter types are merged into the app's shared
 * RouteParameters and leave nothing behind at run time. The one value here is storeRoutes, whose
 * page names find their components in storePages.
 */
import { all, type FeatureRoutes } from '#/app/gate/feature';
import type { Genre, PlatformStore } from '#/core/api/types/store';
import type { Titled } from '#/core/navigation/routes';

export type StoreDetailParameters = {
  item: PlatformStore;
  title?: string;
  showTopView?: boolean;
  favoriteStore?: boolean;
};

export type StoreSearchParameters = {
  /**
   * Decides what useChosenStore does with the chosen store: 'favorite' opens the store's page,
   * 'takeout' goes on to ordering. Without a value it just ends the busy state, unless
   * onStoreSelected takes the store over.
   */
  type?: 'favorite' | 'takeout';
  includeTab?: boolean;
  noFavoriteStore?: boolean;
  checkOutOfService?: boolean;
  onStoreClicked?: (store: PlatformStore) => void;
  storeSelectedAction?: (store: PlatformStore) => void;
};

/**
 * Merges with the interface of that module instead of replacing it, so the path has to name the
 * module that declares RouteParameters.
 */
declare module '#/core/navigation/routes' {
  interface RouteParameters {
    StoreDetail: StoreDetailParameters;
    /** Without a store, the only one of the chain. */
    Detail: StoreDetailParameters | undefined;
    StoreDetailView: StoreDetailParameters;
    StoreDetailScreen: StoreDetailParameters;
    StoreList: { stores: PlatformStore[]; title?: string };
    StoreListScreen: Titled;
    SearchStoreListScreen: { onStoreClicked?: (store: PlatformStore) => void; checkOutOfService?: boolean } | undefined;
    FavoriteStores:
      { title?: string; checkOutOfService?: boolean; onStoreClicked?: (store: PlatformStore) => void } | undefined;
    FavoriteStoresScreen: undefined;
    GenreList: undefined;
    StoresByGenre: { genre: Genre };
    ListGroupScreen: undefined;
    GroupDetailScreen: { stores: PlatformStore[]; title?: string };
    SearchAreaScreen: StoreSearchParameters | undefined;
    SearchAreaView: undefined;
    StoresAreaView: { title?: string; stores: PlatformStore[] };
    SearchMapScreen: StoreSearchParameters | undefined;
    SearchMapView: undefined;
    SearchStoresMapScreen: undefined;
    StoreWebsiteView: undefined;
    FindAddress: { type: 'ZipCodeOrAddress' | 'Location'; title?: string };
    AddRetailerScreen: { showTopbar?: boolean } | undefined;
    AddRetailerView: { title?: string; showTopbar?: boolean } | undefined;
  }
}

/**
 * In the Detail tab the spread comes first, so supportPullToRefresh is true even if the incoming
 * props say otherwise.
 */
export const storeRoutes: FeatureRoutes = {
  pages: {
    AddRetailerScreen: {},
    StoreDetail: {},
    StoreList: {},
    StoreListScreen: {},
    SearchStoreListScreen: {},
    FavoriteStores: {},
    SearchAreaScreen: {},
    SearchMapScreen: {},
    FindAddress: {},
  },
  tabs: {
    STORES: {
      Main: { passes: all },
      // A chain with one store has no list to refresh, so this page can be pulled down.
      Detail: { passes: (props) => ({ ...props, supportPullToRefresh: true }) },
    },
    SEARCH_STORES_MAP: { SearchStoresMapScreen: { passes: all } },
    STORE_WEBSITE: { StoreWebsiteView: { passes: all } },
  },
};
