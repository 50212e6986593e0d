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

/** The hints below a point card: what is left of a rank, and what the next one takes. */
export function PointTextFullRank({ listInfo = [], styleContainer, styleText }: PointTextFullRankProps) {
  if (listInfo.length === 0) return null;
  return (
    <View style={styleContainer}>
      {listInfo.map(({ value, index, style }) =>
        value ? (
          // The first hint is written in two lines, the others in one.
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
