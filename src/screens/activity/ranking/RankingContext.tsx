/*
 * Fetches the charts and schedules of one account and shares them with the ranking pages, together
 * with the selected unit and chart. `RankingProvider` reads the account from the store,
 * `useRankings` fetches and splits the boards, and `viewOf` combines them with the member's
 * choices. The chosen unit lives in the store, but the chosen charts live in `AccountRanking` and
 * are lost when it unmounts.
 */
import { useIsFocused } from '@react-navigation/native';
import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';

import { fetchBoards, fetchSchedules, type RankingSchedule } from '#/action/ranking';
import { FRESH_FOR } from '#/core/freshness';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { UserSelectViewChart, UserUpdateDetailRanking } from '#/store/actionTypes';
import { useMemberQuery } from '#/store/queries';
import { firstAccount, firstAccountId } from '#/store/selectors/membership';
import { noteMember } from '#/store/signedInMember';
import type { Fetch } from '#/uikit/lists/FetchedList';

import { type Boards, type RankingView, splitBoards, standingsIn, viewOf } from './boards';

interface Rankings extends Boards {
  schedules: RankingSchedule[];
}

interface Ranking extends Rankings, RankingView {
  /** Fetches the charts. */
  query: Fetch;
  selectUnit: (position: number) => void;
  selectChart: (position: number) => void;
}

const RankingContext = createContext<Ranking | undefined>(undefined);

export function useRankingCtx(): Ranking {
  const ranking = useContext(RankingContext);
  if (!ranking) throw new Error('Invalid context call');
  return ranking;
}

/**
 * One constant object, so `current` stays the same array until there is data and the memoized view
 * is not worked out at each render.
 */
const nothing: Rankings = { current: [], history: [], schedules: [] };

/** Fetches the charts. The member's own places also go into the state, for screens that need only these. */
function useRankings(accountId = '', retailerId = '') {
  const dispatch = useAppDispatch();
  // `Date.now` is passed uncalled, so React runs it once, on mounting. Charts fetched before that
  // moment count as stale.
  const [openedAt] = useState(Date.now);
  const query = useMemberQuery({
    queryKey: ['ranking', accountId, retailerId],
    queryFn: async (): Promise<Rankings> => {
      // Must come before the first `await`, so that a change of member during the requests is
      // noticed. The answer then stays out of the store.
      const isStillSignedIn = noteMember();
      // The split needs both answers, so a failure of either one fails the whole query.
      const [boards, schedules] = await Promise.all([fetchBoards(accountId), fetchSchedules(retailerId)]);
      const split = splitBoards(boards, schedules);
      if (isStillSignedIn()) dispatch(UserUpdateDetailRanking.of({ detailRanking: standingsIn(split) }));
      return { ...split, schedules };
    },
    enabled: accountId !== '' && retailerId !== '',
    subscribed: useIsFocused(),
    // As long as there is no ranking, ask again when the tab comes to the front or the phone is online again.
    staleTime: ({ state }) => (state.data?.current.length && state.dataUpdatedAt >= openedAt ? FRESH_FOR : 0),
    // After an error this asks again even if older charts are still there.
    refetchOnReconnect: ({ state }) => (state.status === 'error' || !state.data?.current.length ? 'always' : false),
  });
  return { ...(query.data ?? nothing), query };
}

function AccountRanking({
  accountId,
  retailerId,
  children,
}: { [Id in 'accountId' | 'retailerId']?: string } & { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const rankings = useRankings(accountId, retailerId);
  const { current } = rankings;
  const chosenUnit = useAppSelector(({ user }) => user.selectedViewRankingChart ?? 0);
  const [chartIndexes, setChartIndexes] = useState<{ readonly [unit: number]: number }>({});
  const view = useMemo(() => viewOf(current, { unit: chosenUnit, chartIndexes }), [current, chosenUnit, chartIndexes]);
  const ranking: Ranking = {
    ...rankings,
    ...view,
    selectUnit: (position) => dispatch(UserSelectViewChart.of({ selectedViewRankingChart: position })),
    // Each unit remembers its own chart. After index 2 in unit 0 and index 1 in unit 1, the state
    // is `{ 0: 2, 1: 1 }`.
    selectChart: (position) => setChartIndexes((before) => ({ ...before, [view.unit]: position })),
  };
  return <RankingContext value={ranking}>{children}</RankingContext>;
}

/** The data that the ranking pages share. The key resets it for another account. */
export function RankingProvider({ children }: { children: ReactNode }) {
  const accountId = useAppSelector(firstAccountId);
  const retailerId = useAppSelector((state) => firstAccount(state)?.retailer.id);
  return (
    <AccountRanking key={accountId ?? ''} accountId={accountId} retailerId={retailerId}>
      {children}
    </AccountRanking>
  );
}
