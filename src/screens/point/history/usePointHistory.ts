import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchHistory } from '#/action/session/history';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useConnectionCheck } from '#/app/gate/shell';
import { ErrorMessageFactory, reasonForNothing } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { Database } from '#/database/Database';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';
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
  const latestRows = useRef(rows);
  latestRows.current = rows;
  const [refreshing, setRefreshing] = useState(false);
  const [failure, setFailure] = useState<string>();
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const refresh = useCallback(async () => {
    if (!checkConnection()) return setFailure(R.I18n.t('error_no_internet_connection'));
    setRefreshing(true);
    const { dispatch, getState } = store;
    try {
      await dispatch(fetchHistory(accountId));
      if (!isOpen.current) return;
      // The state has what the edition shows of the answer, and holds one account's rows at a time: now these.
      const { pointHistory } = getState().user;
      if (pointHistory) setRows(pointHistory);
      setFailure(undefined);
    } catch (error) {
      setFailure(reasonForNothing(error));
      // The rows that are there stay, and may be old.
      if (isOpen.current && latestRows.current?.length) Toast.show({ message: ErrorMessageFactory.get(error) });
    }
    if (needsTotals) await dispatch(getSessionInfo()).catch(() => undefined);
    if (isOpen.current) setRefreshing(false);
  }, [accountId, needsTotals, checkConnection, store]);

  useTransitionEnd(() => {
    setRows(Database.getHistoryByAccountId(accountId));
    void refresh();
  });
  return { rows, refreshing, failure, refresh: useCallback(() => void refresh(), [refresh]) };
}
