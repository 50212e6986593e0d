import type { StackScreenProps } from '@react-navigation/stack';

import type { Routes } from '#/core/navigation/routes';
import { HomeView } from '#/uikit/stores/HomeView';

import { useCoupons } from '../coupons';

/** Leads from the coupons to the store searches, for a further favourite store. */
export function StoreGuidance({ route }: StackScreenProps<Routes, 'EmptyView'>) {
  const { rootNavigation, ninjaCallback } = useCoupons();
  const { showTopView, showTextRequireFavorite } = route.params;
  return (
    <HomeView
      navigation={rootNavigation}
      ninjaCallback={ninjaCallback}
      showTopView={showTopView}
      showTextRequireFavorite={showTextRequireFavorite}
    />
  );
}
