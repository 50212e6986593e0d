/*
 * Drives the request guard on fake time: a first request is answered, or left waiting, and then
 * repeated, and its id, sequence or error shows how the guard judged it. The first tests use the
 * guard in memory. The last two use the stored one, which share one storage and must wait for
 * loaded before they send.
 */
import { keyValueStore } from '#/platform/keyValueStore';

import {
  forgetAnsweredRequests,
  MemoryRequestService,
  type RequestOutcome,
  StorageRequestService,
} from './requestGuard';

/**
 * The PIN is in the URL so that a later test can look for it in the storage.
 */
const url = '/api/coupons/redeem?pin=123456';
const options = { method: 'POST', body: '{"couponId":"c"}' };

// These three stay real, so that promises and the storage can finish while the clock is faked.
beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] }));
afterEach(() => jest.useRealTimers());

// The waiting limit is the timeout of 15000 ms plus 1000 ms of grace, so 15999 is still pending
// and 16000 is a retry. Answered requests are blocked for 4000 ms. After that, 500 gives a new id
// but 502 keeps the old one.
test.each<[string, RequestOutcome | undefined, number, 'new id' | 'same id' | string]>([
  ['waiting', undefined, 15999, 'PENDING_REQUEST'],
  ['never answered', undefined, 16000, 'same id'],
  ['outcome unknown', {}, 0, 'same id'],
  ['answered', { httpStatus: 200 }, 3999, 'AGING_REQUEST'],
  ['answered', { httpStatus: 200 }, 4000, 'new id'],
  ['refused with 500', { httpStatus: 500 }, 4000, 'new id'],
  ['refused with 502', { httpStatus: 502 }, 3999, 'AGING_REQUEST'],
  ['refused with 502', { httpStatus: 502 }, 4000, 'same id'],
])('a request %s (%j) and repeated after %i ms: %s', (_state, outcome, wait, expected) => {
  const guard = new MemoryRequestService(15000);
  const first = guard.addRequest(url, options);
  if (outcome) guard.putResponse(first.id, outcome);
  // Moves the clock without firing timers, so the eviction planned by putResponse cannot remove
  // the entry first.
  jest.setSystemTime(Date.now() + wait);
  // The copied options show that requests are matched by content, not by object.
  const repeat = () => guard.addRequest(url, { ...options });
  if (expected.endsWith('_REQUEST')) {
    expect(repeat).toThrow(expected);
    return;
  }
  const { id, sequence } = repeat();
  expect({ same: id === first.id, sequence }).toEqual(
    expected === 'same id' ? { same: true, sequence: 2 } : { same: false, sequence: 1 },
  );
});

test.each<[string, RequestOutcome, string]>([
  ['refused', { httpStatus: 200, apiStatus: 13, isUndone: true }, 'unreachable'],
  ['booked', { httpStatus: 200, apiStatus: 0 }, 'cutOff'],
])('the error of an immediate repeat tells whether the first request was booked: %s, %j', (_state, outcome, kind) => {
  const guard = new MemoryRequestService(15000);
  const { id } = guard.addRequest(url, options);
  // Before an answer, the first request may have been booked, so the kind is cutOff in both cases.
  expect(() => guard.addRequest(url, options)).toThrow(expect.objectContaining({ kind: 'cutOff' }));
  guard.putResponse(id, outcome);
  expect(() => guard.addRequest(url, options)).toThrow(expect.objectContaining({ kind }));
});

test('a request that was never answered is remembered while others are answered', () => {
  const guard = new MemoryRequestService(15000);
  const { id } = guard.addRequest(url, options);
  jest.advanceTimersByTime(16_000);
  guard.putResponse(guard.addRequest('/api/other', options).id, { httpStatus: 200 });
  // Fires the eviction that the other answer planned. The first entry is 20 seconds old but has no
  // status, so it stays.
  jest.advanceTimersByTime(4000);
  expect(guard.addRequest(url, options).id).toBe(id);
});

test('after the clock is set back, a repeat is refused no longer than usual', () => {
  const guard = new MemoryRequestService(15000);
  const { id } = guard.addRequest(url, options);
  guard.putResponse(id, { httpStatus: 200 });
  jest.setSystemTime(Date.now() - 3600_000);
  // This call also pulls the answer time back to the new clock, so 4000 ms later the repeat is
  // accepted instead of an hour later.
  expect(() => guard.addRequest(url, options)).toThrow('AGING_REQUEST');
  jest.setSystemTime(Date.now() + 4000);
  expect(guard.addRequest(url, options).id).not.toBe(id);
});

test('after a restart, a masked entry matches its own request and no other', async () => {
  const before = new StorageRequestService(15000);
  await before.loaded;
  const lost = before.addRequest(url, options);
  // The app ends a moment after sending.
  await jest.advanceTimersByTimeAsync(10);
  // Gives the write that has just started a real turn of the event loop to finish.
  await new Promise((resolve) => setImmediate(resolve));
  expect(await keyValueStore.getItem('RequestService')).not.toContain('123456');

  const after = new StorageRequestService(15000);
  await after.loaded;
  expect(after.addRequest('/api/coupons/redeem?pin=654321', options).id).not.toBe(lost.id);
  expect(after.addRequest(url, { ...options, body: '{}' }).id).not.toBe(lost.id);
  // Loading marks the unanswered entry as of unknown outcome, so the repeat keeps the id at once
  // instead of being refused as pending.
  expect(after.addRequest(url, options)).toMatchObject({ id: lost.id, sequence: 2 });
});

test('an answered request leaves the storage when it may be repeated, or at a sign-out', async () => {
  // Clears what the test before left behind; this must happen before the new guard loads.
  await keyValueStore.removeItem('RequestService');
  const guard = new StorageRequestService(15000);
  await guard.loaded;
  const send = (path: string, outcome?: RequestOutcome) => {
    const { id } = guard.addRequest(path, options);
    if (outcome) guard.putResponse(id, outcome);
  };
  const stored = async () => {
    // Waits out the save delay of 500 ms, so the planned write is done before the storage is read.
    await jest.advanceTimersByTimeAsync(500);
    const entries: { url: string }[] = JSON.parse((await keyValueStore.getItem('RequestService')) ?? '');
    return entries.map((entry) => entry.url);
  };
  send('/answered', { httpStatus: 200 });
  expect(await stored()).toEqual(['/answered']);
  // With the 500 ms above, this reaches the 4000 ms at which the answered entry is evicted.
  await jest.advanceTimersByTimeAsync(3500);
  expect(await stored()).toEqual([]);

  send('/answered', { httpStatus: 200 });
  send('/refused', { httpStatus: 500 });
  send('/failed', { httpStatus: 502 });
  send('/cut-off', {});
  send('/waiting');
  // Drops answers up to status 500 without waiting for their age. The 502, the unknown outcome and
  // the waiting request may have been booked, so they stay.
  forgetAnsweredRequests();
  expect(await stored()).toEqual(['/failed', '/cut-off', '/waiting']);
});
