/*
 * Lets the member find a takeout store on a map and start an order there. The gate hands `isGated`
 * to `SearchMap`, which draws a loading view, nothing, a coming-soon picture or the search itself.
 * Presses on the map and choices on the search and favourites pages all end in `order` from
 * `useTakeoutOrder`. The `view` of that hook has to be drawn here too, since it shows the question
 * that can come before an order.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { UserService } from '#/action/userService';
import { CheckLoginWrapper, type GatedScreenProps } from '#/app/gate/CheckLoginWrapper';
import { useStoresQuery } from '#/app/gate/useStoresQuery';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { StoreRecord } from '#/database/records/store';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { firstAccountId } from '#/store/selectors/membership';
import { mapStores, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';
import { SearchMapView } from '#/uikit/map/SearchMapView';
import { useRequiredApiLoading } from '#/uikit/page/useRequiredApiLoading';
import { LoadingView } from '#/uikit/progress/LoadingView';
import { SearchButton } from '#/uikit/search/SearchButton';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { useTakeoutOrder } from './useTakeoutOrder';

/** Whether no store offers takeout yet. */
function useComingSoon(): boolean {
  // If `mapStores` yields an empty list, `some` finds nothing and the answer is true, just as when
  // no store offers takeout.
  const stores = useAppSelector(({ store }) => store.stores);
  return useMemo(() => !mapStores(stores).some(shoppingStoreEnableTakeout), [stores]);
}

/**
 * One of two things is enough: a logged-in user whom `needRegister` does not hold back, or shop
 * access with both ids. A retailer id beside an empty account id does not count.
 */
const useMayOrder = () =>
  useAppSelector(({ user }) => {
    const { retailerId, accountId } = user.accessOnlineShopInfo;
    return (user.isLoggedIn && !UserService.needRegister(user)) || Boolean(retailerId && accountId);
  });

function SearchMap({ isGated }: GatedScreenProps) {
  const isLoading = useRequiredApiLoading();
  const mayOrder = useMayOrder();
  const isComingSoon = useComingSoon();
  // Also while no store offers takeout yet, so that the page notices the first one.
  useStoresQuery(useAppSelector(firstAccountId), { enabled: !isLoading && !isGated });
  // The early returns start after the last hook, because React needs the same hooks in the same
  // order on each draw.
  if (isLoading) return <LoadingView />;
  if (isGated || !mayOrder) return null;
  const { bg_coming_soon: comingSoon } = R.Images;
  // Without the picture among the resources, the map appears even though no store offers takeout.
  if (isComingSoon && comingSoon) return <Picture source={comingSoon} resizeMode="cover" style={styles.page} />;
  return <StoreSearch />;
}

/**
 * Its hooks run only once the checks in `SearchMap` have passed. So the focus effect in
 * `useTakeoutOrder` does not take up a handed-over order while this page is gated, loading or
 * showing the picture.
 */
function StoreSearch() {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const isConnected = useConnectionCheck();
  const { order, view } = useTakeoutOrder();
  // Passes on the store alone, so a further argument from a calling page cannot end up as the
  // `couponId` of `order`.
  const onStoreClicked = (store: object) => order(store as StoreRecord);

  const searchArea = () => {
    if (!isConnected()) return;
    const options = { onStoreClicked, checkOutOfService: true };
    if (R.Layout.showAllStoresOnTakeOutSearch) navigation.navigate('SearchStoreListScreen', options);
    else navigation.navigate('SearchAreaScreen', { ...options, type: 'takeout', includeTab: true });
  };
  const openFavourites = () => {
    const title = R.I18n.t('favorite_store_button');
    navigation.navigate('FavoriteStores', { title, checkOutOfService: true, onStoreClicked });
  };
  // The keys must match those of `SEARCH_STORE_TYPE`, which decides which buttons appear and in
  // what order.
  const buttons: { [key: string]: { title: string; icon: string; onPress: () => void } | undefined } = {
    TAKEOUT: { title: R.I18n.t('title_search_area'), icon: R.IconName.ic_map, onPress: searchArea },
    FAVORITE: {
      title: R.I18n.t('favorite_store_button'),
      icon: R.IconName.ic_store_favorite,
      onPress: openFavourites,
    },
  };
  const { primary, light_black, background } = R.Colors;
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      <View style={styles.band}>
        <Icon name={R.IconName.ic_location} size={20} color={primary} />
        <AppText
          role="heading"
          aria-level={2}
          style={[styles.title, { color: light_black, fontFamily: R.Fonts.bold }]}
          text={R.I18n.t('sub_title_search_map_takeout')}
        />
      </View>
      <View style={styles.page}>
        <SearchMapView
          screenProps={{
            type: 'takeout',
            // `order` returns at once, even if a question is open or a cart is still being
            // emptied, so `done` does not wait for the ordering page.
            onStoreClicked(store, done) {
              order(store);
              done();
            },
          }}
        />
      </View>
      <View style={styles.panel}>
        {Object.entries(R.Enums.SEARCH_STORE_TYPE).map(([key, type]) => {
          // A search type without an entry above gives undefined here, and no button is drawn for
          // it.
          const button = buttons[key];
          return (
            button && (
              <SearchButton
                key={key}
                title={button.title}
                icon={button.icon}
                testID={R.getString(R.IDs.searchStoreButton, type.toLowerCase())}
                onButtonClicked={button.onPress}
                style={R.Dimens.isSmallHeight ? styles.smallButton : styles.button}
              />
            )
          );
        })}
      </View>
      {view}
    </View>
  );
}

/** A map of the takeout stores near the member, and two other ways to find a store. */
export const TakeOutSearchMapView = CheckLoginWrapper(SearchMap, {
  message: 'requireLoginTakeoutText',
  icon: 'ic_take_out',
  admitsShopGuests: true,
});

/**
 * `page` also wraps the map: with `flex: 1` it takes the height that the band and the panel leave
 * over.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  band: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 44, paddingHorizontal: 16 },
  title: { fontSize: 16 },
  panel: { gap: 16, padding: 16 },
  button: { minHeight: 64 },
  smallButton: { minHeight: 44 },
});
