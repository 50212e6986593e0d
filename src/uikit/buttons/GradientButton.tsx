/*
 * Lays a gradient and a title inside a press area, which fills an outer view carrying the shadow
 * and the caller's style. The gradient comes first among the children, so the title is drawn over
 * it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { LinearGradient } from '#/uikit/layout/LinearGradient';
import { AppText } from '#/uikit/text/AppText';

import { PressArea } from './PressArea';

interface GradientButtonProps {
  title?: string;
  style: StyleProp<ViewStyle>;
  /** From left to right. */
  colors?: readonly string[];
  /** Opacity of the background. The title stays opaque. */
  colorOpacity?: number;
  onPress?: () => void;
}

/** A full-width button with a colour gradient as its background. */
export function GradientButton(props: GradientButtonProps) {
  const { title, style, colors = ['#FF7600', '#FF0400'], colorOpacity = 1, onPress } = props;
  // The radius is read out of the caller's style because the gradient needs it too: the outer view
  // does not clip its children. A style with `borderRadius: 22` rounds both by 22, and one without
  // it gives 4.
  const { borderRadius = 4 } = StyleSheet.flatten(style) ?? {};
  return (
    <View style={[styles.button, { borderRadius }, style]}>
      <PressArea onPress={onPress} style={styles.face}>
        <LinearGradient
          colors={colors}
          orientation={LinearGradient.Orientation.LEFT_RIGHT}
          style={[StyleSheet.absoluteFill, { borderRadius, opacity: colorOpacity }]}
        />
        <AppText
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.title, { color: R.Colors.white, fontFamily: R.Fonts.bold }]}
          text={title}
        />
      </PressArea>
    </View>
  );
}

/**
 * `flex: 1` stretches the face over the full height of the button, so presses count outside the
 * title as well.
 */
const styles = StyleSheet.create({
  button: { boxShadow: '0px 2px 2px #00000026', height: 44, width: '100%' },
  face: { flex: 1, justifyContent: 'center' },
  title: { fontSize: 16, marginHorizontal: 8, textAlign: 'center' },
});
