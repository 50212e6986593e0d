/*
 * Lists stores as tiles, either those of the area in the route or all that `useStores` returns. An
 * area is looked up again in the current stores, so its list follows a new fetch. A tap hands the
 * chosen store to the page with its staff.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';
import { StyleSheet } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { groupStoresByArea } from '#/store/selectors/StoreUtils';
import { PressArea } from '#/uikit/buttons/PressArea';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

import { NoStaff } from '../NoStaff';
import { useStores } from '../useStores';

const idOf = ({ id }: StoreRecord) => id;

/** The stores of an area, or all of them. */
export function GalleryStoreListPage({ navigation, route }: StackScreenProps<Routes, 'GalleryStoreList'>) {
  // The route has no params when the stack begins here. Area and title are then undefined, which
  // means all stores under the default title.
  const { area, title } = route.params ?? {};
  const { stores, query } = useStores();
  // Undefined without an area, and also when the current stores have no group with its id, for
  // example before they have arrived.
  const inArea = useMemo(() => area && groupStoresByArea(stores).get(area.id)?.stores, [area, stores]);
  const renderRow = useCallback(
    (store: StoreRecord) => {
      const { galleryStoreContainer: backgroundColor, galleryStoreName: color } = R.Colors;
      return (
        <PressArea
          onPress={() => navigation.navigate('GalleryStoreDetail', { store })}
          style={[styles.tile, { backgroundColor }]}
        >
          <AppText
            numberOfLines={2}
            style={[styles.name, { color, fontFamily: R.Fonts.galleryStoreName }]}
            text={store.namePublic}
          />
        </PressArea>
      );
    },
    [navigation],
  );
  // The rows come from the first list that exists: the area's current group, the stores that came
  // with the area, then all stores. `??` passes over a missing list but keeps an empty one. The
  // title uses `||`, so an empty title also gets the default.
  return (
    <Page title={title || R.I18n.t('staff_gallery_nav_title')}>
      <FetchedList
        query={query}
        rows={inArea ?? area?.stores ?? stores}
        keyOf={idOf}
        renderRow={renderRow}
        empty={<NoStaff />}
        contentContainerStyle={{ paddingVertical: 16 }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    borderRadius: 8,
    height: 64,
    justifyContent: 'center',
    marginHorizontal: 32,
    marginVertical: 8,
    paddingHorizontal: 8,
  },
  name: { fontSize: 16, textAlign: 'center' },
});
