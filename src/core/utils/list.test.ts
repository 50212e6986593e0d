/*
 * Checks that grouping keeps first-seen order and that swapping changes the given list itself.
 */
import { groupBy, swap } from './list';

test('groups are in the order in which their keys first appear', () => {
  const [a1, b, a2] = [
    { k: 'a', n: 1 },
    { k: 'b', n: 2 },
    { k: 'a', n: 3 },
  ] as const;
  expect(groupBy([a1, b, a2], 'k')).toEqual([
    { key: 'a', items: [a1, a2] },
    { key: 'b', items: [b] },
  ]);
});

test('swapping works in place, and ignores positions beyond the end', () => {
  const list = [1, 2, 3];
  // Position 3 is one past the end, so nothing moves.
  swap(list, 0, 3);
  swap(list, 0, 2);
  expect(list).toEqual([3, 2, 1]);
});
