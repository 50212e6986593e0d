/*
 * Checks the first fit of pictures in a place of 375 by 600, and the cover size of photos in
 * smaller frames. Every row gives the picture, its size when shown whole, the scale and the
 * offset.
 */
import { coverSize, pictureFit, type Size } from './pictureFit';

const size = (width: number, height: number): Size => ({ width, height });
const place = size(375, 600);

// The receipt is shown whole at 0.2, as 200 by 600. Filling 375 needs 1.875, which makes it 1125
// high, and half of the hidden 525 is 262.5.
test.each([
  ['a wide picture is shown whole', size(1500, 600), size(375, 150), 1, 0],
  ['a receipt fills the width from its top', size(1000, 3000), size(200, 600), 1.875, 262.5],
  ['a tall picture fills the width and shows its middle', size(1000, 1800), size(333.33, 600), 1.125, 0],
  ['a small tall picture is shown whole', size(375, 3000), size(75, 600), 1, 0],
])('%s', (_name, picture, shown, scale, y) => {
  const fit = pictureFit(picture, place);
  expect(fit.shown.width).toBeCloseTo(shown.width, 1);
  expect(fit.shown.height).toBeCloseTo(shown.height, 1);
  expect([fit.scale, fit.y]).toEqual([expect.closeTo(scale), expect.closeTo(y)]);
});

test('a photo covers its frame by its shorter side', () => {
  expect(coverSize(size(4000, 3000), size(300, 300))).toEqual(size(400, 300));
  expect(coverSize(size(300, 900), size(300, 200))).toEqual(size(300, 900));
});
