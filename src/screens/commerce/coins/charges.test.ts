import { freshPlatform, moments as mockMoments, readingTime } from '#tests/unit/platform';
import { readNews } from '#tests/unit/readNews';

import { coinCharges } from './charges';

// Pauses end at once, but the clock moves on by their length.
jest.mock('#/core/utils/waiting', () => ({
  ...jest.requireActual<object>('#/core/utils/waiting'),
  sleep: (milliseconds: number) => Promise.resolve(mockMoments(milliseconds)),
}));

const platform = freshPlatform('hanako');
const what = { accountId: 'account-hanako', name: 'coins' };
const visit = async (isSure = false) => (await coinCharges.visit(what, isSure)).kind;
async function leave(how: 'looked' | 'paid' | 'told') {
  if (how === 'paid') await coinCharges.pay(what);
  await coinCharges.leave(what, how === 'told');
  await readingTime();
}
const charge = (chargedAmount: number) =>
  platform.control('data', { members: { 'person-hanako': { accounts: { [what.accountId]: { chargedAmount } } } } });

test('only a member who may have paid is asked before the page opens again, and told once if they have', async () => {
  await visit();
  await leave('looked');
  expect(await visit()).toBe('free');
  await leave('paid');
  expect(await visit()).toBe('unsure');

  // The member decides to pay again, but only looks. The first payment is still open.
  expect(await visit(true)).toBe('free');
  await leave('looked');
  expect(await visit()).toBe('unsure');

  await charge(40_000);
  await readingTime();
  expect(await visit()).toBe('booked');
  expect(await readNews()).toEqual(['booked: coins']);
  expect(await visit()).toBe('free');
  await leave('told');
  expect(await visit()).toBe('free');
});
