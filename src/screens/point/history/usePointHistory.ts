import { useMemo, useSyncExternalStore } from 'react';

import { fetchHistory } from '#/action/session/history';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { deepCopyObject } from '#/core/utils/copy';
import { Database } from '#/database/Database';
import type { PointHistoryRow } from '#/database/records/pointHistory';
import { useMemberQuery } from '#/store/queries';

/** The rows of one account: at once those that the phone has, then the platform's. */
export function usePointHistory(accountId: string, needsTotals: boolean) {
  const dispatch = useAppDispatch();
  const history = useMemo(() => Database.watchHistory(accountId), [accountId]);
  const rows = useSyncExternalStore(history.subscribe, history.read);
  // Lists keep what they have drawn, and rows change in place.
  const records = useMemo(() => rows.map(deepCopyObject<PointHistoryRow>), [rows]);
  const query = useMemberQuery({
    queryKey: ['pointHistory', accountId],
    queryFn: () => {
      if (needsTotals) dispatch(getSessionInfo()).catch(() => undefined);
      return dispatch(fetchHistory(accountId));
    },
  });
  return { records, query };
}
