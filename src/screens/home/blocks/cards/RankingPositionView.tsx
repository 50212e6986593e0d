/*
 * Stacks a title, the member's position and a button in a centred column. The position comes from
 * the first entry of the standings, and what the button does is up to the parent. Sizes that vary
 * with the screen come from one height helper of the edition.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { useStandings } from '#/uikit/points/useStandings';
import { AppText } from '#/uikit/text/AppText';

/** The member's position in the ranking, and a button that opens the ranking. */
export function RankingPositionView({ onPress }: { onPress: () => void }) {
  // No entry, or a position of 0, leads to the text for no position instead of a number.
  const position = useStandings()[0]?.position;
  const { Colors, Dimens, Fonts, I18n } = R;
  const byHeight = Dimens.SubscriptionDynamicDeviceHeight;
  // Also decides the hitSlop, which fills the touch area up to a height of 44. A button of 32 gets
  // (44 - 32) / 2 = 6 on each side, and one of 20 gets 12.
  const buttonHeight = byHeight({ small: 20, normal: 24, default: 32 });
  const color = Colors.homeViewCurrencyPoint;
  // Used for the unit after the number and for the text without a position, so both look alike.
  const unit = { color, fontFamily: Fonts.homeViewRankingCurUnitPointFont };
  return (
    <View style={styles.place}>
      <AppText
        style={[styles.title, { color: Colors.light_black, fontFamily: Fonts.pointTitle }]}
        text={I18n.t('detail_ranking_point_title')}
      />
      <View style={styles.band}>
        {position ? (
          <PointUnitText
            animated
            point={position}
            pointStyle={[styles.number, { color, fontFamily: Fonts.homeViewPointValue ?? Fonts.point }]}
            unit={I18n.t('detail_ranking_label')}
            unitStyle={[styles.unit, unit]}
          />
        ) : (
          <AppText
            adjustsFontSizeToFit
            numberOfLines={1}
            style={[styles.unit, unit]}
            text={I18n.t('detail_ranking_nopos')}
          />
        )}
      </View>
      <ColoredButton
        title={I18n.t('detail_ranking_button')}
        titleColor={Colors.light_black}
        boldStyle={{ fontFamily: Fonts.bold }}
        fontSize={8}
        iconImage={R.Images.ic_play_02}
        iconSize={byHeight({ small: 10, normal: 10, default: 20 })}
        backgroundColor={Colors.homeViewRankingButton}
        hitSlop={(44 - buttonHeight) / 2}
        onClicked={onPress}
        style={[styles.button, { height: buttonHeight }]}
      />
    </View>
  );
}

/**
 * The band and both line heights are 36, so the button below stays in place when a position
 * replaces the text.
 */
const styles = StyleSheet.create({
  place: { alignItems: 'center', maxWidth: '100%' },
  title: { fontSize: 12 },
  band: { height: 36, justifyContent: 'center' },
  number: { fontSize: 32, lineHeight: 36 },
  unit: { fontSize: 20, lineHeight: 36 },
  button: { marginTop: 4, maxWidth: '100%', width: 150 },
});
