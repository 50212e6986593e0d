/*
 * Draws a row of cells, one for each unit in which the member has a standing, each with a label,
 * an arrow and the position with its reward. The standings come from a hook, are reduced to one
 * per unit, and are drawn with styles merged from the defaults, the narrow set and the edition's
 * changes. A press first stores the index of the cell in the store and then calls the navigation
 * callback. The cells themselves know nothing of the store, so they can be drawn with other
 * standings and handlers.
 */
import { StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { groupBy } from '#/core/utils/list';
import { R } from '#/resource/registry';
import { UserSelectViewChart } from '#/store/actionTypes';
import type { DetailRankingEntry } from '#/store/memberRecords';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useStandings } from '#/uikit/points/useStandings';
import { AppText } from '#/uikit/text/AppText';
import { wholeLine } from '#/uikit/text/wholeLine';

type Style = ViewStyle & TextStyle;

/**
 * A function and not a constant, so that the sizes and fonts are read from R when a strip is
 * drawn. Its keys also define which elements an edition can change.
 */
function ownStyles() {
  const { Dimens, Fonts } = R;
  // The margin is taken off on both sides: a MAX_WIDTH of 375 with a margin of 16 gives a strip of
  // 343.
  const margin = Dimens.DeviceWidth({ small: 8, default: 16 });
  return {
    wrapper: { alignSelf: 'center', flexDirection: 'row', height: 46, width: Dimens.MAX_WIDTH - 2 * margin },
    button: { flex: 1, flexDirection: 'row' },
    buttonLeft: { alignItems: 'center', backgroundColor: '#000', justifyContent: 'center', width: 68 },
    buttonLeftLabel: { color: '#fff', fontFamily: Fonts.bold, fontSize: 10, textAlign: 'center' },
    triangle: { backgroundColor: '#fff', color: '#000000', height: '100%', width: 8 },
    buttonInfo: { alignItems: 'center', backgroundColor: '#fff', flex: 1, justifyContent: 'center' },
    textPosition: { fontFamily: Fonts.point, fontSize: 24, lineHeight: 24 },
    labelRanking: { fontFamily: Fonts.rankingCurUnitFont, fontSize: 10, marginLeft: 4 },
    buttonInfoSlash: { fontFamily: Fonts.point, fontSize: 10, marginRight: 4 },
    buttonInfoAmount: { fontFamily: Fonts.point, fontSize: 12, lineHeight: 12 },
    buttonInfoUnitAmount: { fontFamily: Fonts.point, fontSize: 10 },
    labelNoRanking: { fontFamily: Fonts.titleTopbar, fontSize: 10 },
  } satisfies { [element: string]: Style };
}

type StripStyles = { [Element in keyof ReturnType<typeof ownStyles>]: Style };

/** Changes of styles, by the name of the element. Unknown names are ignored. */
export type RankingStripStyle = { readonly [element: string]: unknown };

export function mergeStyles(changes: RankingStripStyle = {}): StripStyles {
  const styles: StripStyles = ownStyles();
  // Goes through the known elements and not through the changes, which is why an unknown name has
  // no effect.
  for (const element of Object.keys(styles) as (keyof StripStyles)[]) {
    const change = changes[element];
    // Merges one property at a time: a change of { width: 40 } for buttonLeft keeps its black
    // background. Values that are not objects are skipped.
    if (typeof change === 'object') styles[element] = { ...styles[element], ...change };
  }
  return styles;
}

/** For three or more cells, which have less room. */
const narrow: RankingStripStyle = {
  buttonLeft: { width: 40 },
  buttonLeftLabel: { fontSize: 8 },
  textPosition: { fontSize: 18 },
  labelRanking: { marginLeft: 1 },
  buttonInfoSlash: { marginRight: 1 },
  buttonInfoAmount: { fontSize: 10 },
  buttonInfoUnitAmount: { fontSize: 8 },
  labelNoRanking: { fontSize: 9 },
};

/** An edition can label the first two cells. The others have the name of their chart. */
function labelOf({ name = '' }: DetailRankingEntry, index: number): string {
  const keys = ['btn_detail_ranking_first_label', 'btn_detail_ranking_second_label'] as const;
  // Undefined from the third cell on, which leads to the chart's name below. An empty translation
  // does the same for the first two.
  const key = keys[index];
  return (key && R.I18n.t(key)) || name;
}

interface StandingProps {
  standing: DetailRankingEntry;
  styles: StripStyles;
  margin: number;
}

