import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';

import { AppText } from '#/uikit/text/AppText';

export interface RankHint {
  value?: string;
  index: number;
  style?: StyleProp<TextStyle>;
}

interface PointTextFullRankProps {
  listInfo?: readonly RankHint[];
  styleContainer?: StyleProp<ViewStyle>;
  styleText?: StyleProp<TextStyle>;
}

/** The hints below a point card: how long the rank lasts, and what the next one requires. */
export function PointTextFullRank({ listInfo = [], styleContainer, styleText }: PointTextFullRankProps) {
  if (listInfo.length === 0) return null;
  return (
    <View style={styleContainer}>
      {listInfo.map(({ value, index, style }) =>
        value ? (
          // The first hint has two lines, the others have one.
          <AppText
            key={index}
            numberOfLines={2}
            style={[style, styleText]}
            text={index > 0 ? value.replace('\n', '') : value}
          />
        ) : null,
      )}
    </View>
  );
}
