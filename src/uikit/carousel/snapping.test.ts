import { pageAfterRelease } from './snapping';

const width = 390;

it.each([
  ['a fifth of a page forward turns it', 1, -0.2, 2],
  ['less does not', 1, -0.19, 1],
  ['a fifth of a page back does not', 1, 0.2, 1],
  ['more does', 1, 0.21, 0],
  ['a page and a half forward is two', 0, -1.5, 2],
  ['a page and a half back is two', 3, 1.5, 1],
  ['the last page stays', 3, 0, 3],
])('%s', (_, page, pages, expected) => {
  const from = -page * width;
  expect(pageAfterRelease({ from, to: from + pages * width, width, last: 3 })).toBe(expected);
});
