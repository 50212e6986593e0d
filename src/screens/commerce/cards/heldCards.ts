/*
 * Joins the member's cards with the catalogue and works out which of them can be used now.
 */
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';

export interface HeldCard {
  card: SubscriptionRecord;
  product: ProductRecord;
  /** A use is running. */
  isUsed: boolean;
  /**
   * True while a use is running or when no uses are left.
   */
  isDisabled: boolean;
}

/**
 * A missing count means no limit; 0 means used up.
 */
function hasUsesLeft({ posModeInfoResponse: usage }: SubscriptionRecord): boolean {
  const left = usage?.remainingUsesOnDuration;
  return typeof left !== 'number' || left > 0;
}

/** One entry for each product of the catalogue that the member holds. */
export function heldCards(
  cards: readonly SubscriptionRecord[],
  products: readonly ProductRecord[],
  usedIds: readonly string[],
): HeldCard[] {
  return products.flatMap((product) => {
    // The first match wins, so a second card for the same product is ignored.
    const card = cards.find((held) => held.product?.id === product.id);
    if (!card) return [];
    const isUsed = usedIds.includes(product.id);
    return { card, product, isUsed, isDisabled: isUsed || !hasUsesLeft(card) };
  });
}
