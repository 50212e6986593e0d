/*
 * Chooses between two layouts around the same `SearchField`. The default one puts the icon in
 * front of the input, inside the white box. Props for the field pass through untouched.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

import { GorventSearchView } from './GorventSearchView';
import { SearchField, type SearchFieldProps } from './SearchField';

export interface SearchViewProps extends SearchFieldProps {
  /** "gorvent" chooses the gorvent look. */
  type?: string;
  /** Shown at the right end of the bar. */
  rightView?: ReactNode;
}

/** The search bar above the inbox. */
export function SearchView({ type, rightView, ...field }: SearchViewProps) {
  // The two looks are different component trees, so changing `type` on a mounted bar creates a new
  // `SearchField` and loses the typed text.
  if (type === 'gorvent') return <GorventSearchView {...field} rightView={rightView} />;
  return (
    <View style={[styles.bar, { backgroundColor: R.Colors.searchBarBackground }]}>
      <View style={styles.box}>
        <Icon name={R.IconName.ic_search} size={14} color={R.Colors.searchIcon} testID={R.IDs.iconSearchView} />
        <SearchField {...field} />
      </View>
      {rightView}
    </View>
  );
}

/**
 * `box` takes the free width, and `rightView` keeps its own.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 28,
    marginHorizontal: 8,
    paddingLeft: 8,
    borderRadius: 4,
    backgroundColor: 'white',
  },
});
