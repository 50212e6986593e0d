import { type ReactNode, useState } from 'react';
import { type LayoutRectangle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface LayoutMeasureProps {
  style?: StyleProp<ViewStyle>;
  children: (layout: LayoutRectangle) => ReactNode;
}

/** Renders its content as soon as it knows its own size, and again when the size changes. */
export function LayoutMeasure({ style, children }: LayoutMeasureProps) {
  const [layout, setLayout] = useState<LayoutRectangle>();
  return (
    <View
      style={[styles.measured, style]}
      onLayout={({ nativeEvent: { layout: next } }) => {
        if (next.width !== layout?.width || next.height !== layout.height) setLayout(next);
      }}
    >
      {layout && children(layout)}
    </View>
  );
}

const styles = StyleSheet.create({ measured: { flex: 1 } });
