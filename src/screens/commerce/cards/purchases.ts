import { bookings } from '#/action/bookings';
import { fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import { formatTimezoneOffset } from '#/core/utils/dates';
import type { StoreAccess } from '#/store/thunk';

interface CardPurchase {
  accountId: string;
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
  texts: { found: 'member_card_paid' },
  before: async (access, purchase) => (await contractsFor(access, purchase)).map(({ id }) => id),
  async find(access, { what, before, since }) {
    const held = before as readonly string[];
    const news = (await contractsFor(access, what)).filter(({ id }) => !held.includes(id));
    return news.map(({ validFrom }) => formatTimezoneOffset(validFrom, true)?.getTime() ?? since);
  },
});
