/*
 * Lays out brands as cards, either one wide card per line or a grid of squares. The brands in the
 * app state and the given stores are combined first, then cut into lines, and each line becomes
 * one row of the list. The height of a wide card depends on the height of the page, so the page is
 * measured before the list is mounted. A press hands the whole brand record to the caller.
 */
import { useCallback, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { BrandRecord, StoreRecord } from '#/database/records/store';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyStores } from '#/uikit/stores/EmptyStores';

import { brandsWithStores, cardHeight, cardSpace } from './brandCards';

interface StoreBrandListProps {
  stores: readonly StoreRecord[];
  query: Fetch;
  onBrandPress: (brand: BrandRecord) => void;
  numColumns?: number;
}

/**
 * One row of the list. The last line may hold fewer brands than there are columns.
 */
interface BrandLine {
  brands: BrandRecord[];
}

/**
 * Built from all ids in the line, so a line whose brands change gets a new key. Brands 4 and 7
 * give `4 7`.
 */
const keyOf = ({ brands }: BrandLine) => brands.map(({ id }) => id).join(' ');

/** A card for each brand of the chain. */
export function StoreBrandList(props: StoreBrandListProps) {
  const { stores, query, onBrandPress, numColumns = 1 } = props;
  const known = useAppSelector(({ store }) => store.brands);
  // Zero means that the page has not been measured yet.
  const [height, setHeight] = useState(0);
  const brands = useMemo(() => brandsWithStores(known, stores), [known, stores]);
  // Seven brands in 3 columns make ceil(7 / 3) = 3 lines: positions 0 to 2, 3 to 5, and 6 alone.
  // `slice` stops at the end of the array, so a short last line needs no special case.
  const lines = useMemo(
    () =>
      Array.from({ length: Math.ceil(brands.length / numColumns) }, (_, line) => ({
        brands: brands.slice(line * numColumns, (line + 1) * numColumns),
      })),
    [brands, numColumns],
  );

  const space = cardSpace();
  const hasColumns = numColumns > 1;
  const ownHeight = cardHeight(brands.length, height);
  // Side of a square card in the grid. The list's padding takes one `space` at each edge, and each
  // card has a margin of one `space` on every side. With a width of 360, a space of 8 and 2
  // columns, this is (360 - 16) / 2 - 16 = 156, and 2 * (156 + 16) + 16 fills the 360 again.
  const side = (R.Dimens.MAX_WIDTH - 2 * space) / numColumns - 2 * space;
  const renderRow = useCallback(
    ({ brands: inLine }: BrandLine) => (
      <View style={styles.line}>
        {inLine.map((brand) => (
          <BrandCard
            key={brand.id}
            name={brand.title}
            imageUrl={brand.logoURL}
            onPress={() => onBrandPress(brand)}
            style={
              hasColumns
                ? // Even in a narrow card, the logo gets half of the width.
                  { height: side, margin: space, paddingHorizontal: Math.min(32, side / 4), width: side }
                : { flex: 1, height: ownHeight, marginHorizontal: 4 * space, marginVertical: space }
            }
          />
        ))}
      </View>
    ),
    [hasColumns, onBrandPress, ownHeight, side, space],
  );
  // The outer view must be drawn even while the height is 0, because its layout event is what sets
  // the height and lets the list appear.
  return (
    <View style={styles.page} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      {height > 0 && (
        <FetchedList
          query={query}
          rows={lines}
          keyOf={keyOf}
          renderRow={renderRow}
          empty={<EmptyStores />}
          contentContainerStyle={{ paddingHorizontal: hasColumns ? space : 0, paddingVertical: space }}
        />
      )}
    </View>
  );
}

interface BrandCardProps {
  name?: string;
  imageUrl?: string;
  onPress: () => void;
  /** Size and margins. */
  style: StyleProp<ViewStyle>;
}

/**
 * The card shows only a picture, so the name serves as its label. Without a logo url, or with an
 * empty one, the brand default is used, and the general placeholder if that is missing too. The
 * caller's style comes last, so the padding of a grid card replaces the card's own 32.
 */
function BrandCard({ name, imageUrl, onPress, style }: BrandCardProps) {
  const { ic_brand_default, ic_placeholder } = R.Images;
  return (
    <PressArea
      label={name}
      onPress={onPress}
      style={[styles.card, { borderColor: R.Colors.storeBrandCardBorder }, style]}
    >
      <Picture
        source={imageUrl ? { uri: imageUrl } : ic_brand_default || ic_placeholder}
        resizeMode="contain"
        style={styles.logo}
      />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  line: { flexDirection: 'row' },
  card: {
    backgroundColor: 'white',
    borderRadius: 6,
    borderWidth: 1,
    elevation: 2,
    paddingHorizontal: 32,
    paddingVertical: 16,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 1 },
    shadowOpacity: 0.2,
    shadowRadius: 2,
  },
  logo: { flex: 1 },
});
