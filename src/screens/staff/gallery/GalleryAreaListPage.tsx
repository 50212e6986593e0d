/*
 * Shows the areas of the stores as the first step into the staff gallery. Stores come from
 * useStores and areas from the app store. Both are grouped into one item per area, and a press
 * hands the whole group to the store list, with its title for that page.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { groupByArea } from '#/uikit/stores/areaGroups';
import { GroupAreaFixedItem } from '#/uikit/stores/GroupAreaItem';

import { NoStaff } from '../NoStaff';
import { useStores } from '../useStores';

/** The areas of the stores whose staff the member can look at. */
export function GalleryAreaListPage({ navigation }: StackScreenProps<Routes, 'GalleryAreaList'>) {
  const { stores, query } = useStores();
  const areas = useAppSelector(({ store }) => store.areas);
  // Grouping runs again only if the stores or the areas change, not at each render.
  const groups = useMemo(() => groupByArea(stores, areas), [stores, areas]);
  // While there are no stores, FetchedPlace stands in for the list and gets NoStaff as its
  // content. The vertical padding comes with the first store.
  return (
    <Page
      title={R.I18n.t('staff_gallery_nav_title')}
      scrolls="page"
      scrollProps={{ contentContainerStyle: stores.length > 0 && { paddingVertical: 16 } }}
    >
      {stores.length === 0 && (
        <FetchedPlace query={query}>
          <NoStaff />
        </FetchedPlace>
      )}
      {groups.map((area, index) => (
        <GroupAreaFixedItem
          key={area.id}
          item={area}
          index={index}
          onItemPress={() => navigation.navigate('GalleryStoreList', { area, title: area.title })}
        />
      ))}
    </Page>
  );
}
