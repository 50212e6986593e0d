import { StyleSheet, View } from 'react-native';

import { AppText } from '#/uikit/text/AppText';

interface WarningBubbleProps {
  text: string;
  color?: string;
  textColor?: string;
  testID?: string;
  textID?: string;
}

/** Tells at the lower right of a form row what is wrong with it. */
export function WarningBubble({ text, color, textColor = 'white', testID, textID }: WarningBubbleProps) {
  return (
    <View role="alert" testID={testID} style={[styles.bubble, { backgroundColor: color }]}>
      <AppText testID={textID} style={[styles.text, { color: textColor }]} text={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Low, so that it leaves what was typed to be read.
  bubble: {
    borderRadius: 2,
    bottom: 4,
    maxWidth: '100%',
    paddingHorizontal: 6,
    position: 'absolute',
    right: 0,
  },
  text: { fontSize: 12, lineHeight: 15 },
});
