/*
 * Checks that the copy functions detach nested values from their source and drop only what they
 * should.
 */
import { cloneDeepRealmObject, deepCopyObject, removeUndefinedProps } from './copy';

test('cleaning keeps lists as lists and dates as dates', () => {
  const at = new Date(5);
  // `toStrictEqual` also fails on keys that hold undefined, which `toEqual` would overlook. The 0
  // has to stay, as only null and undefined are removed.
  expect(
    removeUndefinedProps({ a: null, b: { c: undefined, d: 0 }, stores: [{ id: 's', url: null }], at }),
  ).toStrictEqual({
    b: { d: 0 },
    stores: [{ id: 's' }],
    at,
  });
});

test('a deep copy shares nothing', () => {
  const original = { list: [{ at: new Date(5) }] };
  const copy = deepCopyObject(original);
  copy.list[0]?.at.setTime(6);
  expect(original).toEqual({ list: [{ at: new Date(5) }] });
});

test('a row is copied with its linked rows, but without their methods', () => {
  const linked = { name: 'coupon', isValid: () => true };
  const copy = cloneDeepRealmObject({ id: '1', linked, isValid: () => true });
  linked.name = 'changed';
  expect(copy).toStrictEqual({ id: '1', linked: { name: 'coupon' } });
});
