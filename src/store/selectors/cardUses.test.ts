/*
 * Checks the countdown of a card in use and the copy that records a use. Times are written with
 * the offset +09:00, so the results do not depend on the machine's time zone.
 */
import { noteServerTime, serverNow } from '#/core/serverClock';

import { secondsOfUseLeft, withUse } from './cardUses';

const at = (time: string) => Date.parse(`2026-05-07T${time}+09:00`);

// Fractions are cut before subtracting: 0.900 counts as second 0 and 1.100 as second 1, which
// leaves 299 of 300. A start half an hour ahead gives 2100, capped at 300.
it.each([
  ['compares whole seconds', '10:00:00.900', '10:00:01.100', 299],
  ['ends with the last second', '10:00:00.000', '10:05:00.000', 0],
  ['is never longer than a whole use', '10:30:00.000', '10:00:00.000', 300],
])('what is left of a use %s', (_name, begin, now, left) => {
  expect(secondsOfUseLeft(at(begin), 300, at(now))).toBe(left);
});

it('counts nothing for a card that was never used', () => {
  expect(secondsOfUseLeft(0, 300, 1000)).toBe(0);
});

it('uses the platform’s clock, even if the phone’s clock is set back', () => {
  jest.useFakeTimers({ now: at('12:00:00') });
  // 01:00 GMT is 10:00 at +09:00. After 240 seconds, 60 of 300 are left, while the phone's 11:00
  // would give 0.
  noteServerTime('Thu, 07 May 2026 01:00:00 GMT');
  jest.advanceTimersByTime(240_000);
  jest.setSystemTime(at('11:00:00'));
  expect(secondsOfUseLeft(at('10:00:00'), 300, serverNow())).toBe(60);
  jest.useRealTimers();
});

it('adds a use to a copy, and never counts below zero', () => {
  const counted = (id: string, left?: number) => ({
    relation: { product: { id } },
    posModeInfo: { remainingUsesOnDuration: left },
  });
  const card = {
    id: 'card',
    countDownList: [{ productId: 'tea', beginCountDownTime: 1 }],
    relatedProductsPosModeInfo: [counted('tea', 2), counted('cake', 0)],
  };
  const before = structuredClone(card);
  expect(withUse(card, 'tea', 5)).toMatchObject({
    countDownList: [{ productId: 'tea', beginCountDownTime: 5 }],
    relatedProductsPosModeInfo: [counted('tea', 1), counted('cake', 0)],
  });
  // Without remaining uses, cake only gains a countdown entry next to that of tea.
  const cake = withUse(card, 'cake', 5);
  expect(cake.countDownList).toHaveLength(2);
  expect(cake.relatedProductsPosModeInfo).toEqual(card.relatedProductsPosModeInfo);
  expect(card).toEqual(before);
});
