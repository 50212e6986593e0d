import { bookings } from '#/action/bookings';
import { firstAccountId } from '#/action/required';
import { fetchSubscriptions, useSubscription as bookUse } from '#/action/subscriptions/subscriptionActions';
import type { Answer } from '#/core/askUntilKnown';
import type { Thunk } from '#/store/dispatch';
import { beginOfUse, lengthOfUse, secondsLeft } from '#/store/selectors/cardUses';
import type { RootState } from '#/store/slices/slices';
import type { SubscriptionRecord } from '#/store/slices/subscription';

/** A use that was booked, and for how many seconds staff may still see it: 0 for one that is over. */
export interface BookedUse {
  seconds: number;
}

/** The store is no part of it: a lost use at one must not become a second use at another. */
interface UsedCard {
  accountId: string;
  cardId: string;
  productId: string;
}

/** Without a product, the last use of any. */
function lastUseOf({ subscription }: RootState, { cardId, productId }: UsedCard): number {
  const card = subscription.listSubscription.find(({ id }) => id === cardId);
  if (productId) return beginOfUse(card, productId);
  return Math.max(0, ...(card?.countDownList ?? []).map(({ beginCountDownTime }) => beginCountDownTime));
}

/** The scan screen books with it too. */
export const cardUses = bookings.of<UsedCard>({
  name: 'card',
  key: ['accountId', 'cardId', 'productId'],
  texts: { found: 'member_card_use_settled', stuck: 'member_card_use_stuck', lost: 'member_card_use_lost' },
  /** The platform tells the last use only. */
  async find({ dispatch, getState }, { what, since }) {
    await dispatch(fetchSubscriptions(what.accountId));
    const time = lastUseOf(getState(), what);
    return time >= since ? [time] : [];
  },
});

/**
 * Uses a product of a card, once or not at all. `used` is the card as it will be afterwards, which is stored then. Never
 * fails.
 */
export const bookCardUse =
  (used: SubscriptionRecord, productId = '', storeId?: string): Thunk<Promise<Answer<BookedUse>>> =>
  async (dispatch, getState) => {
    const card: UsedCard = { accountId: firstAccountId(getState()) ?? '', cardId: used.id, productId };
    const outcome = await cardUses.book(card, (requestId) =>
      dispatch(bookUse(used, undefined, storeId, productId, requestId)),
    );
    if (outcome.kind === 'refused' || outcome.kind === 'unknown') return outcome;
    const length = lengthOfUse(getState());
    if (outcome.kind === 'done') return { kind: 'done', result: { seconds: length } };
    // It may have begun at the first try: only the platform knows when.
    await dispatch(fetchSubscriptions()).catch(() => undefined);
    return { kind: 'done', result: { seconds: secondsLeft(lastUseOf(getState(), card), length) } };
  };
