import type { SubscriptionContract } from '#/core/api/types/shopping';
import type { Answer } from '#/core/askUntilKnown';
import type { Booked } from '#/core/bookings/notes';
import { subscriptionState } from '#/core/events/subscriptionState';
import type { Thunk } from '#/store/dispatch';
import { beginOfUse, lengthOfUse, secondsOfUseLeft } from '#/store/selectors/cardUses';
import { entryOf, firstAccountId } from '#/store/selectors/membership';
import type { SubscriptionRecord } from '#/store/slices/subscription';
import { getAppState } from '#/store/store';

import { bookings, useTexts } from '../bookings';
import { noteUse } from '../listAfterUses';
import { fetchSubscriptions, sendCardUse } from './subscriptionActions';

export interface BookedUse {
  /** How long the use is valid at the till. */
  seconds: number;
}

/** The store is not part of the key: if an answer is lost, a retry at another store must not book a second use. */
interface UsedCard extends Booked {
  cardId: string;
  productId: string;
  /** The plan that was used with a store's code. It is marked as used while the use runs. */
  planId?: string;
}

/** The same by button and by a store's code. Without a product id, the platform counts a use of the card's own product. */
const usedCard = ({ id, product }: SubscriptionContract, accountId: string, productId?: string): UsedCard => ({
  accountId,
  name: product?.title ?? '',
  cardId: id,
  productId: productId || (product?.id ?? ''),
});

const cardUses = bookings.of<UsedCard>({
  name: 'card',
  key: ['accountId', 'cardId', 'productId'],
  /** The platform tells only the last use. */
  async find({ dispatch, getState }, { what, since }) {
    await dispatch(fetchSubscriptions(what.accountId));
    const card = getState().subscription.listSubscription.find(({ id }) => id === what.cardId);
    return beginOfUse(card, what.productId) >= since;
  },
  onBooked({ what: { accountId, planId }, tried }) {
    noteUse();
    // Another member may have signed in since.
    if (!planId || !entryOf(getAppState(), accountId)) return;
    // The news of a use can come hours later.
    const seconds = secondsOfUseLeft(tried, lengthOfUse(getAppState()));
    if (seconds > 0) subscriptionState.trackProductUsed(planId, seconds);
  },
  texts: { ...useTexts, advice: 'coupon_use_advice', question: 'member_card_use_question' },
});

/** Uses the card with a store's code. */
export const bookCardUseByCode =
  (card: SubscriptionContract, qrKey: string): Thunk<Promise<Answer<unknown>>> =>
  (dispatch, getState) =>
    cardUses.book({ ...usedCard(card, firstAccountId(getState()) ?? ''), planId: card.product?.id }, (requestId) =>
      dispatch(sendCardUse(card, { qrKey, requestId })),
    );

/**
 * Uses a product of a card, once or not at all. `used` is the card as it is after the use. It is stored once the use is
 * booked. Never throws.
 */
export const bookCardUse =
  (used: SubscriptionRecord, productId = '', storeId?: string): Thunk<Promise<Answer<BookedUse>>> =>
  async (dispatch, getState) => {
    const answer = await cardUses.book(usedCard(used, firstAccountId(getState()) ?? '', productId), (requestId) =>
      dispatch(sendCardUse(used, { storeId, productId, requestId })),
    );
    if (answer.kind === 'done') return { kind: 'done', result: { seconds: lengthOfUse(getState()) } };
    // An earlier use may still be valid. Then the card shows it.
    dispatch(fetchSubscriptions()).catch(() => undefined);
    return answer;
  };
