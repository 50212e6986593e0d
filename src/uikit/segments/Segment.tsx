/*
 * Shows a row of texts and keeps two positions in state, the selected item and the item under the
 * finger. Both travel in one look object to the chosen look, which draws from them and keeps no
 * selection itself. The start of a touch moves only the pressed position; its end goes through the
 * same function that the ref handle exposes, so touches and callers have the same effect.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { GorventSegment } from './GorventSegment';
import { isFilled, segmentBackground, SegmentItem, type SegmentLookProps } from './SegmentItem';

export interface SegmentHandle {
  /** Selects an item and calls `onItemSelected`, like a touch. */
  update(index: number): void;
}

interface SegmentProps {
  /** The texts to show. Each must be unique. */
  items: readonly string[];
  tintColor?: string;
  style?: StyleProp<ViewStyle>;
  /** "gorvent" chooses the gorvent look. */
  type?: string;
  onItemSelected?: (index: number) => void;
  ref?: Ref<SegmentHandle>;
}

/** A row of texts of which one is selected. */
export function Segment({ items, tintColor = 'green', style, type, onItemSelected, ref }: SegmentProps) {
  // Starts at the first item without calling onItemSelected; no prop can change it later, only a
  // touch or the ref handle.
  const [selectedPosition, setSelectedPosition] = useState(0);
  const [pressInPosition, setPressInPosition] = useState(-1);
  // Clearing the pressed position matters as much as setting the selection: while the two are
  // equal, isFilled is false and the item would keep its translucent tint. A repeated index is
  // reported again.
  const update = (index: number) => {
    setSelectedPosition(index);
    setPressInPosition(-1);
    onItemSelected?.(index);
  };
  // Without a dependency list the handle is renewed on each render, so its update calls the
  // current onItemSelected.
  useImperativeHandle(ref, () => ({ update }));

  const look: SegmentLookProps = {
    items,
    tintColor,
    style,
    selectedPosition,
    pressInPosition,
    handlePressIn: setPressInPosition,
    handlePressOut: update,
  };
  return type === 'gorvent' ? <GorventSegment {...look} /> : <FramedSegment {...look} />;
}

function FramedSegment(look: SegmentLookProps) {
  const { items, tintColor } = look;
  return (
    <View role="tablist" style={[styles.row, { borderColor: tintColor }, look.style]}>
      {items.map((item, index) => {
        const { couponSegmentText = tintColor, couponSegmentTextSelected } = R.Colors;
        // While the finger is on the selected item its background is only a light tint, so the
        // text goes back to the unselected colour too.
        const color = isFilled(look, index) ? couponSegmentTextSelected : couponSegmentText;
        const backgroundColor = segmentBackground(look, index);
        return (
          <SegmentItem key={item} look={look} index={index}>
            <View
              style={[
                styles.cell,
                { backgroundColor },
                index === 0 && styles.first,
                index === items.length - 1 && styles.last,
              ]}
            >
              <AppText numberOfLines={1} adjustsFontSizeToFit style={[styles.text, { color }]} text={item} />
            </View>
          </SegmentItem>
        );
      })}
    </View>
  );
}

/**
 * The frame does not clip its cells, so the end cells round their own outer corners; a single item
 * is both first and last.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 28, borderWidth: 1, borderRadius: 4 },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  first: { borderTopLeftRadius: 2, borderBottomLeftRadius: 2 },
  last: { borderTopRightRadius: 2, borderBottomRightRadius: 2 },
  text: { fontSize: 12 },
});
