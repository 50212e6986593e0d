import { useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { AnimationText } from '#/uikit/text/AnimationText';
import { AppText, useLargestScale } from '#/uikit/text/AppText';
import { wholeLine } from '#/uikit/text/wholeLine';

interface PointUnitTextProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  point?: number | string | null;
  pointStyle?: StyleProp<TextStyle>;
  unit?: string | null;
  unitStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** The number counts to each new value. */
  animated?: boolean;
  /** Keeps the number itself in the middle of a centred row; the unit hangs to its right. */
  isFloatingUnitText?: boolean;
  padStartValueLength?: number;
  onLayoutChange?: (event: LayoutChangeEvent) => void;
}

/** A number with its unit on one baseline. */
export function PointUnitText(props: PointUnitTextProps) {
  const { title, point, unit, animated, isFloatingUnitText = false, padStartValueLength = 0 } = props;
  const [unitWidth, setUnitWidth] = useState(0);
  const pointStyle: TextStyle = StyleSheet.flatten([styles.text, styles.point, props.pointStyle]);
  const unitStyle: TextStyle = StyleSheet.flatten([styles.text, styles.unit, props.unitStyle]);
  // Beside a number that keeps its size, a larger unit would have no room.
  const maxFontSizeMultiplier = useLargestScale(pointStyle.fontSize);
  const { marginLeft } = unitStyle;
  const unitSpace = unit ? unitWidth + (typeof marginLeft === 'number' ? marginLeft : 0) : 0;
  return (
    <View
      style={[
        styles.row,
        wholeLine(pointStyle.fontSize),
        props.style,
        isFloatingUnitText && { paddingLeft: unitSpace },
      ]}
      onLayout={props.onLayoutChange}
    >
      {!!title && <AppText style={props.titleStyle} text={title} />}
      {animated ? (
        <AnimationText
          adjustsFontSizeToFit
          text={Number(point ?? 0) || 0}
          padStartValueLength={padStartValueLength}
          style={pointStyle}
        />
      ) : (
        <AppText adjustsFontSizeToFit numberOfLines={1} style={pointStyle} text={String(point ?? '')} />
      )}
      {!!unit && (
        <AppText
          maxFontSizeMultiplier={maxFontSizeMultiplier}
          style={unitStyle}
          text={unit}
          onLayout={({ nativeEvent }) => setUnitWidth(nativeEvent.layout.width)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', flexWrap: 'wrap' },
  // Without all of its digits it would be another number: it shrinks, or the unit goes below, but nothing is cut off.
  point: { flexShrink: 0, maxWidth: '100%', overflow: 'visible' },
  text: { includeFontPadding: false, textAlignVertical: 'center' },
  unit: { marginLeft: 2 },
});
