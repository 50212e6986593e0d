import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface ActivedProps {
  style?: StyleProp<ViewStyle>;
  actived?: boolean;
  /** Opacity while the content cannot be used. */
  opacity?: number;
  children?: ReactNode;
}

/** Fades its content and blocks touches while the content cannot be used. */
export function Actived({ style, actived = true, opacity = 0.5, children }: ActivedProps) {
  return (
    <View aria-disabled={!actived} style={[style, { opacity: actived ? 1 : opacity }, !actived && styles.resting]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ resting: { pointerEvents: 'none' } });
