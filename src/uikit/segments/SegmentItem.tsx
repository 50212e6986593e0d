import { type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { hexToRGB } from '#/core/utils/color';
import { tabRole } from '#/platform/tabRole';
import { R } from '#/resource/registry';

/** Props of both looks of the segmented control. The control itself keeps the positions. */
export interface SegmentLookProps {
  items: readonly string[];
  tintColor?: string;
  style?: StyleProp<ViewStyle>;
  selectedPosition: number;
  /** The item under the finger, or -1. */
  pressInPosition: number;
  handlePressIn: (index: number) => void;
  handlePressOut: (index: number) => void;
}

/** Whether an item has the full tint: the selected one has it, unless the finger is on it. */
export function isFilled({ selectedPosition, pressInPosition }: SegmentLookProps, index: number): boolean {
  return index === selectedPosition && index !== pressInPosition;
}

export function segmentBackground(look: SegmentLookProps, index: number): string {
  const { tintColor = '#FFFFFF', pressInPosition } = look;
  // Only a hex colour can be made translucent.
  if (index === pressInPosition) return hexToRGB(tintColor.startsWith('#') ? tintColor : '#000000', 0.1);
  return isFilled(look, index) ? (look.tintColor ?? 'transparent') : 'transparent';
}

/** In browsers, a press that is shorter than the usual delay would have no end, and so would not select the item. */
const withoutDelay: object = { delayPressIn: 0 };

/** How far the touch area extends above and below an item, which is too low for a finger. */
const REACH = 9;

/** Handles the touches on one item. The end of a touch selects it, even if it was not a tap. */
export function SegmentItem({ look, index, children }: { look: SegmentLookProps; index: number; children: ReactNode }) {
  const { items, selectedPosition, handlePressIn, handlePressOut } = look;
  return (
    <Pressable
      {...withoutDelay}
      role={tabRole}
      aria-selected={index === selectedPosition}
      hitSlop={{ top: REACH, bottom: REACH }}
      onPressIn={() => handlePressIn(index)}
      onPressOut={() => handlePressOut(index)}
      // Screen readers activate an item without touching it.
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={() => handlePressOut(index)}
      testID={R.getString(R.IDs.couponSegmentItem, items[index] ?? '')}
      style={styles.item}
    >
      {children}
      {/* Browsers ignore `hitSlop`: there, this view extends the touch area. */}
      <View style={styles.reach} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  item: { flex: 1 },
  reach: { bottom: -REACH, left: 0, position: 'absolute', right: 0, top: -REACH },
});
