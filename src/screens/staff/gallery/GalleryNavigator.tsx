/*
 * Leads the member from the stores to the staff of a store, to one person's photos and on to a
 * tip. The pages share one stack, and what one page picks travels to the next as route params. The
 * layout settings decide whether the stack begins with areas or with stores. An object holding the
 * surrounding navigation goes to the stack as `screenProps`.
 */
import { CardStyleInterpolators, type StackScreenProps } from '@react-navigation/stack';
import { useMemo } from 'react';

import { all } from '#/app/gate/feature';
import { type ScreenEntry, type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import type { TipHost } from '../tips/tipHost';
import { TipStaffView } from '../tips/TipStaffView';
import { GalleryAreaListPage } from './GalleryAreaListPage';
import { GalleryImageViewer } from './GalleryImageViewer';
import { GalleryStaffPage } from './GalleryStaffPage';
import { GalleryStoreDetailPage } from './GalleryStoreDetailPage';
import { GalleryStoreListPage } from './GalleryStoreListPage';

/** Photos slide in from the bottom. */
export const imageViewerPage = {
  screen: GalleryImageViewer,
  options: { cardStyleInterpolator: CardStyleInterpolators.forVerticalIOS },
} satisfies ScreenEntry;

const screens: Screens<TipHost> = {
  GalleryAreaList: { screen: GalleryAreaListPage },
  GalleryStoreList: { screen: GalleryStoreListPage },
  GalleryStoreDetail: { screen: GalleryStoreDetailPage },
  GalleryStaff: { screen: GalleryStaffPage },
  GalleryTipStaff: { screen: TipStaffView, passes: all },
  GalleryImageViewer: imageViewerPage,
};

/**
 * Needs both the custom layout and an area segment. Segments are plain keys or objects with a
 * `key`, so they are reduced to keys before the search.
 */
function beginsWithAreas(): boolean {
  const { STORE_SEGMENT_KEY, CUSTOMER_STORE_LIST_SEGMENT } = R.Enums;
  const keys = CUSTOMER_STORE_LIST_SEGMENT.map((segment) => (typeof segment === 'string' ? segment : segment.key));
  return R.Layout.useCustomStoreListLayout && keys.includes(STORE_SEGMENT_KEY.AREA);
}

/** The staff of the stores: who they are, their photos, and tips for them. */
export function GalleryNavigator({ navigation }: StackScreenProps<Routes, 'StaffGalleryFlow'>) {
  // `popToTop` acts on the navigation around this flow, not on the stack below. Without `useMemo`,
  // `screenProps` would be a new object at each render.
  const host = useMemo<TipHost>(
    () => ({ rootNavigation: navigation, popToTop: () => navigation.popToTop() }),
    [navigation],
  );
  return (
    <ScreenStack
      screens={screens}
      screenProps={host}
      initialRouteName={beginsWithAreas() ? 'GalleryAreaList' : 'GalleryStoreList'}
    />
  );
}
