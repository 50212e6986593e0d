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
  /** The number counts up or down to each new value. */
  animated?: boolean;
  /** For a centred row: only the number is centred, and the unit stands to its right. */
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
  // The unit grows as little as the number. A larger unit would have no room.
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
          // Each measuring draws the number again, so only where the width is needed.
          onLayout={isFloatingUnitText ? ({ nativeEvent }) => setUnitWidth(nativeEvent.layout.width) : undefined}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', flexWrap: 'wrap' },
  // A number must never lose digits. It shrinks, or its unit wraps below, but nothing is cut off.
  point: { flexShrink: 0, maxWidth: '100%', overflow: 'visible' },
  text: { includeFontPadding: false, textAlignVertical: 'center' },
  unit: { marginLeft: 2 },
});
