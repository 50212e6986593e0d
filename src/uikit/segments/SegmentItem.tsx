import { type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { hexToRGB } from '#/core/utils/color';
import { R } from '#/resource/registry';

/** What both looks of the segmented control draw. The control itself keeps the positions. */
export interface SegmentLookProps {
  items: readonly string[];
  tintColor?: string;
  style?: StyleProp<ViewStyle>;
  selectedPosition: number;
  /** The item under the finger; -1 for none. */
  pressInPosition: number;
  handlePressIn: (index: number) => void;
  handlePressOut: (index: number) => void;
}

/** Whether an item stands on the full tint: the selected one does, but not under the finger. */
export function isFilled({ selectedPosition, pressInPosition }: SegmentLookProps, index: number): boolean {
  return index === selectedPosition && index !== pressInPosition;
}

export function segmentBackground(look: SegmentLookProps, index: number): string {
  const { tintColor = '#FFFFFF', pressInPosition } = look;
  // A colour word has no channels to thin out.
  if (index === pressInPosition) return hexToRGB(tintColor.startsWith('#') ? tintColor : '#000000', 0.1);
  return isFilled(look, index) ? (look.tintColor ?? 'transparent') : 'transparent';
}

/** Browsers pass over a press that is shorter than their delay, and with it the end that selects. */
const withoutDelay: object = { delayPressIn: 0 };

/** Above and below an item, which is lower than a finger needs. */
const REACH = 9;

/** Takes the touches on one item, whose selection follows the end of a touch and not a tap. */
export function SegmentItem({ look, index, children }: { look: SegmentLookProps; index: number; children: ReactNode }) {
  const { items, selectedPosition, handlePressIn, handlePressOut } = look;
  return (
    <Pressable
      {...withoutDelay}
      role="tab"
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
      {/* Browsers know no touch area beyond the box. */}
      <View style={styles.reach} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  item: { flex: 1 },
  reach: { bottom: -REACH, left: 0, position: 'absolute', right: 0, top: -REACH },
});
