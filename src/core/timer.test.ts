/*
 * Runs `Timer` on Jest's fake clock to check that names are kept per owner, that a callback can
 * restart its own name, and that clearing intervals leaves timeouts of the same name alone.
 */
import { Timer } from './timer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an owner has one timer per name, and its callback may start the next', () => {
  const owner = {};
  const calls: string[] = [];
  Timer.setTimeout(owner, 'poll', () => calls.push('replaced'), 100);
  Timer.setTimeout({}, 'poll', () => calls.push('other owner'), 100);
  Timer.setTimeout(
    owner,
    'poll',
    () => {
      calls.push('first');
      Timer.setTimeout(owner, 'poll', () => calls.push('second'), 100);
    },
    100,
  );
  jest.advanceTimersByTime(100);
  // At 100 ms the callback stored a new handle under "poll". The cleanup that follows it compares
  // handles, finds another one and leaves it, so the second timeout is still known.
  expect(Timer.timeoutExists(owner, 'poll')).toBe(true);
  jest.advanceTimersByTime(100);
  expect(Timer.timeoutExists(owner, 'poll')).toBe(false);
  expect(calls).toEqual(['other owner', 'first', 'second']);
});

test('clearing intervals without a name ends all intervals of the owner, but no timeout', () => {
  const owner = {};
  const tick = jest.fn();
  const once = jest.fn();
  Timer.setInterval(owner, 'a', tick, 10);
  Timer.setInterval(owner, 'b', tick, 10);
  Timer.setTimeout(owner, 'a', once, 10);
  Timer.clearInterval(owner);
  jest.advanceTimersByTime(50);
  expect(tick).not.toHaveBeenCalled();
  expect(once).toHaveBeenCalledTimes(1);
  expect(Timer.intervalExists(owner, 'a')).toBe(false);
});
