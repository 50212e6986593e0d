/*
 * Draws a round, pressable icon with a thin border and, if a colour is given for it, a caption
 * below. The same label names the button for screen readers and fills the caption, so the two
 * cannot differ.
 */
import { StyleSheet, View } from 'react-native';

import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface CircleIconButtonProps {
  icon: string;
  label: string;
  size: number;
  iconSize: number;
  color: string;
  borderColor: string;
  /** Colour of the label below the circle. Without it, only screen readers get the label. */
  labelColor?: string;
  onPress: () => void;
}

/** A glyph in a circle. */
export function CircleIconButton(props: CircleIconButtonProps) {
  const { icon, label, size, iconSize, color, borderColor, labelColor, onPress } = props;
  // The hit slop widens a small circle to a target of 44: a size of 32 gives (44 - 32) / 2 = 6 on
  // each side. From 44 upwards it is 0, since a negative slop would shrink the target.
  return (
    <PressArea label={label} onPress={onPress} hitSlop={Math.max(0, (44 - size) / 2)} style={styles.button}>
      <View style={[styles.circle, { borderColor, borderRadius: size / 2, height: size, width: size }]}>
        <Icon name={icon} size={iconSize} color={color} />
      </View>
      {labelColor && <AppText style={[styles.label, { color: labelColor }]} text={label} />}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center' },
  circle: { alignItems: 'center', backgroundColor: 'white', borderWidth: 1, justifyContent: 'center' },
  label: { marginTop: 4 },
});
