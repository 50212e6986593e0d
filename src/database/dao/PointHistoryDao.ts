import type { PointHistoryEntry } from '#/core/api/types/point';
import { deepCopyObject } from '#/core/utils/copy';

import { LocalDatabase } from '../LocalDatabase';
import type { PointHistoryRow } from '../records/pointHistory';

const newestFirst = { by: 'date', descending: true } as const;

export const PointHistoryDao = {
  /** Newest first. Each call makes a new query, so keep it with `useMemo`. */
  watchHistory: (accountId: string) =>
    LocalDatabase.rows('PointHistory', (row) => row.accountId === accountId, newestFirst),

  /** Copies, newest first. */
  getHistoryByAccountId: (accountId: string): PointHistoryRow[] =>
    PointHistoryDao.watchHistory(accountId).map(deepCopyObject<PointHistoryRow>),

  /** Writes nothing if the same entries are already stored. */
  savePointHistory: (accountId: string, entries: readonly PointHistoryEntry[]): void =>
    LocalDatabase.replace(
      'PointHistory',
      (row) => row.accountId === accountId,
      entries.map((entry) => ({ ...entry, accountId })),
    ),
};
