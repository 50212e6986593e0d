import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';

import { accountOfRetailer } from '#/action/required';
import { fetchStoreListAction } from '#/action/stores/storeList';
import { type MainNavigation, useBottomAlert } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { R } from '#/resource/registry';
import type { StoreAccess } from '#/store/thunk';
import { Page } from '#/uikit/page/Page';
import { usePullDown } from '#/uikit/refresh/usePullDown';
import { EmptyStores } from '#/uikit/stores/EmptyStores';

import { FavoritePopup } from './FavoritePopup';
import { MapAppSelector } from './MapAppSelector';
import { shownStore } from './shownStore';
import { StorePage } from './StorePage';
import { useFavorite } from './useFavorite';
import { useMapApp } from './useMapApp';

interface StoreDetailProps {
  screenProps?: {
    /** Of the main stack; the page's own when it stands there. */
    rootNavigation?: MainNavigation;
    /** The page can be pulled down where it takes the place of the store list. */
    supportPullToRefresh?: boolean;
    /** Keeps the phone's lower edge free. */
    padding?: boolean;
  };
}

/** The page of one store. */
export function StoreDetailView({ screenProps = {} }: StoreDetailProps) {
  const navigation = useNavigation<MainNavigation>();
  const { item, showTopView, favoriteStore } = useRoute<RouteProp<Routes, 'StoreDetail'>>().params ?? {};
  const stores = useAppSelector((state) => state.store.stores);
  const store = useMemo(() => shownStore(stores, item), [stores, item]);
  const ninjaCallback = useBottomAlert();
  const [isSettled, setSettled] = useState(false);
  useTransitionEnd(() => setSettled(true));
  const favorite = useFavorite(store);
  const map = useMapApp(store);
  const retailerId = store?.retailerId;
  const pullDown = usePullDown(
    useCallback(
      ({ dispatch, getState }: StoreAccess) =>
        dispatch(fetchStoreListAction(true, accountOfRetailer(getState().user.accounts, retailerId)?.id)),
      [retailerId],
    ),
  );

  if (!store) return <EmptyStores />;
  const { supportPullToRefresh, padding, rootNavigation = navigation } = screenProps;
  const title = R.Layout.useDefaultTitleForCustomStoreDetail
    ? R.I18n.t('store_detail')
    : (store.namePublic ?? store.name);
  return (
    <Page title={(showTopView && title) || undefined} backgroundColor={R.Colors.storeBackground}>
      <StorePage
        store={store}
        rootNavigation={rootNavigation}
        navigation={navigation}
        ninjaCallback={ninjaCallback}
        padding={padding}
        showsMap={isSettled}
        onMapPress={map.openMap}
        refresh={supportPullToRefresh && !item ? pullDown : undefined}
        favorite={
          favoriteStore
            ? {
                isKept: favorite.isFavorite,
                isBusy: favorite.popup !== undefined,
                onAdd: favorite.add,
                onRemove: favorite.askToRemove,
              }
            : undefined
        }
      />
      <FavoritePopup kind={favorite.popup} onRemove={() => void favorite.remove()} onClose={favorite.closePopup} />
      <MapAppSelector visible={map.isChoosing} onSelect={map.choose} onCancel={map.cancel} />
    </Page>
  );
}
