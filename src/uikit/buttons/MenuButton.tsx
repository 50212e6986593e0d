/*
 * Leaves pressing to `PressArea` and chooses what stands inside the bar: the title, or a spinner
 * while `loading` is set. The title is also passed as the label, so the button keeps its name for
 * screen readers when the spinner, which is hidden from them, has replaced the text.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';

import { AppText } from '#/uikit/text/AppText';

import { PressArea } from './PressArea';

interface MenuButtonProps {
  /** Shows a spinner in place of the title and ignores presses. */
  loading?: boolean;
  title?: string;
  onPress?: () => void;
  indicatorColor?: string;
  textColor?: string;
}

/** A white bar that is one large button. */
export function MenuButton({ loading = false, title, onPress, indicatorColor, textColor }: MenuButtonProps) {
  return (
    <PressArea
      label={title}
      aria-busy={loading}
      disabled={loading}
      pressedColor="#d9d9d9"
      onPress={onPress}
      style={styles.bar}
    >
      {loading ? (
        <ActivityIndicator aria-hidden color={indicatorColor} />
      ) : (
        <AppText style={[styles.title, { color: textColor }]} text={title} />
      )}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', backgroundColor: 'white', justifyContent: 'center', minHeight: 44 },
  title: { fontSize: 16 },
});
