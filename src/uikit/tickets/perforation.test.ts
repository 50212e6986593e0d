/*
 * Compares the positions from holePlaces with known figures, then checks that the path from
 * pictureArea has its holes at those same positions.
 */
import { holePlaces, pictureArea } from './perforation';

const round = (places: number[]) => places.map((place) => Math.round(place * 100) / 100);

// In the first row a step of 8 in a room of 126 gives 15 holes and leaves 6, so they run from 8 +
// 3 + 4 = 15 to 127.
it.each([
  ['a usual ticket', 142, [8, 2, 4], 15, 15, 127],
  ['many small holes', 359, [4, 1, 2], 87, 7.5, 351.5],
  ['holes that fill the line', 32, [8, 2, 4], 2, 12, 20],
  ['room for the notches only', 15, [8, 2, 4], 0, undefined, undefined],
  ['no holes at all', 100, [8, 0, 0], 0, undefined, undefined],
])('puts the holes in the middle between the notches: %s', (_, length, [notch, hole, dash], count, first, last) => {
  const places = round(holePlaces(length, { cutCircleBorderRadius: notch!, markCircleRadius: hole!, dash: dash! }));
  expect([places.length, places[0], places.at(-1)]).toEqual([count, first, last]);
});

// The line lies at 140 + 2 = 142. Each circle starts at its left edge, hence the 1 added to the
// holes.
it('cuts the holes of the ticket into a picture, as far as it reaches', () => {
  const perforation = { cutCircleBorderRadius: 4, markCircleRadius: 1, dash: 2 };
  const starts = [...pictureArea(105, 140, 359, perforation).matchAll(/M([\d.-]+) 142/g)].map(([, x]) => Number(x));
  const [notch, ...holes] = starts;
  expect(notch).toBe(-4);
  expect(round(holes.map((x) => x + 1))).toEqual(round(holePlaces(359, perforation).filter((place) => place < 106)));
});
