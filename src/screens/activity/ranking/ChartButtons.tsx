/*
 * Draws the charts of the selected unit as a row of tabs. The charts, the selected index and the
 * function that changes it come from the ranking context, so the buttons keep no state of their
 * own.
 */
import { StyleSheet, View } from 'react-native';

import { tabRole } from '#/platform/tabRole';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { useRankingCtx } from './RankingContext';

/** Chooses one of the charts of the selected unit. */
export function ChartButtons() {
  const { units, charts, chartIndex, selectChart } = useRankingCtx();
  const { Colors, Dimens, Fonts } = R;
  const { rankingHeightSegment: height, rankingSpacingSegment: gap } = Dimens;
  // With a transparent border colour no border width is set either, so the border takes no room in
  // the button.
  const border = Colors.rankingSegmentBorder;
  // The room of 8 below the buttons is given only when there are several units.
  return (
    <View role="tablist" style={[styles.row, { gap, paddingHorizontal: gap, paddingBottom: units.length > 1 ? 8 : 0 }]}>
      {charts.map(({ id, name }, index) => {
        const isSelected = index === chartIndex;
        // `hitSlop` enlarges the touch area to a height of 44: a button 30 high gets 7 above and 7
        // below. For a button higher than 44 the maximum keeps the value at 0 instead of a
        // negative number.
        return (
          <PressArea
            key={id}
            role={tabRole}
            aria-selected={isSelected}
            hitSlop={Math.max(0, (44 - height) / 2)}
            onPress={() => selectChart(index)}
            style={[
              styles.button,
              {
                height,
                borderRadius: Dimens.rankingRoundSegment,
                backgroundColor: isSelected ? Colors.rankingSegmentActiveBgColor : Colors.rankingSegmentsBgColor,
              },
              border !== 'transparent' && { borderColor: border, borderWidth: 1 },
            ]}
          >
            <AppText
              numberOfLines={1}
              maxFontSizeMultiplier={1}
              style={{
                color: isSelected ? Colors.rankingSegmentActiveTextColor : Colors.rankingSegmentTextColor,
                fontFamily: Fonts.rankingSegmentFont,
                fontSize: Dimens.rankingSegmentSize,
              }}
              text={name}
            />
          </PressArea>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { backgroundColor: 'white', flexDirection: 'row' },
  button: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingHorizontal: 4 },
});
