import { useMemo, useSyncExternalStore } from 'react';

import { fetchHistory } from '#/action/session/history';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { deepCopyObject } from '#/core/utils/copy';
import { Database } from '#/database/Database';
import type { PointHistoryRow } from '#/database/records/pointHistory';
import { useMemberQuery } from '#/store/queries';

/** The history of one account: first the rows on the phone, then those from the platform. */
export function usePointHistory(accountId: string, needsTotals: boolean) {
  const dispatch = useAppDispatch();
  const history = useMemo(() => Database.watchHistory(accountId), [accountId]);
  const rows = useSyncExternalStore(history.subscribe, history.read);
  // Database rows change in place. Without copies, the list would not notice a change.
  const records = useMemo(() => rows.map(deepCopyObject<PointHistoryRow>), [rows]);
  const query = useMemberQuery({
    queryKey: ['pointHistory', accountId, needsTotals],
    queryFn: () => {
      if (needsTotals) dispatch(getSessionInfo()).catch(() => undefined);
      return dispatch(fetchHistory(accountId));
    },
  });
  return { records, query };
}
