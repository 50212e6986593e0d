/*
 * Checks where a released row stops, with drags given in parts of a page.
 */
import { pageAfterRelease } from './snapping';

const width = 390;

it.each([
  ['a fifth of a page forward turns it', 1, -0.2, 2],
  ['less than a fifth forward does not', 1, -0.19, 1],
  ['a fifth of a page back does not turn it', 1, 0.2, 1],
  ['more than a fifth back does', 1, 0.21, 0],
  ['one and a half pages forward turn two', 0, -1.5, 2],
  ['one and a half pages back turn two', 3, 1.5, 1],
  ['a drag that ends where it began turns none', 3, 0, 3],
])('%s', (_, page, pages, expected) => {
  // Page 1 lies at -390. Dragged by -0.2 pages it ends at -468, which is position 1.2, and adding
  // 0.8 gives page 2.
  const from = -page * width;
  expect(pageAfterRelease({ from, to: from + pages * width, width, last: 3 })).toBe(expected);
});
