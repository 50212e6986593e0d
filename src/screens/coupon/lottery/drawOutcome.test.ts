/*
 * Checks `drawOutcome` with `win` as boolean, text or missing, on platforms with and without lost
 * draws.
 */
import { drawOutcome } from './drawOutcome';

test.each([
  [true, true, 'won'],
  ['true', true, 'won'],
  ['false', true, 'lost'],
  ['false', false, 'won'],
  [false, true, 'none'],
  ['', false, 'none'],
  [undefined, true, 'none'],
] as const)('%j with lost draws %j is %s', (win, canBeLost, outcome) => {
  expect(drawOutcome({ win }, canBeLost)).toBe(outcome);
});
