/*
 * Draws a row of equally wide tabs and reports presses by position. It keeps no selection of its
 * own: the caller passes the selected index, hears of a press through the callback and must pass a
 * new index before the highlight moves. Texts and test ids are matched by position, so both lists
 * need the same order.
 */
import { StyleSheet, View } from 'react-native';

import { tabRole } from '#/platform/tabRole';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

interface SegmentProps {
  /** Translated texts. */
  data: readonly string[];
  /**
   * Compared with each position, counted from 0. An index outside the list, such as -1, highlights
   * nothing.
   */
  selectedIndex: number;
  /** Called on every press, even on the selected item. */
  onSelect: (index: number) => void;
  /** Space around the bar and between its items. */
  padding?: number;
  /** One for each item. */
  testIds?: readonly string[];
}

/** The segment bar of the stores tab. `UIKit.Segment` is another control, which the coupons use. */
export function Segment({ data, selectedIndex, onSelect, padding = 8, testIds = [] }: SegmentProps) {
  return (
    <View
      role="tablist"
      style={[styles.bar, { backgroundColor: R.Colors.segmentStoreBackground, gap: padding, padding }]}
    >
      {data.map((item, index) => (
        <SegmentItem
          key={index}
          text={item}
          isActived={index === selectedIndex}
          testID={`segment_item_${testIds[index] ?? ''}`}
          onPress={() => onSelect(index)}
        />
      ))}
    </View>
  );
}

interface SegmentItemProps {
  text: string;
  isActived?: boolean;
  onPress: () => void;
  testID?: string;
}

/**
 * The item's width is its share of the bar and its height is fixed, so a long text shrinks on its
 * single line instead of widening the item. Only the background shows the selection to the eye, so
 * `aria-selected` must carry the same state for screen readers.
 */
function SegmentItem({ text, isActived = false, onPress, testID }: SegmentItemProps) {
  const { segmentItemActiveBackground, segmentItemInactiveBackground, segmentItemText } = R.Colors;
  return (
    <PressArea
      role={tabRole}
      aria-selected={isActived}
      testID={testID}
      hitSlop={6}
      onPress={onPress}
      style={[
        styles.item,
        { backgroundColor: isActived ? segmentItemActiveBackground : segmentItemInactiveBackground },
      ]}
    >
      <AppText
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.text, { color: segmentItemText, fontFamily: R.Fonts.bold }]}
        text={text}
      />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  item: { alignItems: 'center', borderRadius: 4, flex: 1, height: 32, justifyContent: 'center', paddingHorizontal: 4 },
  text: { fontSize: 14, textAlign: 'center' },
});
