/*
 * Shows the favourite stores, a search for stores if there are none, or nothing without a login. A
 * tap on a store runs `open`, which sets the segment on the shared controller and then navigates
 * to `CouponList` within the coupon stack. Searches for stores get the main stack's navigation
 * instead. The layout flags decide which footer stands below the list.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import { useFavouriteStores } from '#/app/gate/useFavouriteStores';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { FavoriteStoreList } from '#/uikit/stores/FavoriteStoreList';
import { HomeView } from '#/uikit/stores/HomeView';
import { SearchButtonsView } from '#/uikit/stores/SearchButtonsView';

import { type CouponStore, SegmentMode, titledStore } from '../coupons';
import { useCouponFetch } from '../fetching';
import { useCoupons } from '../useCoupons';

/** The favourite stores, each leading to its coupons. The first page in editions that list coupons by store. */
export function CouponStoreList({ navigation }: StackScreenProps<Routes, 'CouponStoreList'>) {
  const { rootNavigation, updateSegmentMode } = useCoupons().controller;
  const checkConnection = useConnectionCheck();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const { favoriteStores, query } = useFavouriteStores();
  // The stores come from `useFavouriteStores`; this result only serves to fetch the coupons again
  // when the member refreshes the list.
  const coupons = useCouponFetch(SegmentMode.ALL);
  const { Layout } = R;
  // The returns stand below the hooks, because React needs the same hooks in the same order at
  // each drawing.
  if (!isLoggedIn) return null;
  // With the two-button layout, the list is drawn even when it is empty, since its footer already
  // offers the search.
  if (favoriteStores.length === 0 && !Layout.showNewFavoriteStoreTwoButtonsInCouponScreen) {
    const search = { navigation: rootNavigation, showTopView: false, showTextRequireFavorite: true };
    return (
      <FetchedPlace query={query}>
        <HomeView {...search} />
      </FetchedPlace>
    );
  }

  const open = (store: CouponStore, done: () => void) => {
    if (checkConnection()) {
      // The segment belongs to the controller and outlives the page. Without this, a store could
      // open in the history that `showHistory` selected after a use elsewhere.
      updateSegmentMode(SegmentMode.ALL);
      navigation.navigate('CouponList', { item: titledStore(store) });
    }
    // Also runs when the connection check fails, so the list hears that the tap is over although
    // no page opens.
    done();
  };
  // Stays in the coupon stack. `StoreGuidance` reads the two flags from these parameters, while
  // `item` only carries a title.
  const addFavourite = () =>
    navigation.navigate('EmptyView', {
      showTopView: false,
      showTextRequireFavorite: true,
      item: { title: R.I18n.t('tab_coupon') },
    });
  return (
    <View style={styles.page}>
      <FavoriteStoreList
        favoriteStores={favoriteStores}
        query={query}
        onItemClicked={open}
        onRefresh={() => void coupons.refetch()}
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
          <SearchButtonsView navigation={rootNavigation} padding={16} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  footer: { backgroundColor: 'white', padding: 16 },
});
