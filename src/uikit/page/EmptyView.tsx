/*
 * Centres an optional icon above an optional text and fills the space its parent gives it. Either
 * part is left out if there is nothing to show for it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface EmptyViewProps {
  icon?: string;
  text?: string;
  color?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Shown where a list or a screen is empty. */
export function EmptyView({ icon, text, color = R.Colors.emptyText, style, testID }: EmptyViewProps) {
  // An empty text has to become null: with `&&` the empty string itself would end up inside the
  // `View`, where React Native allows no bare text.
  return (
    <View style={[styles.view, style]} testID={testID}>
      {Icon.hasIcon(icon) && <Icon name={icon} size={80} color={color} />}
      {text ? <AppText style={[styles.text, { color }]} text={text} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { alignItems: 'center', flex: 1, gap: 8, justifyContent: 'center', padding: 16 },
  text: { fontSize: 16, textAlign: 'center' },
});
