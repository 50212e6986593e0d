/*
 * Checks that the provider repeats a failed reminder on its timer and stops after a success.
 */
import { act } from '@testing-library/react';
import { legacy_createStore } from 'redux';

import { remindOfReachedRanks } from '#/action/reachedRanks';
import { renderPage } from '#tests/unit/renderPage';

import { PointAccountsProvider } from './PointAccounts';

jest.mock('#/action/reachedRanks', () => ({ remindOfReachedRanks: jest.fn() }));

test('a reminder of a reached rank is repeated until one has arrived', async () => {
  jest.useFakeTimers();
  const remind = jest.mocked(remindOfReachedRanks);
  remind.mockResolvedValueOnce(false).mockResolvedValueOnce(false).mockResolvedValue(true);
  const store = legacy_createStore(() => ({ user: {}, gallery: {}, config: {} }));
  renderPage(<PointAccountsProvider>{null}</PointAccountsProvider>, store);
  // Calls fall at 0, 10 and 20 seconds, and the later ticks do nothing. The async variant lets
  // each promise settle between ticks, which the provider needs to learn of a failure.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(remind).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});
