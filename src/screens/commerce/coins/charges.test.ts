import type { Return } from '#/core/bookings/bookings';
import { store } from '#/store/store';
import { freshPlatform, moments as mockMoments, readingTime } from '#tests/unit/platform';

import { coinCharges } from './charges';

// Pauses end at once, but the clock moves on by their length.
jest.mock('#/core/utils/waiting', () => ({
  ...jest.requireActual<object>('#/core/utils/waiting'),
  sleep: (milliseconds: number) => Promise.resolve(mockMoments(milliseconds)),
}));

const platform = freshPlatform('hanako');
const what = { accountId: 'account-hanako' };
const visit = async (isSure = false) => (await coinCharges.visit(store, what, isSure)).kind;
async function leave(how: Return) {
  await coinCharges.leave(what, how);
  await readingTime();
}
const charge = (chargedAmount: number) =>
  platform.control('data', { members: { 'person-hanako': { accounts: { [what.accountId]: { chargedAmount } } } } });

test('a member who may have paid is asked before the page opens again, and told once if they have', async () => {
  await visit();
  await leave('unseen');
  expect(await visit()).toBe('free');
  await leave('untold');
  expect(await visit()).toBe('unsure');

  // The member decides to pay again, but leaves before the page has loaded. The first payment is still open.
  expect(await visit(true)).toBe('free');
  await leave('unseen');
  expect(await visit()).toBe('unsure');

  await charge(40_000);
  await readingTime();
  expect(await visit()).toBe('booked');
  await readingTime();
  expect(await visit()).toBe('free');
  await leave('told');
  expect(await visit()).toBe('free');
});
