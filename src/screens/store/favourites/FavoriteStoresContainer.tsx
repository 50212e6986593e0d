/*
 * Lists the member's favourite stores and decides what a press on one does. Normally it opens the
 * store's page within this stack; when the member came to order, it starts an order instead, in
 * the app or on an outside page. The favourites come from useFavouriteStores, while the store
 * handed to the order flow is looked up in the Redux state. The footer with the search buttons is
 * left out while ordering.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import { FavoriteStoresView } from '#/app/gate/FavoriteStoresView';
import { useFavouriteStores } from '#/app/gate/useFavouriteStores';
import { Communication } from '#/core/communication';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { LinearGradient } from '#/uikit/layout/LinearGradient';
import { Page } from '#/uikit/page/Page';
import type { ListedFavorite } from '#/uikit/stores/favoriteRows';
import { SearchButtonsView } from '#/uikit/stores/SearchButtonsView';

import { titleOfStore } from '../SearchHeader';
import { accountIdOfStore } from '../storeAccount';
import type { FavoritesProps } from './FavoriteStoresScreen';

/** Lets the member see that the press has worked. */
const OPEN_AFTER = 200;

/** The member's favourite stores, with buttons to find more. */
export function FavoriteStoresContainer({ screenProps }: { screenProps: FavoritesProps }) {
  const { rootNavigation, checkOutOfService, onStoreClicked } = screenProps;
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  // Gives access to the state without subscribing to it, so changes in the store list do not
  // render this screen again.
  const { getState } = useAppStore();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const favourites = useFavouriteStores();

  /** Opens the store's own order page if the store takes no orders in the app. */
  const order = (favorite: ListedFavorite) => {
    // Read at the moment of the order, after the delay, so it reflects stores and accounts as they
    // are then.
    const { user, store: held } = getState();
    const store = held.stores.find(({ id }) => id === favorite.id);
    // Ordering in the app needs three things: the store is still in the held list, the favourite
    // takes orders, and the member has an account for it. If one fails, the takeoutUrl is opened.
    // The handler gets the held record, not the favourite.
    if (store && favorite.receiving && accountIdOfStore(user.accounts, favorite)) onStoreClicked?.(store);
    else Communication.launchURL(favorite.takeoutUrl);
  };
  const open = (item: ListedFavorite, done: () => void) =>
    setTimeout(() => {
      // Called after the delay and before the order or the navigation, so the list hears of the
      // end of the press in both cases.
      done();
      if (checkOutOfService) order(item);
      else navigation.navigate('StoreDetailScreen', { item, favoriteStore: true, title: titleOfStore(item) });
    }, OPEN_AFTER);

  return (
    <Page
      statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.FAVORITE}
      backgroundColor={R.Colors.storesAreaBackground}
      footer={
        !checkOutOfService && (
          <View style={styles.footer}>
            <LinearGradient colors={['transparent', '#00000026']} style={styles.shadow} />
            <SearchButtonsView navigation={rootNavigation} padding={16} />
          </View>
        )
      }
    >
      <FavoriteStoresView
        {...favourites}
        isLoggedIn={isLoggedIn}
        onItemClicked={open}
        showDescription
        checkOutOfService={checkOutOfService}
      />
    </Page>
  );
}

/**
 * The shadow is 6 high and placed 6 above the footer's top edge, so it lies over the end of the
 * list and takes no room in the layout.
 */
const styles = StyleSheet.create({
  footer: { backgroundColor: 'white', paddingVertical: 16 },
  shadow: { height: 6, left: 0, position: 'absolute', right: 0, top: -6 },
});
