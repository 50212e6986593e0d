/*
 * Lists the past periods of one chart as cards. The rows come from the history in the ranking
 * context, filtered by a chart id in local state, and each card puts a period line over the
 * member's own standing. The route parameter sets only the first chart id. RankingPage adds the
 * unit bar, so the unit can change while this page is open, and the page then picks a chart
 * itself.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { RankingBoard } from '#/action/ranking';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { LongList } from '#/uikit/lists/LongList';
import { EmptyView } from '#/uikit/page/EmptyView';

import { OwnStanding } from './OwnStanding';
import { PeriodLine } from './PeriodLine';
import { useRankingCtx } from './RankingContext';
import { RankingPage } from './RankingPage';
import type { RankingHost } from './RankingScreen';

function PastPeriod({ board }: { board: RankingBoard }) {
  const { Colors, Layout } = R;
  const border = Colors.rankingHistoryBorderCard;
  return (
    <View
      style={[
        styles.card,
        Layout.shadowStyle,
        { backgroundColor: Colors.rankingHistoryBgCard },
        border ? { borderColor: border, borderWidth: 1 } : undefined,
      ]}
    >
      <PeriodLine
        board={board}
        style={[styles.period, { backgroundColor: Colors.rankingHistoryDateBg ?? Colors.rankingDateBg }]}
      />
      <OwnStanding board={board} isPast />
    </View>
  );
}

/**
 * Kept outside the component so that the list gets the same function on every render.
 */
const renderRow = ({ board }: { board: RankingBoard }) => <PastPeriod board={board} />;

/**
 * The member's places in the past periods of one chart. The page opens with the chart that the member came from. For
 * another unit, it shows the first chart that has past periods.
 */
export function RankingHistory(props: StackScreenProps<Routes, 'RankingHistory'> & { screenProps: RankingHost }) {
  const { title, selectedChartId } = props.route.params;
  const { history, charts, units, unit } = useRankingCtx();
  // The unit is stored beside the chart id so that a later render can tell that the unit in the
  // context has changed.
  const [shown, show] = useState({ unit, chartId: selectedChartId as string | undefined });
  // Setting state while rendering makes React run the component again before it draws the
  // children, so the old unit's rows don't flash. The new state holds the current unit, which ends
  // the loop. If the new unit has charts A and B and only B has past periods, B is shown. If
  // neither has any, the id is undefined, no row matches and the empty view appears.
  if (shown.unit !== unit)
    show({ unit, chartId: charts.find((chart) => history.some(({ id }) => id === chart.id))?.id });
  const { chartId } = shown;
  // Rows of one chart all share the same board id, so each row carries its index to serve as the
  // key.
  const rows = useMemo(
    () => history.filter(({ id }) => id === chartId).map((board, index) => ({ board, index })),
    [history, chartId],
  );
  const { Colors, I18n, IconName } = R;
  return (
    <RankingPage
      title={props.screenProps.barTitle === undefined ? undefined : title}
      backgroundColor={Colors.rankingHistoryBgColor}
    >
      <LongList
        testID="ranking-history"
        rows={rows}
        keyOf={({ index }) => index}
        renderRow={renderRow}
        contentContainerStyle={{ paddingTop: units.length > 1 ? 4 : 12 }}
        empty={
          <EmptyView
            icon={IconName.ic_leaderboard}
            color={Colors.emptyIcon}
            text={I18n.t('detail_ranking_empty_txt')}
          />
        }
      />
    </RankingPage>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 8, marginHorizontal: 16, marginVertical: 8, paddingBottom: 16 },
  period: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
});
