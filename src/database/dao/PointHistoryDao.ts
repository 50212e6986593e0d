import type { PointHistoryEntry } from '#/core/api/types/point';
import { deepCopyObject } from '#/core/utils/copy';

import { LocalDatabase } from '../LocalDatabase';
import type { PointHistoryRow } from '../records/pointHistory';

export const PointHistoryDao = {
  /** Copies, newest first. */
  getHistoryByAccountId: (accountId: string): PointHistoryRow[] =>
    LocalDatabase.rows('PointHistory', (row) => row.accountId === accountId, {
      by: 'date',
      descending: true,
    }).map(deepCopyObject<PointHistoryRow>),

  /** Writes nothing when the entries are those that are stored. */
  savePointHistory: (accountId: string, entries: readonly PointHistoryEntry[]): void =>
    LocalDatabase.replace(
      'PointHistory',
      (row) => row.accountId === accountId,
      entries.map((entry) => ({ ...entry, accountId })),
    ),
};
