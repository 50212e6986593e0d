/*
 * Shows one photo folder as a grid, with its title and description above. The folder from the
 * route serves until the store has its own copy, while the photos come from the gallery that
 * useGallery fetches. Their addresses get a number, are grouped into rows and drawn as cells. A
 * press hands the viewer the full list of addresses and the number of the pressed photo.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { GalleryFolder } from '#/core/api/types/media';
import type { Routes } from '#/core/navigation/routes';
import { pairsOf } from '#/core/utils/list';
import { R } from '#/resource/registry';
import { FetchedPlace, useFailureNotice } from '#/uikit/lists/FetchedList';
import { LongList } from '#/uikit/lists/LongList';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';

import { GRID_GAP, PhotoCell } from './PhotoCell';
import { useGallery } from './useFolders';

/**
 * With neither text it returns null, so the padding of the block does not leave a gap above the
 * photos.
 */
function FolderWords({ title, description }: GalleryFolder) {
  const color = R.Colors.dark;
  if (!title && !description) return null;
  return (
    <View style={styles.words}>
      {title ? <AppText role="heading" style={[styles.title, { color }]} text={title} /> : null}
      {description ? <AppText style={[styles.description, { color }]} text={description} /> : null}
    </View>
  );
}

/**
 * The index is the place in the whole folder, not in the row, so the viewer can open at the right
 * photo.
 */
interface Photo {
  url: string;
  index: number;
}
/**
 * A row is known by the index of its first photo, which stays unique even if the same address
 * occurs twice in a folder.
 */
const keyOf = ([first]: Photo[]) => first?.index ?? 0;

/** The photos of a folder. */
export function GalleryFolderDetailPage({ navigation, route }: StackScreenProps<Routes, 'GalleryFolderDetail'>) {
  const { staffId, folder: opened } = route.params;
  const { folder = opened, gallery, query } = useGallery(staffId, opened.id);
  const images = useMemo(() => gallery?.media?.map(({ mediaURL }) => mediaURL) ?? [], [gallery]);
  const rows = useMemo(() => pairsOf(images.map((url, index) => ({ url, index }))), [images]);
  // True only when photos are already on show. The first load is left to the FetchedPlace in the
  // empty list, so the two do not appear together.
  const isRefreshing = query.isFetching && images.length > 0;
  useFailureNotice(query, images.length > 0);
  // The dimming is part of each row, so isRefreshing must stay in the dependencies, or the rows
  // would keep their old opacity.
  const renderRow = useCallback(
    (pair: Photo[]) => (
      <View style={[styles.row, isRefreshing && styles.refreshing]}>
        {pair.map(({ url, index }) => (
          <PhotoCell
            key={index}
            url={url}
            label={`${index + 1}/${images.length}`}
            onPress={() => navigation.navigate('GalleryImageViewer', { images, activeIndex: index })}
          />
        ))}
      </View>
    ),
    [navigation, images, isRefreshing],
  );
  return (
    <Page title={R.I18n.t('photo_gallery_nav_title')}>
      <LongList
        rows={rows}
        keyOf={keyOf}
        renderRow={renderRow}
        header={<FolderWords {...folder} />}
        empty={<FetchedPlace query={query} />}
        contentContainerStyle={{ paddingTop: GRID_GAP }}
      />
      {isRefreshing && <Spinner size="small" style={[StyleSheet.absoluteFill, styles.spinner]} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  words: { gap: GRID_GAP, paddingBottom: GRID_GAP, paddingHorizontal: GRID_GAP },
  title: { fontSize: 24, textAlign: 'center' },
  description: { fontSize: 16 },
  row: { flexDirection: 'row', gap: GRID_GAP, marginBottom: GRID_GAP, marginHorizontal: GRID_GAP },
  refreshing: { opacity: 0.5 },
  spinner: { pointerEvents: 'none' },
});
