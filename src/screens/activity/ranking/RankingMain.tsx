/*
 * Shows the chart chosen in the ranking context, behind a login gate and inside the common ranking
 * frame. Charts reads the context: with running boards it draws the buttons, the period and the
 * list of the chosen chart, and without them an empty view that is tied to the state of the query.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import { CheckLoginWrapper } from '#/app/gate/CheckLoginWrapper';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Icon } from '#/uikit/text/Icon';

import { ChartButtons } from './ChartButtons';
import { ChartList } from './ChartList';
import { PeriodLine } from './PeriodLine';
import { useRankingCtx } from './RankingContext';
import { RankingPage } from './RankingPage';
import type { RankingHost } from './RankingScreen';

function Charts() {
  const { chart, current, units, query } = useRankingCtx();
  const { Colors, I18n, IconName } = R;
  // This tests the boards of all units, while the chart belongs to the shown unit and may be
  // undefined, which leaves just the background. The key on ChartList makes React mount a new list
  // for another chart id, so no state of the previous list carries over.
  if (current.length > 0) {
    return (
      <View
        style={[styles.fill, { backgroundColor: Colors.rankingMainContainerBg, paddingTop: units.length > 1 ? 0 : 16 }]}
      >
        {chart && (
          <>
            <ChartButtons />
            <PeriodLine board={chart} />
            <ChartList key={chart.id} board={chart} />
          </>
        )}
      </View>
    );
  }
  // Not every icon set has the first icon, so its presence is checked before it is used.
  const icon = Icon.hasIcon(IconName.ic_rankup) ? IconName.ic_rankup : IconName.ic_rank;
  return (
    <FetchedPlace query={query}>
      <EmptyView icon={icon} color={Colors.emptyIcon} text={I18n.t('detail_ranking_empty_txt')} />
    </FetchedPlace>
  );
}

/**
 * Wrapped once, outside RankingMain. Wrapping during a render would make a new component type each
 * time, and React would then remount the charts and lose their state.
 */
const GatedCharts = CheckLoginWrapper(Charts, { message: 'requireRankingText', icon: 'ic_leaderboard' });

/** The member's place in the current charts. */
export function RankingMain({ screenProps }: StackScreenProps<Routes, 'RankingMain'> & { screenProps: RankingHost }) {
  return (
    <RankingPage title={screenProps.barTitle} backgroundColor={R.Colors.rankingBg}>
      <GatedCharts />
    </RankingPage>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
