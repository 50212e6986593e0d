/*
 * Shows one ranking chart as a list, with the ranked accounts as rows and everything about the
 * chart as a whole in the header. `ChartList` gets its board as a prop, but takes the schedules,
 * the charts with a history and the state of the fetch from the ranking context, and matches the
 * first two to the board by its id. The rank type decides whether a chart is shown as one of
 * transactions, which changes the title of the last column and the look of the units.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';

import type { RankingBoard } from '#/action/ranking';
import type { RankedAccount } from '#/core/api/types/ranking';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { isTransactionRankType } from '#/core/utils/checks';
import { formatPoint } from '#/core/utils/numbers';
import { R } from '#/resource/registry';
import { firstAccountId } from '#/store/selectors/membership';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Line } from '#/uikit/layout/Line';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { OwnStanding } from './OwnStanding';
import { useRankingCtx } from './RankingContext';
import { UpdateTime } from './UpdateTime';

/** The colour of the member's rank, if the chain has set one. */
const useTierColor = (): string | undefined =>
  useAppSelector(({ user }) => {
    // The selector needs only the `user` part of the state, so it is called with an object that
    // holds just that.
    const accountId = firstAccountId({ user });
    const tier = accountId && user.tierProperties?.find((entry) => entry.accountId === accountId);
    // Without an account id or a matching entry, `tier` is empty. The `||` turns this and an empty
    // colour into `undefined`, which `OwnStanding` needs because it falls back to the theme with
    // `??`, and that would let an empty string through.
    return (tier && tier.properties?.TIER_COLOR) || undefined;
  });

function HistoryButton({ chartId }: { chartId: string }) {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { Colors, Dimens, Fonts, I18n } = R;
  // The chart's id goes along as a route parameter, so the history page is told from which chart
  // the member came.
  const open = () =>
    navigation.navigate('RankingHistory', { title: I18n.t('tab_ranking_history'), selectedChartId: chartId });
  return (
    <PressArea hitSlop={6} onPress={open} style={[styles.history, { backgroundColor: Colors.rankingBgBtnHistory }]}>
      <AppText
        maxFontSizeMultiplier={1.2}
        style={{
          color: Colors.rankingTextBtnHistory,
          fontFamily: Fonts.rankingBtnHistoryFont,
          fontSize: Dimens.rankingBtnHistorySize,
        }}
        text={I18n.t('detail_ranking_btn_history')}
      />
    </PressArea>
  );
}

/**
 * The titles share their width styles with the cells of `RankRow`. A changed width therefore moves
 * the title and its column together.
 */
function ColumnHeader({ board }: { board: RankingBoard }) {
  const { Colors, Dimens, Fonts, I18n } = R;
  const style: TextStyle = {
    color: Colors.rankingHeaderListColor,
    fontFamily: Fonts.rankingHeaderListFont,
    fontSize: Dimens.rankingHeaderListSize,
    textAlign: 'center',
  };
  // A transaction chart is headed by its own long unit, while other charts get a translated word.
  const amount = isTransactionRankType(board.rankType) ? board.unitLong : I18n.t('detail_ranking_header_amount');
  return (
    <View style={[styles.header, { backgroundColor: Colors.rankingBgHeaderList }]}>
      <AppText style={[styles.position, style]} text={I18n.t('detail_ranking_header_no')} />
      <AppText style={[styles.name, style]} text={I18n.t('detail_ranking_header_name')} />
      <AppText style={[styles.amount, style]} text={amount} />
    </View>
  );
}

interface RankRowProps {
  account: RankedAccount;
  board: RankingBoard;
  /**
   * The last row is drawn without the dashed line below it.
   */
  isLast: boolean;
}

