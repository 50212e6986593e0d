import { bookings, bookingTexts } from '#/action/bookings';
import { fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import type { Booked } from '#/core/bookings/notes';
import { Failure } from '#/core/failure';
import type { StoreAccess } from '#/store/thunk';

interface CardPurchase extends Booked {
  productId: string;
}

/** Fetches the member's contracts for this card. */
async function contractsFor({ dispatch, getState }: StoreAccess, { accountId, productId }: CardPurchase) {
  await dispatch(fetchSubscriptions(accountId));
  return getState().subscription.listSubscription.filter(({ product }) => product?.id === productId);
}

/** The payment page may never report the result. A new contract proves that the payment went through. */
export const cardPurchases = bookings.of<CardPurchase>({
  name: 'cardPurchase',
  key: ['accountId', 'productId'],
  texts: { ...bookingTexts, advice: 'payment_advice' },
  async before(access, purchase) {
    const held = await contractsFor(access, purchase);
    // Bought on another phone, or the app never heard that the payment went through.
    if (held.length > 0) throw new Failure('refused', 'member_card_held');
    return [];
  },
  async find(access, { what, before }) {
    const held = before as readonly string[];
    return (await contractsFor(access, what)).some(({ id }) => !held.includes(id));
  },
});
