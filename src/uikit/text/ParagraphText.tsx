import { type StyleProp, type TextStyle, View, type ViewProps } from 'react-native';

import { AppText } from './AppText';

interface ParagraphTextProps extends ViewProps {
  text?: string | number | null;
  /** Gap between the lines. */
  paragraph?: number;
  lineStyle?: StyleProp<TextStyle>;
}

/** Shows the lines of a text with a gap between them. */
export function ParagraphText({ text, paragraph, lineStyle, ...others }: ParagraphTextProps) {
  const lines = text === undefined || text === null || text === '' ? [] : String(text).split('\n');
  return (
    <View {...others}>
      {lines.map((line, index) => (
        <AppText key={index} style={[lineStyle, { marginTop: index > 0 ? paragraph : 0 }]} text={line} />
      ))}
    </View>
  );
}
