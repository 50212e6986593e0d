/*
 * Lists the photo folders of the signed-in account as a grid of thumbnails with titles. The page
 * reads the account id and mounts the list once there is one. The list takes its folders from the
 * store, groups them into rows and leaves loading and failure to FetchedList. A press opens the
 * folder's page and passes the whole folder along, so its title can show at once.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { GalleryFolder } from '#/core/api/types/media';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { pairsOf } from '#/core/utils/list';
import { R } from '#/resource/registry';
import { currentAccountId } from '#/store/selectors/membership';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';

import { GRID_GAP, PhotoCell } from './PhotoCell';
import { useGalleryFolders } from './useFolders';

type Props = StackScreenProps<Routes, 'GalleryFolderList'>;

/**
 * The id of the first folder names the row. The empty string only satisfies the type for a row
 * without folders.
 */
const keyOf = ([first]: GalleryFolder[]) => first?.id ?? '';

/**
 * Kept apart from the page so that the hook gets an account id that is surely a string.
 */
function FolderList({ accountId, navigation }: Pick<Props, 'navigation'> & { accountId: string }) {
  const { folders, query } = useGalleryFolders(accountId);
  const rows = useMemo(() => pairsOf(folders), [folders]);
  const renderRow = useCallback(
    (pair: GalleryFolder[]) => (
      <View style={styles.row}>
        {pair.map((folder) => (
          <PhotoCell
            key={folder.id}
            url={folder.thumbnail?.thumbnailURL}
            title={folder.title}
            onPress={() => navigation.navigate('GalleryFolderDetail', { staffId: accountId, folder })}
          />
        ))}
      </View>
    ),
    [navigation, accountId],
  );
  const { grey30: backgroundColor, grey50 } = R.Colors;
  // The top gap is added only when there are folders. Without that condition it would push the
  // empty view and its background down.
  return (
    <FetchedList
      query={query}
      rows={rows}
      keyOf={keyOf}
      renderRow={renderRow}
      empty={
        <EmptyView
          icon={R.IconName.ic_photo_gallery_button}
          text={R.I18n.t('empty_gallery_folder')}
          color={grey50}
          style={{ backgroundColor }}
        />
      }
      contentContainerStyle={folders.length > 0 && { paddingTop: GRID_GAP }}
    />
  );
}

/** The photo folders that the stores have made for the member. */
export function GalleryFolderListPage({ navigation }: Props) {
  // The id is also the key of the list, so a change of account mounts a new list instead of
  // reusing the state of the old one. Without an account the page has just its title.
  const accountId = useAppSelector(currentAccountId);
  return (
    <Page title={R.I18n.t('photo_gallery_nav_title')}>
      {accountId ? <FolderList key={accountId} accountId={accountId} navigation={navigation} /> : null}
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: GRID_GAP, marginBottom: GRID_GAP, marginHorizontal: GRID_GAP },
});
