import type { StackScreenProps } from '@react-navigation/stack';

import type { Routes } from '#/core/navigation/routes';
import { HomeView } from '#/uikit/stores/HomeView';

import { useCoupons } from '../useCoupons';

/** Leads to the searches for stores, so that the member can add a favourite. */
export function StoreGuidance({ route }: StackScreenProps<Routes, 'EmptyView'>) {
  const { rootNavigation } = useCoupons().controller;
  const { showTopView, showTextRequireFavorite } = route.params;
  return (
    <HomeView navigation={rootNavigation} showTopView={showTopView} showTextRequireFavorite={showTextRequireFavorite} />
  );
}
