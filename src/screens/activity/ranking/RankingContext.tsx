import { useIsFocused } from '@react-navigation/native';
import { createContext, type ReactNode, useContext, useEffect, useMemo, useRef, useState } from 'react';

import { fetchBoards, fetchSchedules, type RankingSchedule } from '#/action/ranking';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { UserSelectViewChart, UserUpdateDetailRanking } from '#/store/actionTypes';
import { logFailure } from '#/store/thunk';

import { type Charts, type RankingView, splitCharts, viewOf } from './charts';

interface Fetched extends Charts {
  schedules: RankingSchedule[];
}

interface Ranking extends Fetched, RankingView {
  unit: number;
  isLoading: boolean;
  /** Why there is nothing to show. */
  failure: string | undefined;
  selectUnit: (position: number) => void;
  selectChart: (position: number) => void;
  fetch: () => void;
}

const RankingContext = createContext<Ranking | undefined>(undefined);

export function useRankingCtx(): Ranking {
  const ranking = useContext(RankingContext);
  if (!ranking) throw new Error('Invalid context call');
  return ranking;
}

const nothing: Fetched = { current: [], history: [], schedules: [] };

/** Asks when the screen opens; as long as there is no ranking again when it comes to the front or finds a network. */
function useRankings(accountId?: string, retailerId?: string) {
  const dispatch = useAppDispatch();
  const [state, setState] = useState({ ...nothing, isLoading: false, failure: undefined as string | undefined });
  const isMounted = useRef(true);
  const isRunning = useRef(false);
  const hasAsked = useRef(false);

  const fetch = async () => {
    if (isRunning.current || !accountId || !retailerId) return;
    isRunning.current = true;
    hasAsked.current = true;
    setState((before) => ({ ...before, isLoading: true }));
    try {
      const [boards, schedules] = await Promise.all([fetchBoards(accountId), fetchSchedules(retailerId)]);
      if (!isMounted.current) return;
      const charts = splitCharts(boards, schedules);
      setState({ ...charts, schedules, isLoading: false, failure: undefined });
      const detailRanking = charts.current.map(({ id, name, unitShort, user }) => ({
        ...{ chartId: id, name, unitShort },
        ...{ position: user?.position ?? 0, rewardAmount: user?.rewardAmount ?? 0 },
      }));
      dispatch(UserUpdateDetailRanking.of({ detailRanking: detailRanking.length > 0 ? detailRanking : undefined }));
    } catch (error) {
      logFailure('ranking', error);
      setState((before) => ({ ...before, isLoading: false, failure: ErrorMessageFactory.get(error) }));
    } finally {
      isRunning.current = false;
    }
  };

  const isFocused = useIsFocused();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const hasRanking = state.current.length > 0;
  useEffect(() => {
    if (!hasRanking && (!hasAsked.current || (isFocused && isConnected))) void fetch();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- an answer without a ranking is no reason to ask again
  }, [isFocused, isConnected]);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return { ...state, fetch: () => void fetch() };
}

function AccountRanking({
  accountId,
  retailerId,
  children,
}: { [Id in 'accountId' | 'retailerId']?: string } & { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const rankings = useRankings(accountId, retailerId);
  const { current } = rankings;
  const unit = useAppSelector(({ user }) => user.selectedViewRankingChart ?? 0);
  const [charts, setCharts] = useState<{ readonly [unit: number]: number }>({});
  const view = useMemo(() => viewOf(current, { unit, charts }), [current, unit, charts]);
  const ranking: Ranking = {
    ...rankings,
    ...view,
    unit,
    selectUnit: (position) => dispatch(UserSelectViewChart.of({ selectedViewRankingChart: position })),
    selectChart: (position) => setCharts((before) => ({ ...before, [unit]: position })),
  };
  return <RankingContext value={ranking}>{children}</RankingContext>;
}

/** What the pages of the ranking share. Another member begins anew. */
export function RankingProvider({ children }: { children: ReactNode }) {
  const accountId = useAppSelector(({ user }) => user.accounts?.[0]?.account.id);
  const retailerId = useAppSelector(({ user }) => user.accounts?.[0]?.retailer.id);
  return (
    <AccountRanking key={accountId ?? ''} accountId={accountId} retailerId={retailerId}>
      {children}
    </AccountRanking>
  );
}
