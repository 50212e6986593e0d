import { StyleSheet, View } from 'react-native';

import { useAnnouncement } from '#/platform/useAnnouncement';
import { AppText } from '#/uikit/text/AppText';

interface WarningBubbleProps {
  /** Without a text, there is no bubble. */
  text?: string;
  /** The field's name. Screen readers say it with the text, because they do not tell where the bubble is. */
  label?: string;
  color?: string;
  textColor?: string;
  testID?: string;
  textID?: string;
}

/** Height of a form row's lower edge, which has room for one line. */
export const ROW_EDGE = 16;

/**
 * The lower edge of a form row, with a bubble on the right that says what is wrong. The edge grows with the bubble, so
 * that the bubble never covers what was typed.
 */
export function WarningBubble({ text, label, color, textColor = 'white', testID, textID }: WarningBubbleProps) {
  useAnnouncement(text && [label, text].filter(Boolean).join(' '));
  return (
    <View style={styles.edge}>
      {Boolean(text) && (
        <View testID={testID} style={[styles.bubble, { backgroundColor: color }]}>
          <AppText testID={textID} style={[styles.text, { color: textColor }]} text={text} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  edge: { alignItems: 'flex-end', minHeight: ROW_EDGE },
  bubble: { borderRadius: 2, maxWidth: '100%', paddingHorizontal: 6 },
  text: { fontSize: 12, lineHeight: 15 },
});
