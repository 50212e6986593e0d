/*
 * Hosts the favourites list and the store page in one stack and turns the route's parameters into
 * props for them. The same screen serves for browsing and for choosing a store to order from,
 * which checkOutOfService tells apart.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { MainNavigation } from '#/app/gate/shell';
import type { PlatformStore } from '#/core/api/types/store';
import type { Routes } from '#/core/navigation/routes';

import { searchHeader } from '../SearchHeader';

export interface FavoritesProps {
  rootNavigation: MainNavigation;
  /** The member wants to order. */
  checkOutOfService: boolean;
  onStoreClicked?: (store: PlatformStore) => void;
}

const screens: Screens<FavoritesProps> = {
  FavoriteStoresScreen: { passes: all },
  StoreDetailScreen: { passes: all },
};

/** The member's favourite stores, and the page of the chosen one. */
export function FavoriteStoresScreen() {
  // useNavigation answers for the nearest screen, so the outer navigation is taken here, above the
  // stack, and handed down.
  const rootNavigation = useNavigation<MainNavigation>();
  // The route may be opened without parameters: then checkOutOfService is false, and title and
  // onStoreClicked are undefined.
  const {
    title,
    checkOutOfService = false,
    onStoreClicked,
  } = useRoute<RouteProp<Routes, 'FavoriteStores'>>().params ?? {};
  return (
    <ScreenStack<FavoritesProps>
      screens={screens}
      screenProps={{ rootNavigation, checkOutOfService, onStoreClicked }}
      options={searchHeader('title_favorite_stores', title)}
    />
  );
}
