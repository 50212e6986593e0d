/*
 * Pins down what counts as equal for records, lists and accounts. `diff` relies on `shallowEqual`
 * for each pair of accounts, so a changed rule there also changes which account is reported.
 */
import { compare2Object, compareArray, diff, NOT_DIFF, shallowEqual } from './comparison';

/**
 * `isValid` returning false marks a deleted row. The same reference is accepted before that mark
 * is looked at, so the row equals itself but not its copy.
 */
const deleted = { id: 1, isValid: () => false };

test.each<[string, unknown, unknown, string[] | undefined, boolean]>([
  ['nested records', { a: { b: [1, { c: 2 }] } }, { a: { b: [1, { c: 2 }] } }, undefined, true],
  ['a nested difference', { a: { b: 1 } }, { a: { b: 2 } }, undefined, false],
  ['an ignored field', { a: 1, b: 2 }, { a: 9, b: 2 }, ['a'], true],
  ['an ignored name one level deeper', { x: { a: 1 } }, { x: { a: 9 } }, ['a'], false],
  ['a field that is absent on the other side', { a: undefined }, { b: undefined }, undefined, false],
  ['null and a record', null, {}, undefined, false],
  ['not-a-number', { a: NaN }, { a: NaN }, undefined, false],
  ['dates of one time', { at: new Date(5) }, { at: new Date(5) }, undefined, true],
  ['dates of two times', { at: new Date(5) }, { at: new Date(6) }, undefined, false],
  ['a deleted row and itself', deleted, deleted, undefined, true],
  ['a deleted row and its copy', deleted, { ...deleted }, undefined, false],
])('%s', (_name, a, b, ignored, expected) => {
  expect(shallowEqual(a, b, ignored)).toBe(expected);
  // Names are taken from the first argument only, so both orders are tried. With one undefined
  // field on each side, counts and values match, and only the check for an own field tells "a"
  // from "b".
  expect(shallowEqual(b, a, ignored)).toBe(expected);
});

test('an absent list equals only another absent one, and without `deep` only lengths count', () => {
  expect([compareArray(undefined, null), compareArray(undefined, []), compareArray([1], [2])]).toEqual([
    true,
    false,
    false,
  ]);
  expect(compareArray([1], [2], false)).toBe(true);
});

test.each([
  [{ x: 1 }, { x: 1, y: 2 }, true],
  [{ x: 1, y: 2 }, { x: 1 }, false],
  [{ x: { y: 1 } }, { x: { y: 2 } }, false],
  [{ x: null }, { x: 5 }, true],
])('%j is within %j: %s', (a, b, expected) => {
  // `typeof null` is "object", so a null field goes into the nested comparison, where an absent
  // side counts as equal. That is why null matches 5.
  expect(compare2Object(a, b)).toBe(expected);
});

test('the first account that changed is found by its id', () => {
  const accounts = [
    { accountId: 'a', points: 1 },
    { accountId: 'b', points: 2 },
  ];
  expect(
    diff(accounts, [
      { accountId: 'b', points: 3 },
      { accountId: 'a', points: 1 },
    ]),
  ).toBe(1);
  // Only the first list is walked, so an account added to the second one is not reported.
  expect(diff(accounts, [...accounts, { accountId: 'c', points: 0 }])).toBe(NOT_DIFF);
});
