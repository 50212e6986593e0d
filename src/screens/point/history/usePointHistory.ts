import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchHistory } from '#/action/session/history';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useConnectionCheck } from '#/app/gate/shell';
import { Failure } from '#/core/failure';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { Database } from '#/database/Database';
import type { AppStore } from '#/store/store';
import { useListFailure } from '#/uikit/lists/useListFailure';
import type { HistoryRecord } from '#/uikit/points/pointHistoryRecord';

interface PointHistory {
  /** Absent until the page has come in. */
  rows?: readonly HistoryRecord[];
  refreshing: boolean;
  /** Why the last fetch brought nothing. */
  failure: string | undefined;
  refresh: () => void;
}

/** The rows of one account: at once those that the phone has, then the platform's. */
export function usePointHistory(accountId: string, needsTotals: boolean): PointHistory {
  const store = useStore() as AppStore;
  const checkConnection = useConnectionCheck();
  const [rows, setRows] = useState<readonly HistoryRecord[]>();
  const [refreshing, setRefreshing] = useState(false);
  const [failure, note] = useListFailure(Boolean(rows?.length));
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const refresh = useCallback(async () => {
    if (!checkConnection()) return note(new Failure('unreachable', 'error_no_internet_connection'));
    setRefreshing(true);
    const { dispatch, getState } = store;
    try {
      await dispatch(fetchHistory(accountId));
      if (!isOpen.current) return;
      // The state has what the edition shows of the answer, and holds one account's rows at a time: now these.
      const { pointHistory } = getState().user;
      if (pointHistory) setRows(pointHistory);
      note();
    } catch (error) {
      note(error);
    }
    if (needsTotals) await dispatch(getSessionInfo()).catch(() => undefined);
    if (isOpen.current) setRefreshing(false);
  }, [accountId, needsTotals, checkConnection, note, store]);

  useTransitionEnd(() => {
    setRows(Database.getHistoryByAccountId(accountId));
    void refresh();
  });
  return { rows, refreshing, failure, refresh: useCallback(() => void refresh(), [refresh]) };
}
