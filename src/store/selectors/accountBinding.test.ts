/*
 * Checks which account is on screen after the member's data change, and that whatever did not
 * change keeps its object identity. `follow` passes the earlier binding on, so the balances of one
 * call are what the next call is compared with.
 */
import type { AccountEntry } from '#/core/api/types/session';

import { type AccountBinding, bindAccounts, hasRisen, noAccounts } from './accountBinding';
import type { PointMember } from './pointAccount';

function member(...balances: [id: string, balance: number][]): PointMember {
  const accounts = balances.map(([id, redeemableBalance]) => ({
    account: { id, rewardsBalance: [{ currency: { id: 'p' }, redeemableBalance }] },
    retailer: { id: `r-${id}` },
  }));
  return { accounts: accounts as unknown as AccountEntry[], stampList: [], isDataRegistered: true };
}
const follow = (before: AccountBinding, ...balances: [string, number][]) =>
  bindAccounts(before, member(...balances), []);

test('the member sees the account that has changed; without a change, the same object is returned', () => {
  const first = follow(noAccounts, ['a', 100], ['b', 100]);
  expect(first.currentAccountId).toBe('a');
  expect(follow(first, ['a', 100], ['b', 100])).toBe(first);

  // Only b differs from its known balance, 150 against 100, so it becomes current, while a keeps
  // its old record.
  const risen = follow(first, ['a', 100], ['b', 150]);
  expect(risen.currentAccountId).toBe('b');
  expect(risen.data[0]).toBe(first.data[0]);
  expect([hasRisen(first, risen), hasRisen(risen, first)]).toEqual([true, false]);
});

test('an ended account is replaced by the first one, and after the sign-out there is none', () => {
  // `bindAccounts` would choose a here, because without known records nothing counts as changed.
  // So b is set by hand.
  const two = { ...follow(noAccounts, ['a', 1], ['b', 2]), currentAccountId: 'b' };
  const one = follow(two, ['a', 1]);
  expect([one.currentAccountId, one.data.length]).toEqual(['a', 1]);
  expect(bindAccounts(one, { ...member(), accounts: undefined }, [])).toEqual(noAccounts);
});
