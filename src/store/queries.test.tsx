import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import type { ContextType, ReactNode } from 'react';

import { FRESH_FOR } from '#/core/freshness';

import { useAppQuery } from './queries';

test.each([
  { name: 'a fresh answer', after: FRESH_FOR, asked: 1 },
  { name: 'an old answer', after: FRESH_FOR + 1, asked: 2 },
  { name: 'an old answer behind other pages', after: FRESH_FOR + 1, isBehind: true, asked: 1 },
  { name: 'a failure', after: 5000, fails: true, asked: 2 },
])('when the app wakes up: $name', async ({ name, after, isBehind = false, fails = false, asked }) => {
  jest.useFakeTimers();
  const ask = jest.fn().mockResolvedValue('rows');
  if (fails) ask.mockRejectedValueOnce(new Error('lost'));
  let isInFront = true;
  const page = { isFocused: () => isInFront } as ContextType<typeof NavigationContext>;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <NavigationContext value={page}>{children}</NavigationContext>
  );
  renderHook(() => useAppQuery({ queryKey: [name], queryFn: ask }), { wrapper });
  await act(() => jest.advanceTimersByTimeAsync(0));
  isInFront = !isBehind;
  window.__phone.background();
  await act(() => jest.advanceTimersByTimeAsync(after));
  window.__phone.foreground();
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(ask).toHaveBeenCalledTimes(asked);
  jest.useRealTimers();
});
