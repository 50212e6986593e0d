/*
 * Checks which row of stamps is picked, writing each slot as its position with + for marked or -
 * for open. The cases include a full first row, 5 of 7, and overshooting.
 */
import { fanSlots } from './fanSlots';

test.each<[current: number, maximum: number, row: string]>([
  [0, 0, ''],
  [0, 3, '0- 1- 2-'],
  [3, 3, '0+ 1+ 2+'],
  [7, 10, '5+ 6+ 7- 8- 9-'],
  [5, 7, '5- 6-'],
  [10, 10, '5+ 6+ 7+ 8+ 9+'],
  [12, 10, '5+ 6+ 7+ 8+ 9+'],
])('%i of %i stamps: %s', (current, maximum, row) => {
  const slots = fanSlots(current, maximum).map(({ position, isMarked }) => `${position}${isMarked ? '+' : '-'}`);
  expect(slots.join(' ')).toBe(row);
});
