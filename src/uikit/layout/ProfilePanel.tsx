/*
 * Stacks up to three centred lines of text in a Panel: name, reading and number. The reading is
 * left out when it is empty, but the number's line stays, with an empty id if none is given.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { Panel } from './Panel';

interface ProfilePanelProps {
  name?: string;
  logicalId?: string;
  /** The reading of the name in kana. */
  furigana?: string;
  style?: StyleProp<ViewStyle>;
}

/** A member's name, its reading, and the member number. */
export function ProfilePanel({ name, logicalId = '', furigana, style }: ProfilePanelProps) {
  const { Colors } = R;
  // Shared by all three lines. The name adds its own style after this one, so its size of 20 wins
  // over 16. Each colour has a general one to fall back on when the specific one is not set.
  const line = (color: string) => [styles.line, { color, fontFamily: R.Fonts.bold }];
  return (
    <Panel style={[styles.panel, style]}>
      <AppText style={[line(Colors.tipProfilePannelNameText ?? Colors.primary), styles.name]} text={name} />
      {furigana ? <AppText style={line(Colors.profilePanelFurigana ?? Colors.darker_silver)} text={furigana} /> : null}
      <AppText
        style={line(Colors.profilePanelLogicalId ?? Colors.light_black)}
        text={R.I18n.t('customer_name_id', { id: logicalId })}
      />
    </Panel>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', justifyContent: 'center', padding: 8 },
  line: { fontSize: 16, textAlign: 'center' },
  name: { fontSize: 20 },
});
