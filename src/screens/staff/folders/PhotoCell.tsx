import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { AppText } from '#/uikit/text/AppText';

interface PhotoCellProps {
  url?: string;
  title?: string;
  /** What screen readers say for a photo without a title. */
  label?: string;
  onPress: () => void;
}

/** Between and around the two columns. */
export const GRID_GAP = 16;

/** A picture in a grid of two columns. */
export function PhotoCell({ url, title, label, onPress }: PhotoCellProps) {
  const width = (R.Dimens.MAX_WIDTH - 3 * GRID_GAP) / 2;
  return (
    <PressArea label={label} onPress={onPress} style={[styles.cell, { width }]}>
      <LogoHolder
        source={{ uri: url }}
        thumbnail={R.Images.ic_placeholder}
        logoPlaceholderBackground={R.Colors.grey20}
        style={[styles.picture, { height: width * 0.75, width }]}
      />
      {title ? <AppText numberOfLines={3} style={[styles.title, { color: R.Colors.dark }]} text={title} /> : null}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  cell: { gap: 8 },
  picture: { borderRadius: 2 },
  title: { fontSize: 12 },
});
