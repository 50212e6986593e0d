/*
 * Lists the staff of the store given in the route, below a label with the store's name.
 * `useStaffs` supplies both the rows and the query, which `FetchedList` takes together. A tap on a
 * row hands the person and the store to the next page.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';

import type { FoundAccount } from '#/core/api/types/account';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

import { NoStaff } from '../NoStaff';
import { StaffAvatar } from '../tips/StaffAvatar';
import { StoreLabel, StoreReserveLabel } from './StoreReserveLabel';
import { useStaffs } from './useStaffs';

/**
 * Stands outside the component, so the list gets the same function at each render.
 */
const idOf = ({ id }: FoundAccount) => id;

/** The staff of one store. */
export function GalleryStoreDetailPage({ navigation, route }: StackScreenProps<Routes, 'GalleryStoreDetail'>) {
  const { store } = route.params;
  // Without `isForTip` the query does not go stale, so opening the page again shows what is
  // already there.
  const { staffs, query } = useStaffs(store);
  // Stays the same function until the navigation or the store changes. The whole record goes into
  // the route, which lets the next page show the person even without a list in the app's state.
  const renderRow = useCallback(
    (staff: FoundAccount) => {
      const { galleryStaffAvatarBorder: borderColor, galleryStaffName: color } = R.Colors;
      return (
        <PressArea onPress={() => navigation.navigate('GalleryStaff', { staff, store })} style={styles.row}>
          <StaffAvatar staff={staff} style={[styles.picture, { borderColor }]} />
          <AppText
            numberOfLines={2}
            style={[styles.name, { color, fontFamily: R.Fonts.galleryStaffName }]}
            text={staff.customer?.name}
          />
        </PressArea>
      );
    },
    [navigation, store],
  );
  // Both labels take the same `store` prop, so the setting merely swaps the component.
  const Label = R.Constants.tip.showReserveButton ? StoreReserveLabel : StoreLabel;
  return (
    <Page title={R.I18n.t('staff_gallery_nav_title')}>
      <Label store={store} />
      <FetchedList
        query={query}
        rows={staffs}
        keyOf={idOf}
        renderRow={renderRow}
        empty={<NoStaff />}
        contentContainerStyle={{ paddingBottom: 16 }}
      />
    </Page>
  );
}

/**
 * The row is as high as the picture, 88. A width of 117 gives the picture nearly the same 3 to 4
 * shape as the photos on the staff page.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 16, height: 88, marginBottom: 16, marginHorizontal: 32 },
  picture: { borderWidth: 1, height: 88, width: 117 },
  name: { flex: 1, fontSize: 16 },
});
