/*
 * Shows the stores that pass `shoppingStoreEnableTakeout` and hands a pressed one to the callback
 * in the route params. Stores and areas are read from the app state, and the query for the first
 * account goes to the list with them.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';

import { useStoresQuery } from '#/app/gate/useStoresQuery';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { firstAccountId } from '#/store/selectors/membership';
import { mapStores, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';
import { Page } from '#/uikit/page/Page';

import { StoreAreaList } from './StoreAreaList';

/** The stores that take orders in the app. The opener gets the one that the member presses. */
export function SearchStoreListScreen() {
  // Without params both values are undefined, and a press on a store then does nothing.
  const { onStoreClicked, checkOutOfService } = useRoute<RouteProp<Routes, 'SearchStoreListScreen'>>().params ?? {};
  const all = useAppSelector(({ store }) => store.stores);
  const sortedAreas = useAppSelector(({ store }) => store.areas);
  // Filtering makes a new array, so the result is kept until `all` changes; other renders pass the
  // list the same `stores`.
  const stores = useMemo(() => mapStores(all).filter(shoppingStoreEnableTakeout), [all]);
  // `isKnown` counts the stores left after the filter. Five stored stores of which none passes
  // still give `false`.
  const query = useStoresQuery(useAppSelector(firstAccountId), { isKnown: stores.length > 0 });
  const { searchAreaNav, searchAreaNavUnderline, searchAreaNavTitle, searchAreaNavIcon } = R.Colors;
  return (
    <Page
      title={R.I18n.t('title_search_area_store_list')}
      statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SEARCH_STORE}
      topBar={{
        backgroundColor: searchAreaNav,
        underlineColor: searchAreaNavUnderline,
        titleStyle: { color: searchAreaNavTitle },
        iconColor: searchAreaNavIcon,
      }}
    >
      <StoreAreaList
        query={query}
        stores={stores}
        sortedAreas={sortedAreas}
        checkOutOfService={checkOutOfService}
        onStorePress={(store) => onStoreClicked?.(store)}
      />
    </Page>
  );
}
