import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { AppText } from './AppText';

interface Part {
  value?: string;
  style?: StyleProp<TextStyle>;
}

/** One line of text with a suffix on the same baseline, such as a name and its honorific. */
export function TextSuffix({ text, suffix }: { text: Part; suffix?: Part }) {
  return (
    <View style={styles.row}>
      <AppText numberOfLines={1} style={[text.style, styles.text]} text={text.value} />
      {text.value && suffix?.value ? (
        <AppText numberOfLines={1} style={[suffix.style, styles.suffix]} text={suffix.value} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'baseline', flexDirection: 'row', maxWidth: '100%' },
  // A long name is cut off, never the suffix.
  text: { flexShrink: 1 },
  suffix: { flexShrink: 0 },
});
