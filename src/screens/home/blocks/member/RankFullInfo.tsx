/*
 * Draws lines of text about the member's rank, centred one below another. RankFullInfo takes them
 * from useRankLines and shows nothing without them. RankLines only draws what it gets, so
 * FullRankInfoText uses it too.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { useRankLines } from './useRankLines';

interface RankLinesProps {
  lines: readonly string[];
  style?: StyleProp<TextStyle>;
}

/**
 * Returns the texts without a view around them, so the parent lays them out. Each may wrap once,
 * and what goes beyond its second row is cut off.
 */
export const RankLines = ({ lines, style }: RankLinesProps) =>
  lines.map((line, index) => <AppText key={index} numberOfLines={2} style={[styles.line, style]} text={line} />);

interface RankFullInfoProps {
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The deadline of the member's rank, what the next rank needs, and what keeps this one. */
export function RankFullInfo({ style, textStyle }: RankFullInfoProps) {
  const lines = useRankLines();
  if (!lines) return null;
  const { Colors, Dimens, Fonts } = R;
  // A change of font size needs a matching line height.
  const look = {
    color: Colors.homeViewpercentToNextRankText ?? Colors.percentToNextRankText,
    fontFamily: Fonts.regular,
    fontSize: Dimens.isSmallHeight ? 8 : 10,
    lineHeight: Dimens.isSmallHeight ? 8 : 12,
  };
  return (
    <View style={[styles.column, style]}>
      <RankLines lines={lines} style={[look, textStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center' },
  line: { textAlign: 'center' },
});
