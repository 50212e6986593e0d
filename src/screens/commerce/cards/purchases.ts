import { bookings, bookingTexts } from '#/action/bookings';
import { fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import type { Booked } from '#/core/bookings/notes';
import { Failure } from '#/core/failure';
import type { RootState } from '#/store/slices/slices';
import type { StoreAccess } from '#/store/thunk';

interface CardPurchase extends Booked {
  productId: string;
}

/** The platform may list a new contract only some time after its payment. */
const LISTED_WITHIN = 5 * 60_000;
/** When the payment page has reported the payment of a card. */
const paidAt = new Map<string, number>();
const keyOf = ({ accountId, productId }: CardPurchase) => `${accountId} ${productId}`;

export const notePayment = (purchase: CardPurchase) => void paidAt.set(keyOf(purchase), Date.now());

/** Whether the member holds the card, or has just paid for it. */
export function isHeld({ subscription }: Pick<RootState, 'subscription'>, purchase: CardPurchase): boolean {
  const isListed = subscription.listSubscription.some(({ product }) => product?.id === purchase.productId);
  return isListed || Date.now() - (paidAt.get(keyOf(purchase)) ?? 0) < LISTED_WITHIN;
}

async function fetchIsHeld({ dispatch, getState }: StoreAccess, purchase: CardPurchase): Promise<boolean> {
  await dispatch(fetchSubscriptions(purchase.accountId));
  return isHeld(getState(), purchase);
}

/**
 * The payment page may never report the result. It opens only for members who do not hold the card, so a contract proves
 * the payment.
 */
export const cardPurchases = bookings.of<CardPurchase>({
  name: 'cardPurchase',
  key: ['accountId', 'productId'],
  texts: { ...bookingTexts, advice: 'payment_advice' },
  async before(access, purchase) {
    // Bought on another phone, or the app never heard that the payment went through.
    if (await fetchIsHeld(access, purchase)) throw new Failure('refused', 'member_card_held');
  },
  find: (access, { what }) => fetchIsHeld(access, what),
});
