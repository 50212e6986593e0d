/*
 * Checks which changes of the member's balances start the firework. Each row gives the state
 * before and after, and a small store swaps one for the other when "news" is dispatched. Fake
 * timers step over the component's settling time.
 */
import { act } from '@testing-library/react';
import { legacy_createStore } from 'redux';

import type { RewardBalance } from '#/core/api/types/session';
import { renderPage } from '#tests/unit/renderPage';

import { FireworkView } from './FireworkView';

// The animation becomes plain text, so the container's text tells whether it plays.
jest.mock('#/platform/animation', () => ({ AnimationView: () => 'firework' }));

const points = (redeemableBalance: number, id = 'point'): RewardBalance => ({ currency: { id }, redeemableBalance });
const member = (id: string, ...rewardsBalance: RewardBalance[]) => ({
  user: { accounts: [{ account: { id, rewardsBalance } }] },
});
const visitor = { user: {} };

test.each<[string, object, object, boolean]>([
  ['a balance that rises', member('a', points(100)), member('a', points(150)), true],
  ['a balance that falls', member('a', points(150)), member('a', points(120)), false],
  ['a second currency', member('a', points(1)), member('a', points(1), points(1, 'visit')), true],
  ['a currency less', member('a', points(1), points(1, 'visit')), member('a', points(5)), false],
  ['a sign-in', visitor, member('a', points(100)), false],
])('%s', (_case, before, after, plays) => {
  jest.useFakeTimers();
  const store = legacy_createStore((state: object = before, action: { type: string }) =>
    action.type === 'news' ? after : state,
  );
  const { container } = renderPage(<FireworkView source={{}} />, store);
  // 1000 ms is longer than the 300 ms of settling, so the first balances have become the base for
  // comparison, without a celebration.
  act(() => jest.advanceTimersByTime(1000));
  expect(container.textContent).toBe('');
  act(() => void store.dispatch({ type: 'news' }));
  act(() => jest.advanceTimersByTime(1000));
  expect(container.textContent).toBe(plays ? 'firework' : '');
  jest.useRealTimers();
});
