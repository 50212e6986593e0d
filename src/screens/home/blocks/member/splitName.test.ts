/*
 * Pins the limit, where five letters stay whole and six become four and the mark, and that a
 * character made of two UTF-16 units counts as one letter.
 */
import { splitName } from './splitName';

test.each([
  ['', []],
  ['勅使河原龍', ['勅', '使', '河', '原', '龍']],
  ['勅使河原龍一', ['勅', '使', '河', '原', '...']],
  ['𠮷田𠮷', ['𠮷', '田', '𠮷']],
])('the name "%s" from top to bottom', (name, letters) => {
  expect(splitName(name)).toEqual(letters);
});
