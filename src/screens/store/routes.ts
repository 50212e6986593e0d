import { all, type FeatureRoutes } from '#/app/gate/feature';
import type { Genre, PlatformStore } from '#/core/api/types/store';
import type { Alert, Titled } from '#/core/navigation/routes';
import type { TabKey } from '#/resource/enums';

export type StoreDetailParameters = {
  item?: PlatformStore;
  title?: string;
  showTopView?: boolean;
  favoriteStore?: boolean;
  switchTab?: (tab: TabKey | number) => void;
};

export type StoreSearchParameters = {
  type?: 'favorite' | 'takeout';
  title?: string;
  includeTab?: boolean;
  noFavoriteStore?: boolean;
  checkOutOfService?: boolean;
  useSafeArea?: boolean;
  hideHeader?: boolean;
  onStoreClicked?: (store: PlatformStore) => void;
  storeSelectedAction?: (store: PlatformStore) => void;
};

declare module '#/core/navigation/routes' {
  interface RouteParameters {
    StoreDetail: StoreDetailParameters | undefined;
    Detail: StoreDetailParameters | undefined;
    StoreDetailView: StoreDetailParameters | undefined;
    StoreDetailScreen: StoreDetailParameters | undefined;
    StoreList: { stores?: PlatformStore[]; title?: string } | undefined;
    StoreListScreen: Titled;
    SearchStoreListScreen: { onStoreClicked?: (store: PlatformStore) => void; checkOutOfService?: boolean } | undefined;
    FavoriteStores:
      | {
          title?: string;
          checkOutOfService?: boolean;
          onStoreClicked?: (store: PlatformStore) => void;
          onCommand?: (command: string, values?: object) => void;
          ninjaCallback?: Alert;
        }
      | undefined;
    FavoriteStoresScreen: Titled;
    GenreList: { onGenreClicked?: (genre: Genre) => void } | undefined;
    StoresByGenre: { genre: Genre; onStorePress?: (store: PlatformStore) => void };
    ListGroupScreen: undefined;
    GroupDetailScreen: { stores: PlatformStore[]; title?: string };
    SearchAreaScreen: StoreSearchParameters | undefined;
    SearchAreaView: StoreSearchParameters | undefined;
    StoresAreaView: { title?: string; stores?: PlatformStore[] } | undefined;
    SearchMapScreen: StoreSearchParameters | undefined;
    SearchMapView: StoreSearchParameters | undefined;
    SearchStoresMapScreen: undefined;
    StoreWebsiteView: undefined;
    FindAddress: { type: 'ZipCodeOrAddress' | 'Location'; title?: string };
    AddRetailerScreen: { showTopbar?: boolean } | undefined;
    AddRetailerView: { title?: string; showTopbar?: boolean; onlySearchRetailer?: boolean } | undefined;
  }
}

const ownEdge = { padding: true };

export const storeRoutes: FeatureRoutes = {
  pages: {
    AddRetailerScreen: {},
    StoreDetail: { passes: () => ownEdge },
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
