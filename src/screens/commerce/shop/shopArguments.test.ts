/*
 * Checks that `defaultHeaders` never pairs a retailer with another retailer's account.
 */
import { defaultHeaders } from './shopArguments';

const accounts = ['a', 'b'].map((id) => ({ account: { id }, retailer: { id: `retailer of ${id}` } }));
const state = { user: { accounts, accessOnlineShopInfo: {} } } as unknown as Parameters<typeof defaultHeaders>[0];

// In the last row no card matches `another` and the guest has no account either, so the account id
// ends up empty.
test.each([
  ['of the first card', undefined, 'retailer of a', 'a'],
  ["of the store's retailer", 'retailer of b', 'retailer of b', 'b'],
  ['at a retailer without a card', 'another', 'another', ''],
])('a shop page %s gets an account and a retailer that belong together', (_case, given, retailerId, accountId) => {
  expect(defaultHeaders(state, { retailerId: given })).toEqual({
    'X-ARG-retailerId': retailerId,
    'X-ARG-accountId': accountId,
  });
});
