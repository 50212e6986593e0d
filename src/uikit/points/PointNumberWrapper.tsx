import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface PointNumberWrapperProps {
  height?: number;
  wrapperStyle?: StyleProp<ViewStyle>;
  contenStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Keeps its height regardless of its content, so that a growing number does not move other views. */
export function PointNumberWrapper({ height, wrapperStyle, contenStyle, children }: PointNumberWrapperProps) {
  return (
    <View style={[{ height }, wrapperStyle]}>
      <View style={[styles.content, contenStyle]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({ content: { position: 'absolute' } });
