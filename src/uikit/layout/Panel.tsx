/*
 * Draws a border around its children. The caller's style comes last, so it can override the
 * border's width, radius and colour.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

/** A bordered container. */
export function Panel({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  return <View style={[styles.panel, { borderColor: R.Colors.brown }, style]}>{children}</View>;
}

const styles = StyleSheet.create({ panel: { borderRadius: 1, borderWidth: 2 } });
