/*
 * Checks how typed numbers are cleaned, which forms count as complete and which texts the store
 * receives.
 */
import { R } from '#/resource/registry';

import { emptyForm, isComplete, thankYouEvent, typedNumber } from './thankYouMessage';

beforeAll(() => R.load({ I18n: { locale: 'ja' } }));

// Each row has the new text, the value before it and the value that must result.
test.each([
  ['1,200', '', '1200'],
  ['007', '00', '007'],
  ['１２', '', '12'],
  ['123456789', '', '123456789'],
  // Ignores pasted text that is too long for a number.
  ['03-0129-1000', '4', '4'],
  ['4人と子供2人です。と', '12', '12'],
])('typing "%s" over "%s" leaves "%s"', (text, before, after) => {
  expect(typedNumber(text, before)).toBe(after);
});

test('the store gets readable texts, and a half-filled form is not complete', () => {
  // Month and day are padded to 03 and 05, while the typed amount keeps its zeros as 007.
  const form = { date: '2024/3/5', people: '2', spent: '007', comments: 'ごちそうさまでした' };
  expect(thankYouEvent('store-001', form).eventDetails).toEqual({
    date: '2024年03月05日',
    numberOfPeople: '2人',
    spent: '007円',
    comments: 'ごちそうさまでした',
  });
  // In order: complete, without a date, without a comment, and empty.
  expect([form, { ...form, date: '' }, { ...form, comments: '' }, emptyForm].map(isComplete)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
