/*
 * Finds the edition's banners by the beginning of their names and shows them side by side in cells
 * of equal width. Their order is that of the entries in R.Images.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import type { PictureProps } from '#/platform/picture.types';
import { R } from '#/resource/registry';

interface BannerImagesProps extends Omit<PictureProps, 'source'> {
  /** Shows the edition's pictures whose names begin with this. */
  resourceName?: string;
  paddingVertical?: number;
  /** One colour for all banners, or one for each. */
  backgroundColor?: string | readonly string[];
}

/** A row of the edition's own banners. */
export function BannerImages(props: BannerImagesProps) {
  const { resourceName = 'img_banner', paddingVertical, backgroundColor = 'transparent', style, ...others } = props;
  // Leaves out names whose picture is empty. The search runs again only for another prefix.
  const banners = useMemo(
    () => Object.entries(R.Images).flatMap(([name, image]) => (image && name.startsWith(resourceName) ? [image] : [])),
    [resourceName],
  );
  // Returns nothing instead of a row that would still be 44 high.
  if (banners.length === 0) return null;
  return (
    <View style={styles.row}>
      {banners.map((banner, index) => {
        // The index counts the banners found, not the names. A list that is too short leaves the
        // remaining cells without a colour.
        const color = typeof backgroundColor === 'string' ? backgroundColor : backgroundColor[index];
        return (
          <View key={index} style={[styles.cell, { backgroundColor: color, paddingVertical }]}>
            <Picture resizeMode="contain" {...others} source={banner} style={[styles.banner, style]} />
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 44, width: '100%' },
  cell: { flex: 1 },
  banner: { height: '100%', width: '100%' },
});
