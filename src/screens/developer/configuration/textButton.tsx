/*
 * Builds the top bar entry for a button that shows a word in place of an icon. The same label
 * serves as the visible text and as the entry's `label`, and a disabled button is also drawn
 * paler.
 */
import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import type { TopBarButtonEntry } from '#/uikit/page/TopBarSlots';
import { AppText } from '#/uikit/text/AppText';

/** A top bar button that shows a word. */
export const textButton = (label: string, action: () => void, disabled = false): TopBarButtonEntry => ({
  view: () => (
    <AppText
      numberOfLines={1}
      maxFontSizeMultiplier={1}
      style={[styles.text, { color: R.Colors.navBarIcon }, disabled && styles.disabled]}
      text={label}
    />
  ),
  action,
  label,
  disabled,
});

const styles = StyleSheet.create({
  text: { fontSize: 16 },
  disabled: { opacity: 0.4 },
});
