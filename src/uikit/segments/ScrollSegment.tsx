import { memo, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import type { SegmentItemType } from '#/resource/enums';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { LinearGradient } from '#/uikit/layout/LinearGradient';

import { CenteredSegment } from './CenteredSegment';
import { LeftScrollSegment } from './LeftScrollSegment';
import type { SegmentTab } from './segmentTab';

interface ScrollSegmentProps {
  data: readonly SegmentTab[];
  selectedIndex?: number;
  /** Called for a pressed tab. The parent then changes `selectedIndex`. */
  onItemPress: (index: number) => void;
  /** "center_focus" scrolls a pressed tab to the middle, and repeats tabs that are wider than the screen. */
  type?: string;
  itemSegmentType?: SegmentItemType;
  /** For text tabs: shows a small logo in front of each text. */
  isShowLogoBrand?: boolean;
  selectedSegementStyle?: StyleProp<ViewStyle>;
  placeholder?: ImageAsset;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A bar of tabs that scrolls sideways. */
export const ScrollSegment = memo(function ScrollSegment(props: ScrollSegmentProps) {
  const { type, containerStyle, selectedIndex = 0, onItemPress, ...tabs } = props;
  const { hasBottomLineForSegment, hasShadowForSegment } = R.Layout;
  const isLogoBar = tabs.itemSegmentType === 'IMAGE' || tabs.itemSegmentType === 'IMAGE_ROUND';

  // Always the same function, so that a new `onItemPress` does not render all tabs again.
  const latest = useRef(onItemPress);
  useEffect(() => {
    latest.current = onItemPress;
  });
  const press = useLazyRef(() => (index: number) => latest.current(index));

  const Bar = type === 'center_focus' ? CenteredSegment : LeftScrollSegment;
  return (
    <View style={[styles.bar, { backgroundColor: R.Colors.srcollSegmentBackground ?? 'transparent' }, containerStyle]}>
      {(hasBottomLineForSegment ?? isLogoBar) && (
        <View style={[styles.line, { backgroundColor: R.Colors.scrollSegmentBottomLine }]} />
      )}
      <Bar {...tabs} selectedIndex={selectedIndex < tabs.data.length ? selectedIndex : 0} onItemPress={press} />
      {hasShadowForSegment && (
        <LinearGradient colors={['transparent', '#00000026']} pointerEvents="none" style={styles.shadow} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { width: '100%' },
  line: { bottom: 0, height: 1, left: 0, position: 'absolute', right: 0 },
  shadow: { bottom: 0, height: 4, left: 0, position: 'absolute', right: 0 },
});
