import { bookings } from '#/action/bookings';
import { firstAccountId } from '#/action/required';
import { fetchSubscriptions, useSubscription as bookUse } from '#/action/subscriptions/subscriptionActions';
import type { Answer } from '#/core/askUntilKnown';
import type { Booked } from '#/core/bookings/notes';
import type { Thunk } from '#/store/dispatch';
import { beginOfUse, lengthOfUse } from '#/store/selectors/cardUses';
import type { RootState } from '#/store/slices/slices';
import type { SubscriptionRecord } from '#/store/slices/subscription';

export interface BookedUse {
  /** How long the use is valid at the till. */
  seconds: number;
}

/** The store is not part of the key: if an answer is lost, a retry at another store must not book a second use. */
interface UsedCard extends Booked {
  cardId: string;
  productId: string;
}

/** When the product was last used, in milliseconds. Without a product id: the last use of any product. */
function lastUseOfCard({ subscription }: RootState, { cardId, productId }: UsedCard): number {
  const card = subscription.listSubscription.find(({ id }) => id === cardId);
  if (productId) return beginOfUse(card, productId);
  return Math.max(0, ...(card?.countDownList ?? []).map(({ beginCountDownTime }) => beginCountDownTime));
}

/** The scan screen uses this, too. */
export const cardUses = bookings.of<UsedCard>({
  name: 'card',
  key: ['accountId', 'cardId', 'productId'],
  /** The platform tells only the last use. */
  async find({ dispatch, getState }, { what, since }) {
    await dispatch(fetchSubscriptions(what.accountId));
    return lastUseOfCard(getState(), what) >= since;
  },
});

/**
 * Uses a product of a card, once or not at all. `used` is the card as it is after the use. It is stored once the use is
 * booked. Never throws.
 */
export const bookCardUse =
  (used: SubscriptionRecord, productId = '', storeId?: string): Thunk<Promise<Answer<BookedUse>>> =>
  async (dispatch, getState) => {
    const name = used.product?.title ?? '';
    const card: UsedCard = { accountId: firstAccountId(getState()) ?? '', name, cardId: used.id, productId };
    const answer = await cardUses.book(card, (requestId) =>
      dispatch(bookUse(used, undefined, storeId, productId, requestId)),
    );
    if (answer.kind === 'done') return { kind: 'done', result: { seconds: lengthOfUse(getState()) } };
    // An earlier use may still be valid. Then the card shows it.
    dispatch(fetchSubscriptions()).catch(() => undefined);
    return answer;
  };
