/*
 * Checks distances between places, their comparison with a tolerance, the parsing of store
 * positions and the conversion of hex colours to CSS text.
 */
import { hexToRgbA, hexToRGB } from './color';
import { getDistance, locationEqualTo, locationOf, validateStoreLocation } from './place';

test.each([
  ['K', 111.19],
  ['N', 60],
  [undefined, 69.09],
])('one degree of latitude in unit %s', (unit, expected) => {
  expect(getDistance(35, 139.7, 36, 139.7, unit)).toBeCloseTo(expected, 1);
});

test('a place has no distance to itself', () => {
  expect(getDistance(35.6812, 139.7671, 35.6812, 139.7671, 'K')).toBe(0);
});

// By default one difference may reach 0.005 while the other stays within 0.001, so 0.002 both ways
// fails. A tolerance of 0.01 replaces both limits.
test.each([
  [0.0009, 0.004, undefined, true],
  [0.004, 0.0009, undefined, true],
  [0.002, 0.002, undefined, false],
  [0.008, 0.008, 0.01, true],
  [0.004, 0.02, 0.01, false],
])('%f north and %f east within %s: %s', (latitude, longitude, tolerance, expected) => {
  const tokyo = { latitude: 35, longitude: 139 };
  expect(locationEqualTo(tokyo, { latitude: 35 + latitude, longitude: 139 + longitude }, tolerance)).toBe(expected);
});

test('a store without a position has no location', () => {
  expect(locationOf({ mapX: '35.68', mapY: '139.76' })).toEqual({ latitude: 35.68, longitude: 139.76 });
  // The empty text parses to NaN, which rules out the pair.
  expect(locationOf({ mapX: 0, mapY: '' })).toBeUndefined();
});

test.each<[mapX: string | number | undefined, mapY: string | number | undefined, isLocated: boolean]>([
  ['35.68', '139.76', true],
  [0, 139, true],
  ['0', '0', false],
  ['35.68', undefined, false],
  [undefined, 139, false],
  ['north', '139', false],
])('a store at %s, %s is located: %s', (mapX, mapY, isLocated) => {
  expect(validateStoreLocation({ mapX, mapY })).toBe(isLocated);
});

// The colour's own alpha is multiplied by the given one: 80 is 128/255, about 0.5, and half of it
// is 0.25.
test.each([
  ['#FFFFFF', 0.5, 'rgba(255,255,255,0.5)'],
  ['#ffffffFF', 0.5, 'rgba(255,255,255,0.5)'],
  ['#0A0b0C80', 0.5, 'rgba(10,11,12,0.25)'],
  ['#FFF', 0.5, null],
])('colour %s dimmed', (color, alpha, expected) => {
  expect(hexToRgbA(color, alpha)).toBe(expected);
});

test('without an alpha a colour is opaque', () => {
  expect([hexToRGB('#000000', 0.22), hexToRGB('#00000080', 0)]).toEqual(['rgba(0, 0, 0, 0.22)', 'rgb(0, 0, 0)']);
});
