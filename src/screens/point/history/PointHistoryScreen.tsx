/*
 * Shows the points of one account as a list that can be refreshed, with optional totals above it
 * and popovers over it. `usePointHistory` supplies the records and the query, and the screen turns
 * the records into rows. A press on a row's reward goes to `toggle` from `useBonusPopovers`, whose
 * popovers are drawn beside the page. Scrolling and refreshing hide them again, and the scroll
 * offset also decides whether the totals cast a shadow.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { shallowEqual } from '#/core/utils/comparison';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { currentOrFirstAccount } from '#/store/selectors/membership';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { type PointHistoryItemProps, PointHistoryItemView } from '#/uikit/points/PointHistoryItemView';
import type { HistoryRecord } from '#/uikit/points/pointHistoryRecord';

import { amountStyles } from './amountStyles';
import { HistoryHeader } from './HistoryHeader';
import { historyTotals } from './historyTotals';
import { useBonusPopovers } from './useBonusPopovers';
import { usePointHistory } from './usePointHistory';

interface Entry {
  index: number;
  count: number;
  data: HistoryRecord;
}

/**
 * Builds the props that are the same for each row; `data`, `index` and `count` come from the
 * `Entry`. It reads `R` when called, so the colors are those loaded at that time.
 */
function rowLook(): Omit<PointHistoryItemProps, 'data' | 'index' | 'count'> {
  const { Colors } = R;
  const { pointStyle, unitStyle } = amountStyles();
  return {
    giftSize: 20,
    dateColor: Colors.pointHistoryItemTimelineText,
    dateLineColor: Colors.pointHistoryItemTimelineLine,
    rankupBackgroundColor: Colors.pointHistoryItemCard,
    rankupIconColor: Colors.pointHistoryItemRankup,
    rankupTextColor: Colors.pointHistoryItemInfoText,
    sectionTextColor: Colors.pointHistoryItemTitleText,
    exchangeTextColor: Colors.pointHistoryItemTitleText,
    sectionValueStyle: pointStyle,
    sectionUnitStyle: unitStyle,
    bonusIconColor: Colors.pointHistoryItemSign,
    iconSignPositiveColor: Colors.pointHistoryItemSign,
    iconSignNegativeColor: Colors.pointHistoryItemSignMinus,
    exchangeIconColor: Colors.pointHistoryItemExchange,
    iconColor: Colors.pointHistoryItemIcon,
  };
}

function Empty() {
  const { Colors, I18n, IconName } = R;
  return (
    <View style={styles.fill} testID={R.IDs.pointHistoryEmptyView}>
      <EmptyView
        icon={IconName.ic_history_point ?? IconName.ic_history}
        color={Colors.emptyText}
        text={I18n.t('empty_point_history') + I18n.t('pull_request_when_empty')}
      />
    </View>
  );
}

/**
 * Has its own subscription to the store, so a change of the totals renders the header again and
 * not the list.
 */
function Totals({ accountId, isRaised }: { accountId: string; isRaised: boolean }) {
  // `historyTotals` returns a new object on each call. Without `shallowEqual`, each change in the
  // store would count as new totals.
  const totals = useAppSelector(({ user }) => historyTotals(user, accountId), shallowEqual);
  return <HistoryHeader {...totals} isRaised={isRaised} />;
}

/** The points that an account has earned and spent, newest first. */
export function PointHistoryScreen({ route }: StackScreenProps<Routes, 'PointHistory'>) {
  const currentAccountId = useAppSelector((state) => currentOrFirstAccount(state)?.account.id) ?? '';
  // `||` instead of `??`, so that an empty id in the route also gives way to the current account.
  const accountId = route.params?.currentAccountId || currentAccountId;
  const showHeader = R.Constants.showHeaderInPointHistory;
  // The second argument makes the query ask for the session info too, which only the header needs.
  const { records, query } = usePointHistory(accountId, showHeader);
  const { view: popovers, toggle, hideAll } = useBonusPopovers();
  const [isScrolled, setScrolled] = useState(false);
  // With three records, the rows get the indexes 0 to 2 and each the count 3. The memo keeps the
  // same row objects until the records change.
  const rows = useMemo(() => records.map((data, index): Entry => ({ data, index, count: records.length })), [records]);
  // `toggle` keeps its identity, so this function does too, and a scroll that sets state does not
  // hand the list a new renderer.
  const renderRow = useCallback(
    (entry: Entry) => <PointHistoryItemView {...rowLook()} {...entry} onPressReward={toggle} />,
    [toggle],
  );
  return (
    <>
      <Page title={R.I18n.t('point_history')} tellsOffline={rows.length > 0}>
        {showHeader && <Totals accountId={accountId} isRaised={isScrolled} />}
        <FetchedList
          key={accountId}
          testID={R.IDs.pointHistoryListView}
          query={query}
          rows={rows}
          // The entries have no ids, and several may have the same time.
          keyOf={({ index }) => index}
          renderRow={renderRow}
          empty={<Empty />}
          onRefresh={hideAll}
          onScroll={({ nativeEvent }) => {
            // A popover stands at the screen position that its button had when pressed. It would
            // stay there while the row moves away.
            hideAll();
            // React skips the render when the value stays the same, so only passing the top edge
            // costs one. The bounce at the top on iOS gives a negative offset, which counts as not
            // scrolled.
            setScrolled(nativeEvent.contentOffset.y > 0);
          }}
          contentContainerStyle={os.branch === 'ios' && styles.list}
        />
      </Page>
      {/* Outside the page, because their positions count from the corner of the screen. */}
      {popovers}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingVertical: 12 },
});
