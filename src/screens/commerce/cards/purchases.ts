import { bookings } from '#/action/bookings';
import { fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import { formatTimezoneOffset } from '#/core/utils/dates';
import type { StoreAccess } from '#/store/thunk';

interface Purchase {
  accountId: string;
  productId: string;
}

/** The contracts for the card that the member has, as the platform says. */
async function contractsFor({ dispatch, getState }: StoreAccess, { accountId, productId }: Purchase) {
  await dispatch(fetchSubscriptions(accountId));
  return getState().subscription.listSubscription.filter(({ product }) => product?.id === productId);
}

/** The payment page may never tell how it went: what the member holds does. */
export const cardPurchases = bookings.of<Purchase>({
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