function RankRow({ account, board, isLast }: RankRowProps) {
  const { Colors, Dimens, Fonts, I18n, IconName } = R;
  const { position = 0, customerName, rewardAmount = 0, own } = account;
  // Places 1 to 3 read the indexes 0 to 2. Place 4 reads index 3, and a missing place, which
  // counts as 0, reads index -1. Both give `undefined`, so there is no crown. The empty view drawn
  // instead still matters: with `space-between` it holds the left side, and the place stays on the
  // right as in the rows with a crown.
  const crown = [Colors.rankingIconTierFirst, Colors.rankingIconTierSecond, Colors.rankingIconTierThird][position - 1];
  // For transaction charts the unit behind the amount has its own font and size. The font falls
  // back to the ordinary one if the theme has none, but the size has no such fallback.
  const countsVisits = isTransactionRankType(board.rankType);
  // The inner view is one accessible element, so a screen reader reads the place, the name and the
  // amount together. The highlight for the member's own row lies on the outer view and so also
  // covers the dividing line.
  return (
    <View style={own && { backgroundColor: Colors.rankingRowActiveBgColor }}>
      <View accessible style={styles.row}>
        <View style={styles.position}>
          <View style={styles.place}>
            {crown ? <Icon name={IconName.ic_ranktop} size={16} color={crown} /> : <View />}
            <PointUnitText
              point={position}
              pointStyle={{
                color: Colors.rankingItemNoColor,
                fontFamily: Fonts.rankingItemNoFont,
                fontSize: Dimens.rankingItemSize,
              }}
              unit={I18n.t('detail_ranking_label')}
              unitStyle={{
                color: Colors.rankingItemNoUnitColor,
                fontFamily: Fonts.rankingItemNoUnitFont,
                fontSize: Dimens.rankingItemNoUnitSize,
                marginLeft: 0,
              }}
              style={styles.together}
            />
          </View>
        </View>
        <AppText
          numberOfLines={1}
          style={[
            styles.name,
            styles.centred,
            {
              color: Colors.rankingItemNameColor,
              fontFamily: Fonts.rankingItemNameFont,
              fontSize: Dimens.rankingItemNameSize,
            },
          ]}
          text={customerName}
        />
        <View style={[styles.amount, { paddingRight: Dimens.isRatioEqualOrSmallerThanNormal ? 16 : 32 }]}>
          <PointUnitText
            point={formatPoint(rewardAmount)}
            pointStyle={{
              color: Colors.rankingItemAmountColor,
              fontFamily: Fonts.rankingItemAmountFont,
              fontSize: Dimens.rankingItemAmountSize,
            }}
            unit={board.unitShort}
            unitStyle={{
              color: Colors.rankingItemAmountUnitColor,
              fontFamily: (countsVisits && Fonts.rankingItemAmountUnitVisitFont) || Fonts.rankingItemAmountUnitFont,
              fontSize: countsVisits ? Dimens.rankingItemAmountUnitVisitSize : Dimens.rankingItemAmountUnitSize,
            }}
            style={styles.right}
          />
        </View>
      </View>
      {!isLast && <Line type="dashed" color={Colors.rankingItemDivideLine} />}
    </View>
  );
}

/** The member's own place in a chart, and below it the ranking. */
export function ChartList({ board }: { board: RankingBoard }) {
  const { schedules, history, query } = useRankingCtx();
  // Read once here and handed down, so `OwnStanding` works without the store.
  const tierColor = useTierColor();
  // The index is the key, because two members may share a name and a place.
  const rows = useMemo(() => board.accounts.map((account, index) => ({ account, index })), [board]);
  // All that a row needs besides its account comes from the board, including the last index, so
  // the function changes only when the board does.
  const renderRow = useCallback(
    ({ account, index }: (typeof rows)[number]) => (
      <RankRow account={account} board={board} isLast={index === board.accounts.length - 1} />
    ),
    [board],
  );
  // The header stays when the chart has no rows, so the member's standing is still shown, and only
  // the column titles are left out. The history button needs a chart with the same id in
  // `history`. A board without a schedule passes `undefined` as its update time.
  return (
    <FetchedList
      testID="ranking"
      query={query}
      rows={rows}
      keyOf={({ index }) => index}
      renderRow={renderRow}
      style={{ backgroundColor: R.Colors.rankingListBgColor }}
      header={
        <View style={styles.details}>
          <OwnStanding board={board} color={tierColor} />
          {history.some(({ id }) => id === board.id) && <HistoryButton chartId={board.id} />}
          <UpdateTime scheduleTime={schedules.find(({ id }) => id === board.id)?.scheduleTime} />
          {rows.length > 0 && <ColumnHeader board={board} />}
        </View>
      }
    />
  );
}

/**
 * The three columns add up to the full width: 20, 40 and 40 percent.
 */
const styles = StyleSheet.create({
  details: { alignItems: 'center', paddingTop: 8 },
  history: { alignItems: 'center', borderRadius: 16, height: 32, justifyContent: 'center', marginTop: 16, width: 250 },
  header: { alignItems: 'center', alignSelf: 'stretch', flexDirection: 'row', minHeight: 24 },
  row: { alignItems: 'center', flexDirection: 'row', minHeight: 44 },
  position: { alignItems: 'center', width: '20%' },
  place: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', width: 48 },
  together: { flexWrap: 'nowrap' },
  name: { width: '40%' },
  centred: { textAlign: 'center' },
  amount: { width: '40%' },
  right: { justifyContent: 'flex-end' },
});
