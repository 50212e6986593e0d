/*
 * Runs patiently on fake time with a request that is refused once and then succeeds.
 */
import { patiently } from './patiently';

test.each([
  ['is sent again after a while', true, 2],
  ['is not sent again once the member has left', false, 1],
])('a request that came too soon %s', async (_, isWanted, times) => {
  jest.useFakeTimers();
  const request = jest.fn().mockRejectedValueOnce({ message: 'AGING_REQUEST' }).mockResolvedValue('done');
  // The catch is attached before time advances, so the refusal never counts as an unhandled
  // rejection.
  const result = patiently(request, () => isWanted).catch(() => 'refused');
  await jest.advanceTimersByTimeAsync(4000);
  expect(await result).toBe(isWanted ? 'done' : 'refused');
  expect(request).toHaveBeenCalledTimes(times);
  jest.useRealTimers();
});
