/*
 * Provides a search input that reports its text, at once or after a pause, and a square icon
 * button. The input owns its text: typing sets the state, and an effect on that state calls
 * `onSearchChange`. The two parts share no state, so the screen connects them.
 */
import { useEffect, useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { PressArea, type PressAreaProps } from '#/uikit/buttons/PressArea';
import { AppInput, type AppInputProps } from '#/uikit/fields/AppInput';
import { Icon } from '#/uikit/text/Icon';

/** With `debounceable`, a text is reported after this pause in typing. */
const TYPING_PAUSE = 275;

interface SearchBarInputProps extends Omit<AppInputProps, 'value' | 'textStyle'> {
  /** Called with every new text, and with the first one. */
  onSearchChange?: (text: string) => void;
  /**
   * Read on the first render only. A later change does not replace the text.
   */
  initText?: string;
  debounceable?: boolean;
}

function SearchBarInput(props: SearchBarInputProps) {
  const { onSearchChange, initText = '', debounceable = false, onChangeText, style, ...input } = props;
  const [text, setText] = useState(initText);
  // Not a dependency of the effect, so a new `onSearchChange` from the parent neither restarts the
  // pause nor reports the same text again.
  const report = useEffectEvent(() => onSearchChange?.(text));
  useEffect(() => {
    if (!debounceable) return void report();
    const pause = setTimeout(() => report(), TYPING_PAUSE);
    // Runs before the next text's effect and on unmount, so a text that is still waiting is
    // dropped.
    return () => clearTimeout(pause);
  }, [text, debounceable]);
  return (
    <AppInput
      returnKeyType="search"
      {...input}
      value={text}
      onChangeText={(next) => {
        setText(next);
        // Called at once for each change, even with `debounceable`.
        onChangeText?.(next);
      }}
      style={[styles.box, style]}
    />
  );
}

interface SearchBarButtonProps extends PressAreaProps {
  iconName?: string;
  /** Background of the button. */
  color?: ColorValue;
  iconColor?: ColorValue;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

function SearchBarButton(props: SearchBarButtonProps) {
  // The touch area grows to 44: a size of 32 gets (44 - 32) / 2 = 6 on each side. The icon is 20
  // smaller than the button, here 12.
  const { iconName, color, iconColor = R.Colors.white, size = 32, style, ...area } = props;
  return (
    <PressArea
      label={R.I18n.t('search')}
      hitSlop={size < 44 ? (44 - size) / 2 : undefined}
      {...area}
      style={[styles.button, { backgroundColor: color, height: size, width: size }, style]}
    >
      <Icon name={iconName} size={size - 20} color={iconColor} />
    </PressArea>
  );
}

/** An input for a search, and the button that starts it. Screens place them side by side. */
export const SearchBar = { Input: SearchBarInput, Button: SearchBarButton };

const styles = StyleSheet.create({
  box: { borderRadius: 2, paddingLeft: 26, paddingRight: 12, width: '100%' },
  button: { alignItems: 'center', borderRadius: 2, borderWidth: 1, justifyContent: 'center' },
});
