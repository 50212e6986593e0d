import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { GalleryFolder } from '#/core/api/types/media';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { LongList } from '#/uikit/lists/LongList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { useInsets } from '#/uikit/page/useInsets';
import { Spinner } from '#/uikit/progress/Spinner';

import { pairsOf } from './pairs';
import { GRID_GAP, PhotoCell } from './PhotoCell';
import { useGalleryFolders } from './useFolders';

type Props = StackScreenProps<Routes, 'GalleryFolderList'>;

const keyOf = ([first]: GalleryFolder[]) => first?.id ?? '';

function FolderList({ accountId, navigation }: Pick<Props, 'navigation'> & { accountId: string }) {
  const { folders, loading, refreshing, refreshFolders } = useGalleryFolders(accountId);
  const rows = useMemo(() => pairsOf(folders), [folders]);
  const { bottom } = useInsets();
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
  const { grey30: backgroundColor, grey50, primary } = R.Colors;
  return (
    <>
      <LongList
        rows={rows}
        keyOf={keyOf}
        renderRow={renderRow}
        refreshing={refreshing}
        onRefresh={() => void refreshFolders()}
        empty={
          <EmptyView
            icon={R.IconName.ic_photo_gallery_button}
            text={R.I18n.t('empty_gallery_folder')}
            color={grey50}
            style={{ backgroundColor }}
          />
        }
        contentContainerStyle={folders.length > 0 && { paddingBottom: bottom, paddingTop: GRID_GAP }}
      />
      {loading && <Spinner color={primary} style={[StyleSheet.absoluteFill, styles.spinner]} />}
    </>
  );
}

/** The photos that the stores have put aside for the member. */
export function GalleryFolderListPage({ navigation }: Props) {
  const accountId = useAppSelector(({ user }) => user.currentAccountId);
  return (
    <Page title={R.I18n.t('photo_gallery_nav_title')}>
      {accountId ? <FolderList key={accountId} accountId={accountId} navigation={navigation} /> : null}
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: GRID_GAP, marginBottom: GRID_GAP, marginHorizontal: GRID_GAP },
  spinner: { pointerEvents: 'none' },
});
