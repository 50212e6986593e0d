/*
 * Shows the period of a ranking chart as one centred line. The coloured strip keeps its minimum
 * height of 24 even when the text is empty.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { RankingBoard } from '#/action/ranking';
import { formatDate } from '#/core/utils/dates';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

function periodOf({ fromDate, toDate }: Pick<RankingBoard, 'fromDate' | 'toDate'>): string {
  // Without a start the text is empty, even if the board has an end.
  if (!fromDate) return '';
  // A start without an end gives the start and the wave dash. The `??` keeps the word "undefined"
  // out of the text.
  return `${formatDate(fromDate, true) ?? ''}～${(toDate && formatDate(toDate, true)) ?? ''}`;
}

export function PeriodLine({ board, style }: { board: RankingBoard; style?: StyleProp<ViewStyle> }) {
  const { Colors, Dimens, Fonts } = R;
  return (
    <View style={[styles.line, { backgroundColor: Colors.rankingDateBg }, style]}>
      <AppText
        numberOfLines={1}
        style={{
          color: Colors.rankingDateColor,
          fontFamily: Fonts.rankingHeaderDateFont,
          fontSize: Dimens.rankingHeaderDateSize,
        }}
        text={periodOf(board)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ line: { alignItems: 'center', justifyContent: 'center', minHeight: 24 } });
