import { useStore } from 'react-redux';

import { fetchHistory } from '#/action/session/history';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { Database } from '#/database/Database';
import { useMemberQuery } from '#/store/queries';
import type { AppStore } from '#/store/store';
import type { HistoryRecord } from '#/uikit/points/pointHistoryRecord';

const nothing: readonly HistoryRecord[] = [];

/** The rows of one account: at once those that the phone has, then the platform's. */
export function usePointHistory(accountId: string, needsTotals: boolean) {
  const { dispatch, getState } = useStore() as AppStore;
  const query = useMemberQuery({
    queryKey: ['pointHistory', accountId],
    queryFn: async (): Promise<readonly HistoryRecord[]> => {
      if (needsTotals) dispatch(getSessionInfo()).catch(() => undefined);
      await dispatch(fetchHistory(accountId));
      // The state has what the edition shows of the answer.
      return getState().user.pointHistory ?? nothing;
    },
    initialData: () => {
      const stored = Database.getHistoryByAccountId(accountId);
      return stored.length > 0 ? stored : undefined;
    },
  });
  return { records: query.data ?? nothing, query };
}
