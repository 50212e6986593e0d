/*
 * Lays out a `SearchField` in a white box, with an icon after it on a coloured bar and `rightView`
 * outside that bar. It keeps no state: the text lives in `SearchField`, which receives the
 * remaining props.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

import { SearchField, type SearchFieldProps } from './SearchField';

interface GorventSearchViewProps extends SearchFieldProps {
  rightView?: ReactNode;
}

/** The search bar in the gorvent look: rounded, with its icon at the right end. */
export function GorventSearchView({ rightView, ...field }: GorventSearchViewProps) {
  // Not every icon set need have this glyph, so `hasIcon` decides, and `ic_search` takes its
  // place.
  const ownGlyph = R.IconName.ic_search_button;
  return (
    <View style={styles.strip}>
      <View style={[styles.bar, { backgroundColor: R.Colors.searchBarBackground }]}>
        <View style={styles.box}>
          <SearchField {...field} />
        </View>
        <Icon
          name={Icon.hasIcon(ownGlyph) ? ownGlyph : R.IconName.ic_search}
          size={20}
          color={R.Colors.searchIcon}
          testID={R.IDs.iconSearchView}
        />
      </View>
      {rightView}
    </View>
  );
}

/**
 * `flex: 1` on `bar` leaves `rightView` its own width and gives the bar the rest.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', backgroundColor: 'white' },
  bar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 36,
    margin: 8,
    paddingHorizontal: 8,
    borderRadius: 8,
  },
  box: { flex: 1, minHeight: 28, paddingLeft: 8, borderRadius: 4, backgroundColor: 'white' },
});
