import { all, type FeatureRoutes } from '#/app/gate/feature';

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
      // Without a list above it, it is here that the stores are fetched anew.
      Detail: { passes: (props) => ({ ...props, supportPullToRefresh: true }) },
    },
    SEARCH_STORES_MAP: { SearchStoresMapScreen: { passes: all } },
    STORE_WEBSITE: { StoreWebsiteView: { passes: all } },
  },
};
