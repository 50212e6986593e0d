/*
 * Draws an area as a tile that can be pressed, with a bold title and, in one of the two variants,
 * a description. Each variant takes the caller's style out of its props, puts it after its own
 * layout and leaves the rest to `Tile`, which lays the shared look underneath. The caller's style
 * therefore wins over both. A press gives the same `item` object back to `onItemPress`.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

interface TitledArea {
  title?: string;
  description?: string;
}

interface GroupAreaItemProps<Area> {
  item: Area;
  /** Position in the list. */
  index: number;
  onItemPress: (item: Area) => void;
  style?: StyleProp<ViewStyle>;
}

type TileProps<Area> = GroupAreaItemProps<Area> & { hasDescription: boolean };

/**
 * A missing or empty description gives null in place of a text, so it adds no height to the tile.
 */
function Tile<Area extends TitledArea>({ item, index, onItemPress, style, hasDescription }: TileProps<Area>) {
  const face = { fontFamily: R.Fonts.bold, color: R.Colors.storeNameText };
  return (
    <PressArea
      testID={R.getString(R.IDs.storeAreaItem, index)}
      onPress={() => onItemPress(item)}
      style={[styles.tile, style]}
    >
      <AppText
        numberOfLines={2}
        adjustsFontSizeToFit
        style={[styles.text, face, { fontSize: R.Dimens.storeListGroupAreaTitle }]}
        text={item.title}
      />
      {hasDescription && item.description ? (
        <AppText numberOfLines={2} style={[styles.text, styles.description, face]} text={item.description} />
      ) : null}
    </PressArea>
  );
}

/** An area of stores to choose, with its description. */
export function GroupAreaDefaultItem<Area extends TitledArea>({ style, ...tile }: GroupAreaItemProps<Area>) {
  // The margin is at the top and the sides but not below, so stacked tiles are one margin apart
  // instead of two.
  const margin = R.Dimens.MARGIN_LARGE;
  return <Tile {...tile} hasDescription style={[{ marginHorizontal: margin, marginTop: margin }, style]} />;
}

/** An area without its description. All these tiles have the same height. */
export function GroupAreaFixedItem<Area extends TitledArea>({ style, ...tile }: GroupAreaItemProps<Area>) {
  // With a `MAX_WIDTH` of 360, for example, the tile is 296 wide. `maxWidth` in the style keeps it
  // inside a parent that is narrower than that.
  return <Tile {...tile} hasDescription={false} style={[styles.fixed, { width: R.Dimens.MAX_WIDTH - 64 }, style]} />;
}

/**
 * The `height` of `fixed` equals the `minHeight` of `tile`, so change them together. Its vertical
 * padding of 0 replaces the 8 of `tile` and leaves the title the 62 between the borders.
 */
const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderColor: 'black',
    borderRadius: 4,
    borderWidth: 1,
    elevation: 2,
    justifyContent: 'center',
    minHeight: 64,
    padding: 8,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 1 },
    shadowOpacity: 0.2,
    shadowRadius: 2,
  },
  fixed: { alignSelf: 'center', height: 64, marginTop: 16, maxWidth: '100%', paddingVertical: 0 },
  text: { textAlign: 'center' },
  description: { fontSize: 16 },
});
