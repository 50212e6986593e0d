/*
 * Renders each tab once, in a row that scrolls sideways. It holds no state and passes presses on
 * through `onItemPress`.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { R } from '#/resource/registry';

import { ScrollSegmentItem } from './ScrollSegmentItem';
import type { SegmentBarProps } from './segmentTab';

/** Tabs that start at the left and scroll freely. */
export function LeftScrollSegment({ data, selectedIndex, selectedSegementStyle, ...tab }: SegmentBarProps) {
  // A missing type counts as text, as in `ScrollSegmentItem`. Text tabs bring a margin of 4, so 4
  // + 4 gives the same 8 at the edge as an `IMAGE` tab without margin.
  const isTextBar = !tab.itemSegmentType || tab.itemSegmentType === 'DEFAULT';
  return (
    <ScrollView
      horizontal
      role="tablist"
      testID={R.IDs.couponSegment}
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={[styles.tabs, { paddingHorizontal: isTextBar ? 4 : 8 }]}
    >
      {data.map((item, index) => (
        <ScrollSegmentItem
          key={`${item.id}-${index}`}
          {...tab}
          item={item}
          index={index}
          count={data.length}
          selected={index === selectedIndex}
          selectedSegementStyle={index === selectedIndex ? selectedSegementStyle : undefined}
        />
      ))}
    </ScrollView>
  );
}

/**
 * `minWidth` makes the row fill the bar, so that a few logo tabs can share the free width.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0 },
  tabs: { alignItems: 'flex-end', minWidth: '100%', paddingTop: 8 },
});
