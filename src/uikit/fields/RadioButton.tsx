/*
 * Draws an icon and a text within one press area, so that a touch on either chooses. It keeps no
 * state: a press only calls `onPress`, and the mark changes when the parent passes another
 * `active`.
 */
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

export interface RadioButtonProps {
  text: string;
  active?: boolean;
  onPress?: () => void;
  /**
   * Colours the icon of an active choice only. Without it, both states have the same colour and
   * differ by the icon's shape.
   */
  activeColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
}

/** One choice with its check mark. */
export function RadioButton({ text, active = false, onPress, activeColor, style }: RadioButtonProps) {
  const { light_black, black } = R.Colors;
  return (
    <View style={[styles.box, style]}>
      <PressArea role="radio" label={text} aria-checked={active} hitSlop={10} onPress={onPress} style={styles.choice}>
        <Icon
          name={active ? R.IconName.ic_checked : R.IconName.ic_uncheck}
          size={24}
          color={active ? (activeColor ?? light_black) : light_black}
        />
        <AppText style={[styles.text, { color: black, fontFamily: R.Fonts.bold }]} text={text} />
      </PressArea>
    </View>
  );
}

/**
 * `flexShrink` lets a long text wrap within the box instead of running out of it.
 */
const styles = StyleSheet.create({
  box: { paddingHorizontal: 8, paddingVertical: 4 },
  choice: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'center' },
  text: { flexShrink: 1, fontSize: 18 },
});
