/*
 * Draws a row of equal boxes, one for each item. `SegmentItem` wraps each box and receives the
 * whole `look` with the index, while this component adds only colours and text.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { isFilled, segmentBackground, SegmentItem, type SegmentLookProps } from './SegmentItem';

/** The segmented control in the gorvent look: separate boxes without a frame. */
export function GorventSegment(look: SegmentLookProps) {
  return (
    <View role="tablist" style={[styles.row, look.style]}>
      {look.items.map((item, index) => {
        // Text and background are both derived from `look` and the index, so they change in the
        // same render. The item text is also the key, so the items must differ from each other.
        const color = isFilled(look, index) ? R.Colors.couponSegmentTitle : R.Colors.white;
        return (
          <SegmentItem key={item} look={look} index={index}>
            <View style={[styles.box, { backgroundColor: segmentBackground(look, index) }]}>
              <AppText
                numberOfLines={1}
                adjustsFontSizeToFit
                style={[styles.text, { color, fontFamily: R.Fonts.couponSegmentTitle }]}
                text={item}
              />
            </View>
          </SegmentItem>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 28, borderRadius: 4 },
  box: { flex: 1, alignItems: 'center', justifyContent: 'center', margin: 2, borderRadius: 4 },
  text: { fontSize: 12 },
});
