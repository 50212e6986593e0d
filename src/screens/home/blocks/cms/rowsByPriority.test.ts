/*
 * Fixes the order of rows: whole priorities from 0 upwards come first in ascending order, and the
 * others follow in the order given. Equal priorities share a row in these cases, and an empty list
 * gives no rows.
 */
import { rowsByPriority } from './rowsByPriority';

test.each([
  [
    [2, 1, 2, undefined, 10, null],
    [[1], [2, 2], [10], [undefined], [null]],
  ],
  [
    [1.5, -1, 0, 1.5, 3],
    [[0], [3], [1.5, 1.5], [-1]],
  ],
  [[], []],
])('priorities %j stand in the rows %j', (priorities, rows) => {
  const items = priorities.map((priority) => ({ priority }));
  expect(rowsByPriority(items).map((row) => row.map(({ priority }) => priority))).toEqual(rows);
});
