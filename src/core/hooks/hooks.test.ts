import { act, renderHook } from '@testing-library/react';

import type { CoreState } from '#/core/handles/state';

import { getValidation } from './useCurrenciesRulesValidation';
import { usePrevious } from './usePrevious';
import { useThrottle } from './useThrottle';

test('a throttled value changes at most once per interval, to the last value', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(useThrottle<string>, { initialProps: 'A' });
  const seen: string[] = [];
  const wait = (milliseconds: number) => {
    act(() => jest.advanceTimersByTime(milliseconds));
    seen.push(result.current);
  };
  rerender('B');
  wait(50);
  rerender('C');
  wait(49);
  wait(1);
  wait(50);
  rerender('D');
  wait(99);
  wait(1);
  expect(seen).toEqual(['A', 'A', 'C', 'C', 'C', 'D']);
  jest.useRealTimers();
});

test('the previous value is the one of the render before', () => {
  const { result, rerender } = renderHook(usePrevious<string>, { initialProps: 'A' });
  const seen = [result.current];
  for (const value of ['B', 'B']) {
    rerender(value);
    seen.push(result.current);
  }
  expect(seen).toEqual([undefined, 'A', 'B']);
});

test('limits of a tip follow the currency of the first account', () => {
  const accounts = [
    { retailer: { currencyRules: [{ currency: { id: 'tip' } }] } },
  ] as unknown as CoreState['user']['accounts'];
  const limits = { minimumPerTime: 10, maximumPerTime: 500, unit: 10 };
  const none = { minimumPerTime: 0, maximumPerTime: 0, unit: 0 };
  expect(getValidation([{ currencyId: 'other' }, { currencyId: 'tip', validation: limits }], accounts)).toBe(limits);
  expect(getValidation([{ currencyId: 'other', validation: limits }], accounts)).toBeUndefined();
  expect([getValidation([], accounts), getValidation([{ currencyId: 'tip' }], [])]).toEqual([none, none]);
});
