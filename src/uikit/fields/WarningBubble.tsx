import { StyleSheet, View } from 'react-native';

import { AppText } from '#/uikit/text/AppText';

interface WarningBubbleProps {
  /** Without a text, there is no bubble. */
  text?: string;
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
export function WarningBubble({ text, color, textColor = 'white', testID, textID }: WarningBubbleProps) {
  return (
    <View style={styles.edge}>
      {Boolean(text) && (
        <View role="alert" testID={testID} style={[styles.bubble, { backgroundColor: color }]}>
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
