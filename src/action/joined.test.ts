/*
 * Checks that `joined` shares a running request until the member changes.
 */
import { memberChanged } from '#/store/signedInMember';

import { joined } from './joined';

test('calls at the same time share one answer, but never with the next member', () => {
  // It never settles, so only the change of member can bring a second request.
  const ask = jest.fn(() => new Promise<void>(() => undefined));
  const fetch = joined(() => ask);
  const call = () => fetch()(((thunk: () => unknown) => thunk()) as never, jest.fn());
  expect(call()).toBe(call());
  memberChanged();
  void call();
  expect(ask).toHaveBeenCalledTimes(2);
});
