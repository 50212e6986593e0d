/*
 * Takes one account through a series of visits to the coin page and checks the answer to each. The
 * steps share one platform and one account, so each builds on what the earlier ones left behind
 * and their order matters.
 */
import { bookingPlatform, readNews } from '#tests/unit/bookings';
import { readingTime } from '#tests/unit/platform';

import { coinCharges } from './charges';

const platform = bookingPlatform();
const what = { accountId: 'account-hanako', name: 'coins' };
const visit = async (isSure = false) => (await coinCharges.visit(what, isSure)).kind;
/**
 * Only 'paid' notes a payment before leaving, and only 'told' leaves with the flag set.
 */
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

  // The total now exceeds the one noted before the payment, which is how `coinCharges` recognises
  // that it went through.
  await charge(40_000);
  await readingTime();
  expect(await visit()).toBe('booked');
  expect(await readNews()).toEqual(['booked: coins']);
  expect(await visit()).toBe('free');
  await leave('told');
  expect(await visit()).toBe('free');
});
