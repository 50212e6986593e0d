/*
 * Shows the hints about a member's rank in three forms: a block on the card, small lines for a
 * stamp card, and one sentence. The first two get a list of lines from different sources and share
 * one renderer, which asks its caller for the style of each line by the line's kind. The sentence
 * is a single text and bypasses that renderer.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import { type RankLine, rankLines } from '#/uikit/points/rankLines';
import { AppText } from '#/uikit/text/AppText';

import { type ShownAccount, useCard } from './cardContext';
import { rankInfoStyle } from './cardTexts';
import { rankSentence, stampRankLines } from './rankTexts';

interface LinesProps {
  lines: readonly RankLine[];
  styleOf: (line: RankLine) => StyleProp<TextStyle>;
}

/**
 * The kind of a line is its key, so a list must not hold the same kind twice. The caller's style
 * comes last and wins over the common one.
 */
const Lines = ({ lines, styleOf }: LinesProps) =>
  lines.map((line) => (
    <AppText key={line.of} numberOfLines={2} style={[rankInfoStyle(), styleOf(line)]} text={line.text} />
  ));

/**
 * Maps the kind of a line to the tier property that holds its colour. The keys must match the
 * values of RankLine's "of".
 */
const colorNames = {
  expiration: 'EXPIRATION_DATE_COLOR',
  condition: 'NEXT_RANK_CONDITION_COLOR',
  keep: 'KEEP_TARGET_COLOR',
} as const;

interface FullRankInfoProps {
  account: ShownAccount;
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Until when the rank lasts, what the next rank needs, and what keeps this one. */
export function FullRankInfo({ account, style, containerStyle }: FullRankInfoProps) {
  const { previousTier } = useCard().state;
  const { hidePointCurrentRankInfo, hidePointCurrentRankInfoInFirstRank, useMinHeightRankInfoContainer } =
    T.Point.Template;
  // Must stay below useCard, because a hook may not be skipped between renders.
  if (hidePointCurrentRankInfo) return null;
  const { fontSize = 0, marginBottom = 0 } = StyleSheet.flatten([rankInfoStyle(), style]);
  // Reserves three lines, so that the height holds when there are fewer. With a font size of 10
  // and a bottom margin of 4, this gives 3 * (15 + 4) = 57.
  const minHeight = useMinHeightRankInfoContainer ? 3 * (fontSize * 1.5 + Number(marginBottom)) : undefined;
  // Without a previous tier only the empty room is drawn, which has no height of its own if
  // minHeight is undefined.
  if (hidePointCurrentRankInfoInFirstRank && !previousTier) return <View style={{ minHeight }} />;
  const { MAX_WIDTH, MARGIN_LARGE } = R.Dimens;
  const { tierProperties } = account;
  return (
    <View style={[styles.centred, { minHeight, width: MAX_WIDTH - 2 * MARGIN_LARGE }, containerStyle]}>
      <Lines
        lines={rankLines(account)}
        styleOf={({ of }) => {
          // An absent or empty property adds no colour, so the common style shows through. The
          // caller's style can still override a rank's colour.
          const color = tierProperties?.[colorNames[of]];
          return [!!color && { color }, style];
        }}
      />
    </View>
  );
}

interface StampRankInfoProps {
  account: ShownAccount;
  expirationStyle?: StyleProp<TextStyle>;
  conditionStyle?: StyleProp<TextStyle>;
  keepStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The same hints below a stamp card. */
export function StampRankInfo(props: StampRankInfoProps) {
  const { account, containerStyle, expirationStyle: expiration, conditionStyle: condition, keepStyle: keep } = props;
  const lineStyles = { expiration, condition, keep };
  const marginTop = R.Dimens.isRatioEqualOrSmallerThanNormal ? 4 : 8;
  return (
    <View style={[styles.centred, styles.wide, { marginTop }, containerStyle]}>
      <Lines lines={stampRankLines(account)} styleOf={({ of }) => [styles.small, lineStyles[of]]} />
    </View>
  );
}

/** The same hints in one line. */
export const RankSentence = ({ account }: { account: ShownAccount }) => (
  <AppText style={[rankInfoStyle(), styles.sentence]} text={rankSentence(account)} />
);

const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  wide: { width: '100%' },
  small: { fontSize: 8 },
  sentence: { fontSize: 7, marginBottom: 0 },
});
