/*
 * Turns a chart's schedule time into a sentence and draws it between two slanted lines that join a
 * top border, which gives the outline of a tab. The wording is in a function of its own, so the
 * sentence can be used without the drawing.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

const HEIGHT = 24;

/** The sentence that says when the chart is updated, made from a time such as "05:30". */
export function updateTimeText(scheduleTime = ''): string {
  // A part that is not a number counts as 0, and a time without a colon gets 0 minutes.
  const [hour = 0, minutes = 0] = scheduleTime.split(':').map((part) => Number(part) || 0);
  // "05:30" gives hour 5 and minutes "30". "05:05" needs the padding, because the conversion to a
  // number has dropped the zero. "05:00" takes the short sentence with hour 5 alone.
  return minutes > 0
    ? R.I18n.t('detail_ranking_schedule_full', { hour, minutes: String(minutes).padStart(2, '0') })
    : R.I18n.t('detail_ranking_schedule_short', { hour });
}

/** Says when the chart is updated. It is drawn as a tab on the upper edge of the list. */
export function UpdateTime({ scheduleTime }: { scheduleTime: string | undefined }) {
  const { Colors, Dimens, Fonts } = R;
  const width = Dimens.DeviceWidth({ small: 55, default: 64 });
  const borderColor = Colors.rankingCurScheduleTimeLineColor;
  // With a width of 64, the left line rises from (0, 24) to (64, 0) and the right one falls from
  // (0, 0) to (64, 24). Both meet the middle part at its top border, so all three must use the
  // same colour and height.
  const slope = (path: string) => (
    <Svg width={width} height={HEIGHT}>
      <Path d={path} stroke={borderColor} strokeWidth={1} />
    </Svg>
  );
  return (
    <View style={styles.row}>
      {slope(`M0 ${HEIGHT}L${width} 0`)}
      <View style={[styles.middle, { borderColor }]}>
        <AppText
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          style={{
            color: Colors.rankingCurScheduleTimeColor,
            fontFamily: Fonts.rankingCurScheduleTimeFont,
            fontSize: Dimens.rankingCurScheduleTimeSize,
          }}
          text={updateTimeText(scheduleTime)}
        />
      </View>
      {slope(`M0 0L${width} ${HEIGHT}`)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', height: HEIGHT, marginTop: 16 },
  middle: { alignItems: 'center', borderTopWidth: 1, flex: 1, justifyContent: 'center' },
});
