/*
 * Checks heldCards with one list of cards that covers a duplicate, a used-up card, a running use
 * and products missing on either side.
 */
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';

import { heldCards } from './heldCards';

const product = (id: string): ProductRecord => ({ id, promotions: [] });
/**
 * Without a count the usage field is left out altogether, which stands for unlimited use.
 */
const card = (id: string, productId: string, left?: number): SubscriptionRecord => ({
  id,
  product: { id: productId },
  ...(left !== undefined && { posModeInfoResponse: { remainingUsesOnDuration: left } }),
});

it('lists each held product of the catalogue once, and tells which can be used', () => {
  const cards = [card('1', 'free'), card('2', 'free'), card('3', 'empty', 0), card('4', 'gone'), card('5', 'used', 3)];
  // The rows follow the order of the products, not of the cards.
  const rows = heldCards(cards, ['used', 'empty', 'free', 'not held'].map(product), ['used']);
  expect(rows.map((row) => [row.card.id, row.isUsed, row.isDisabled])).toEqual([
    ['5', true, true],
    ['3', false, true],
    ['1', false, false],
  ]);
});
