/*
 * Shows the member's place in a chart with the total behind it and, for a ranked member, the
 * points or visits as well. It works from its props and the theme alone. A given `color` replaces
 * the theme's colour for the place, the amount and their units, but not for the total and the
 * caption.
 */
import { StyleSheet, View } from 'react-native';

import type { RankingBoard } from '#/action/ranking';
import { isTransactionRankType } from '#/core/utils/checks';
import { formatPoint } from '#/core/utils/numbers';
import { R } from '#/resource/registry';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AppText } from '#/uikit/text/AppText';

interface OwnStandingProps {
  board: RankingBoard;
  /** The colour of the member's rank. */
  color?: string;
  /**
   * Makes a difference only to the caption of charts that do not count transactions.
   */
  isPast?: boolean;
}

/** The text above the member's points or visits. */
function caption({ rankType, unitLong }: RankingBoard, isPast: boolean): string {
  // The long unit serves as the caption here, for past and current charts alike.
  if (isTransactionRankType(rankType)) return unitLong;
  return R.I18n.t(isPast ? 'detail_ranking_label_cur_point_history' : 'detail_ranking_label_cur_point');
}

/** The member's place, and the points or visits behind it. */
export function OwnStanding({ board, color, isPast = false }: OwnStandingProps) {
  const { Colors, Dimens, Fonts, I18n } = R;
  // A board without `totalAccounts` shows `/0`.
  const { user, totalAccounts = 0, unitShort } = board;
  const countsVisits = isTransactionRankType(board.rankType);
  // Also used for the text that replaces a missing place, so that this text follows the member's
  // rank colour too.
  const unitStyle = {
    color: color ?? Colors.rankingCurUnitColor,
    fontFamily: Fonts.rankingCurUnitFont,
    fontSize: Dimens.rankingCurUnitSize,
  };
  // A missing place and place 0 both count as unranked: the member reads the replacement text, and
  // the amount is left out. The `!!` before the second check is needed, because a bare 0 would be
  // rendered as a child of the view, and React Native accepts text only inside a text component.
  return (
    <View accessible style={styles.block}>
      {user?.position ? (
        <PointUnitText
          point={user.position}
          pointStyle={{
            color: color ?? Colors.rankingCurPosColor,
            fontFamily: Fonts.rankingCurPosFont,
            fontSize: Dimens.rankingCurPosSize,
          }}
          unit={I18n.t('detail_ranking_label')}
          unitStyle={unitStyle}
        />
      ) : (
        <AppText style={[unitStyle, styles.unranked]} text={I18n.t('detail_ranking_nopos')} />
      )}
      <AppText
        style={{
          color: Colors.rankingOutOfColor,
          fontFamily: Fonts.rankingOutOfFont,
          fontSize: Dimens.rankingOutOfSize,
        }}
        text={`/${totalAccounts} ${I18n.t('detail_ranking_label_outof')}`}
      />
      {!!user?.position && (
        <View style={[styles.block, styles.amount]}>
          <AppText
            style={{
              color: Colors.rankingLabelCurPointColor,
              fontFamily: countsVisits ? Fonts.rankingLabelCurPointVisitFont : Fonts.rankingLabelCurPointFont,
              fontSize: Dimens.rankingLabelCurPointSize,
            }}
            text={caption(board, isPast)}
          />
          <PointUnitText
            point={formatPoint(user.rewardAmount ?? 0)}
            pointStyle={{
              color: color ?? Colors.rankingCurPointColor,
              fontFamily: Fonts.rankingCurPointFont,
              fontSize: Dimens.rankingCurPointSize,
            }}
            unit={unitShort}
            unitStyle={{
              color: color ?? Colors.rankingCurUnitColor,
              fontFamily: (countsVisits && Fonts.rankingCurUnitPointVisitFont) || Fonts.rankingCurUnitPointFont,
              fontSize: Dimens.rankingCurUnitPointSize,
            }}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  unranked: { marginVertical: 16 },
  amount: { marginTop: 8 },
});
