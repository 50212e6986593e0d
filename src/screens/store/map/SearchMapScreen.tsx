/*
 * Shows the store map as soon as the app state holds a store, and until then a page with the
 * progress or outcome of the fetch. The route's parameters decide what choosing a store does, and
 * the resulting callback goes down to the map as `onStoreClicked`.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';

import { useStoresQuery } from '#/app/gate/useStoresQuery';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { firstAccountId } from '#/store/selectors/membership';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { EmptyStores } from '#/uikit/stores/EmptyStores';

import { type SearchHost, useChosenStore } from '../useChosenStore';
import { SearchMapNavigator } from './SearchMapNavigator';

/** Finds a store on the map. */
export function SearchMapScreen({ screenProps }: { screenProps?: SearchHost }) {
  const rootNavigation = useNavigation();
  // The route may have been opened without parameters.
  const parameters = useRoute<RouteProp<Routes, 'SearchMapScreen'>>().params ?? {};
  const { type, checkOutOfService, storeSelectedAction } = parameters;
  // The host's props are spread last, so they win over the values from the route.
  const choose = useChosenStore({ type, offersFavorite: !checkOutOfService, ...screenProps });
  const hasStores = useAppSelector(({ store }) => store.stores.length > 0);
  const query = useStoresQuery(useAppSelector(firstAccountId), { isKnown: hasStores });
  // Tests the state and not the query, so stores that are already known appear without waiting for
  // a fetch.
  if (hasStores) {
    return <SearchMapNavigator screenProps={{ type, storeSelectedAction, onStoreClicked: choose, rootNavigation }} />;
  }
  return (
    <Page title={R.I18n.t('title_search_map')} statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SEARCH_STORE}>
      <FetchedPlace query={query}>
        <EmptyStores />
      </FetchedPlace>
    </Page>
  );
}
