import type { StackScreenProps } from '@react-navigation/stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { getAllFavouriteStore } from '#/action/stores/favouriteStores';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { listFavoriteStoreSelector } from '#/store/selectors/storeSelectors';
import type { RootState } from '#/store/slices/slices';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { FavoriteStoreList } from '#/uikit/stores/FavoriteStoreList';
import { HomeView } from '#/uikit/stores/HomeView';
import { SearchButtonsView } from '#/uikit/stores/SearchButtonsView';

import { type CouponStore, listOf, Segment, useCoupons } from '../coupons';

/** Fetching favourites fails in the log only: the ones known so far stay. */
function useFavourites() {
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();
  const { refresh, ninjaCallback } = useCoupons();
  const [refreshing, setRefreshing] = useState(false);
  const fetchFavourites = () => dispatch(getAllFavouriteStore()).catch(() => undefined);
  useMemberEffect(() => void fetchFavourites(), []);

  const onRefresh = async () => {
    if (!getState().connection.isConnected) {
      ninjaCallback('error_no_internet_connection');
      return;
    }
    setRefreshing(true);
    await fetchFavourites();
    await refresh(Segment.ALL);
    setRefreshing(false);
  };
  return { refreshing, onRefresh };
}

/** The way to a store's coupons, in editions where members have them from their favourite stores. */
export function CouponStoreList({ navigation }: StackScreenProps<Routes, 'CouponStoreList'>) {
  const { rootNavigation, ninjaCallback, updateSegmentMode } = useCoupons();
  const { getState } = useStore<RootState>();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const favorites = useAppSelector(listFavoriteStoreSelector);
  const { refreshing, onRefresh } = useFavourites();
  const { Layout } = R;
  if (!isLoggedIn) return null;
  if (favorites.length === 0 && !Layout.showNewFavoriteStoreTwoButtonsInCouponScreen) {
    return (
      <HomeView navigation={rootNavigation} ninjaCallback={ninjaCallback} showTopView={false} showTextRequireFavorite />
    );
  }

  const open = (store: CouponStore, done: () => void) => {
    if (getState().connection.isConnected) {
      updateSegmentMode(Segment.ALL);
      navigation.navigate('CouponList', { item: listOf(store) });
    } else {
      ninjaCallback('error_no_internet_connection');
    }
    done();
  };
  const addFavourite = () =>
    navigation.navigate('EmptyView', {
      showTopView: false,
      showTextRequireFavorite: true,
      item: { title: R.I18n.t('tab_coupon') },
    });
  return (
    <View style={styles.page}>
      <FavoriteStoreList
        favoriteStores={favorites}
        onItemClicked={open}
        refreshing={refreshing}
        onRefresh={() => void onRefresh()}
        isLoggedIn
        showDescription={Layout.showFooterDescriptionFavoriteStoreInCouponTab}
      />
      {Layout.showNewFavoriteStoreButtonInCouponScreen && (
        <View style={[styles.footer, Layout.shadowStyle]}>
          <ColoredButton
            title={R.I18n.t('add_new_favorite_store')}
            boldStyle={{ fontFamily: R.Fonts.bold }}
            backgroundColor={R.Colors.primary}
            titleColor="white"
            onClicked={addFavourite}
          />
        </View>
      )}
      {Layout.showNewFavoriteStoreTwoButtonsInCouponScreen && (
        <View style={[styles.footer, Layout.shadowStyle]}>
          <SearchButtonsView navigation={rootNavigation} ninjaCallback={ninjaCallback} padding={16} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  footer: { backgroundColor: 'white', padding: 16 },
});
