import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';

import { AppText } from '#/uikit/text/AppText';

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
    <Pressable
      role="button"
      aria-label={title}
      aria-busy={loading}
      disabled={loading}
      onPress={onPress}
      style={({ pressed }) => [styles.bar, pressed && styles.pressed]}
    >
      {loading ? (
        <ActivityIndicator aria-hidden color={indicatorColor} />
      ) : (
        <AppText style={[styles.title, { color: textColor }]} text={title} />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', backgroundColor: 'white', justifyContent: 'center', minHeight: 44 },
  pressed: { backgroundColor: '#d9d9d9' },
  title: { fontSize: 16 },
});
