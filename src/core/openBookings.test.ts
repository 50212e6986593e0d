/*
 * Checks that a booking list that cannot be read blocks booking, and that an earlier try still
 * reaches the next request.
 */
import { keyValueStore } from '#/platform/keyValueStore';

import { openBookings } from './openBookings';

jest.mock('./utils/waiting', () => ({ sleep: () => Promise.resolve() }));

test.each([
  ['for a moment delays a booking', 3, 'done', 1],
  ['for longer prevents it', 4, 'refused', 0],
])('a phone that cannot read %s; an earlier try is not forgotten', async (name, failures, kind, asked) => {
  const open = { key: 'coffee', requestId: 'first', sentAt: 1 };
  await openBookings(name).put(open);
  // A second instance holds no list in memory yet, so it has to read storage as after a restart.
  const restarted = openBookings(name);
  const read = jest.spyOn(keyValueStore, 'getItem');
  for (let i = 0; i < failures; i++) read.mockRejectedValueOnce(new Error('locked'));

  const ask = jest.fn(async (known: unknown) => ({ kind: 'done' as const, result: known }));
  expect(await restarted.book('coffee', ask)).toMatchObject({ kind });
  expect(ask).toHaveBeenCalledTimes(asked);
  // A failed read is not kept, so this call reads again and finds the first try.
  expect(await restarted.book('coffee', ask)).toEqual({ kind: 'done', result: open });
});
