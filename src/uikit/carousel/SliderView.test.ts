/*
 * Checks how sizeOfSlider finds a height: a given height wins over the ratio, and 'small' takes
 * 0.2 of the width, here 60 of 300.
 */
import { sizeOfSlider } from './SliderView';

test.each([
  [{ aspectRatio: 0.75 }, 225],
  [{ aspectRatio: 0.75, mode: 'small' }, 60],
  [{ aspectRatio: { default: 0.5 } }, 150],
  [{ aspectRatio: 0.75, height: 100 }, 100],
] as const)('a slider of %j is %i high', (props, height) => {
  expect(sizeOfSlider({ width: 300, ...props })).toEqual({ width: 300, height });
});

test('a slider without a height throws', () => {
  expect(() => sizeOfSlider({ width: 300 })).toThrow('Invalid height=undefined.');
});
