import { useEffect, useRef } from 'react';

import { refreshStandings } from '#/action/ranking';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { DetailRankingEntry } from '#/store/memberRecords';
import { firstAccount, firstAccountId } from '#/store/selectors/membership';

const none: DetailRankingEntry[] = [];

/**
 * The member's positions in the running rankings, from the state. A screen that shows them fetches them once. As long
 * as there are none, it fetches again at once and with each new connection. This is not a query, because the home uses
 * it and the start does not load the library of the queries.
 */
export function useStandings(): DetailRankingEntry[] {
  const { dispatch, getState } = useAppStore();
  const accountId = useAppSelector(firstAccountId);
  const retailerId = useAppSelector((state) => firstAccount(state)?.retailer.id);
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const lastRun = useRef<Promise<unknown>>(Promise.resolve());
  const askedFor = useRef<string>(undefined);

  useEffect(() => {
    if (!accountId || !retailerId) return undefined;
    let isWanted = true;
    const fetch = () => dispatch(refreshStandings(accountId, retailerId)).catch(() => undefined);
    const run = async () => {
      if (isWanted && askedFor.current !== accountId) {
        askedFor.current = accountId;
        await fetch();
      }
      const { user, connection } = getState();
      if (isWanted && connection.isConnected && !user.detailRanking?.length) await fetch();
    };
    lastRun.current = lastRun.current.then(run);
    return () => {
      isWanted = false;
    };
  }, [accountId, retailerId, isConnected, dispatch, getState]);
  return useAppSelector(({ user }) => (accountId && user.detailRanking) || none);
}