function Standing({ standing, styles, margin }: StandingProps) {
  const { position, rewardAmount, unitShort } = standing;
  // The heights of the lines are fixed, so the text must not grow with the system's font size.
  const line = { maxFontSizeMultiplier: 1, numberOfLines: 1 };
  const text = (content: string, style: Style) => (
    <AppText {...line} style={[wholeLine(style.fontSize), style]} text={content} />
  );
  // A long number gets a smaller font instead of being cut. For that it must be able to shrink in
  // its row, which own.number allows.
  const number = (content: number, style: Style) => (
    <AppText {...line} adjustsFontSizeToFit style={[wholeLine(style.fontSize), own.number, style]} text={content} />
  );
  // Written as a negation so that a position that is undefined or NaN also counts as having no
  // rank, just like zero.
  if (!(position > 0)) return text(R.I18n.t('detail_ranking_nopos'), styles.labelNoRanking);
  // The two lines take 24 + 2 + 12 = 38 points. The default strip of 46 leaves 42 between the
  // cell's borders, so larger lines need a higher wrapper.
  return (
    <View style={[own.lines, { paddingHorizontal: margin }]}>
      <View style={[own.line, { height: 24 }]}>
        {number(position, styles.textPosition)}
        {text(R.I18n.t('detail_ranking_label'), styles.labelRanking)}
      </View>
      <View style={[own.line, own.right, { height: 12 }]}>
        {text('/', styles.buttonInfoSlash)}
        {number(rewardAmount, styles.buttonInfoAmount)}
        {text(unitShort, styles.buttonInfoUnitAmount)}
      </View>
    </View>
  );
}

interface RankingCellsProps {
  standings: readonly DetailRankingEntry[];
  onPress: (index: number) => void;
  customStyle?: RankingStripStyle;
}

/** One cell for each unit, with the member's position in the first chart of the unit. */
export function RankingCells({ standings, onPress, customStyle }: RankingCellsProps) {
  // Only the first standing of each unit is kept, so the order of the standings decides which
  // chart is shown. Units a, a, b give two cells, and the second has index 1 although its standing
  // has index 2.
  const units = groupBy(standings, 'unitShort').map(({ items }) => items[0]!);
  if (units.length === 0) return null;
  // This spread works on whole elements: with three cells, an edition's { color } for
  // buttonLeftLabel replaces the narrow entry, and the font size is again the default 10 and not
  // 8.
  const styles = mergeStyles(units.length > 2 ? { ...narrow, ...customStyle } : customStyle);
  // Padding on both sides of the numbers: 2 from three cells on, otherwise 8 or 16 depending on
  // the screen's ratio.
  const margin = units.length > 2 ? 2 : R.Dimens.isRatioEqualOrSmallerThanNormal ? 8 : 16;
  return (
    <View style={styles.wrapper}>
      {units.map((standing, index) => (
        <PressArea
          key={standing.unitShort}
          testID={`${R.IDs.rankingButton}_${index}`}
          onPress={() => onPress(index)}
          style={[own.cell, { borderRightWidth: index === 1 ? 2 : 0 }]}
        >
          <View style={styles.button}>
            <View style={styles.buttonLeft}>
              <AppText
                numberOfLines={2}
                maxFontSizeMultiplier={1}
                style={styles.buttonLeftLabel}
                text={labelOf(standing, index)}
              />
            </View>
            <View style={styles.triangle}>
              {/* Overlaps the label by one point, because rounding could leave a gap. */}
              <Svg width={9} height="100%" viewBox="0 0 9 44" preserveAspectRatio="none" style={own.arrow}>
                <Path d="M0 0H1L9 22L1 44H0z" fill={styles.triangle.color} />
              </Svg>
            </View>
            <View style={styles.buttonInfo}>
              <Standing standing={standing} styles={styles} margin={margin} />
            </View>
          </View>
        </PressArea>
      ))}
    </View>
  );
}

interface RankingStripProps {
  /** Opens the ranking, which shows the pressed unit. */
  onGoToRanking: () => void;
  customStyle?: RankingStripStyle;
}

/** The member's positions in the rankings. Draws nothing for a member who is in none. */
export function RankingStrip({ onGoToRanking, customStyle }: RankingStripProps) {
  const dispatch = useAppDispatch();
  const open = (index: number) => {
    // Stored before the navigation, so that the ranking finds the selection when it opens. The
    // index counts units, not standings, so the receiver must group them in the same order.
    dispatch(UserSelectViewChart.of({ selectedViewRankingChart: index }));
    onGoToRanking();
  };
  return <RankingCells standings={useStandings()} onPress={open} customStyle={customStyle} />;
}

const own = StyleSheet.create({
  arrow: { marginLeft: -1 },
  cell: { borderBottomWidth: 2, borderColor: 'black', borderTopWidth: 2, flex: 1 },
  lines: { alignSelf: 'stretch', gap: 2 },
  number: { flexShrink: 1 },
  line: { alignItems: 'baseline', flexDirection: 'row' },
  right: { justifyContent: 'flex-end' },
});
