/*
 * Runs the booking of card purchases against a test platform, to show that a card the member
 * already has is refused.
 */
import { freshPlatform, readingTime } from '#tests/unit/platform';

import { cardPurchases, notePayment } from './purchases';

const platform = freshPlatform('hanako');
const accountId = 'account-hanako';
const what = { accountId, productId: 'product-pass-drink', name: 'drinks' };

/**
 * Adds the contract on the platform only, so the app must fetch to learn of it.
 */
function buyOnOtherPhone() {
  const contracts = { 'contract-lunch': { productId: what.productId } };
  return platform.control('data', { members: { 'person-hanako': { accounts: { [accountId]: { contracts } } } } });
}

test.each([
  ['bought on another phone', buyOnOtherPhone],
  ['just paid for, though the platform does not list it yet', () => notePayment(what)],
])('a card is not sold again: %s', async (_how, buy) => {
  // Proves that the later refusal comes from the purchase alone.
  expect(await cardPurchases.visit(what)).toEqual({ kind: 'free' });
  await cardPurchases.leave(what, true);
  await buy();
  await readingTime();
  expect(await cardPurchases.visit(what)).toMatchObject({ kind: 'refused', error: { message: 'member_card_held' } });
});
