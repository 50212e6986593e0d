import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchHistory } from '#/action/session/history';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useConnectionCheck } from '#/app/gate/shell';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { Database } from '#/database/Database';
import type { AppStore } from '#/store/store';
import type { HistoryRecord } from '#/uikit/points/pointHistoryRecord';

interface PointHistory {
  /** Absent until the page has come in. */
  rows?: readonly HistoryRecord[];
  refreshing: boolean;
  refresh: () => void;
}

/** The rows of one account: at once those that the phone has, then the platform's. */
export function usePointHistory(accountId: string, needsTotals: boolean): PointHistory {
  const store = useStore() as AppStore;
  const checkConnection = useConnectionCheck();
  const [rows, setRows] = useState<readonly HistoryRecord[]>();
  const [refreshing, setRefreshing] = useState(false);
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const refresh = useCallback(async () => {
    if (!checkConnection()) return;
    setRefreshing(true);
    const { dispatch, getState } = store;
    const fetched = await dispatch(fetchHistory(accountId)).catch((error: unknown) => {
      // The rows that are there stay, and may be old or none.
      if (isOpen.current) Toast.show({ message: ErrorMessageFactory.get(error) });
    });
    if (!isOpen.current) return;
    // The state has what the edition shows of the answer, and holds one account's rows at a time: now these.
    const { pointHistory } = getState().user;
    if (fetched && pointHistory) setRows(pointHistory);
    if (needsTotals) await dispatch(getSessionInfo()).catch(() => undefined);
    if (isOpen.current) setRefreshing(false);
  }, [accountId, needsTotals, checkConnection, store]);

  useTransitionEnd(() => {
    setRows(Database.getHistoryByAccountId(accountId));
    void refresh();
  });
  return { rows, refreshing, refresh: () => void refresh() };
}
