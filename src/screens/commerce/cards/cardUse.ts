import { firstAccountId } from '#/action/required';
import { fetchSubscriptions, useSubscription as bookUse } from '#/action/subscriptions/subscriptionActions';
import { type Answer, askUntilKnown } from '#/core/askUntilKnown';
import { type OpenBooking, openBookings } from '#/core/openBookings';
import { crypto } from '#/platform/crypto';
import type { Thunk } from '#/store/dispatch';
import { beginOfUse, lengthOfUse, secondsLeft } from '#/store/selectors/cardUses';
import type { RootState } from '#/store/slices/slices';
import type { SubscriptionRecord } from '#/store/slices/subscription';

interface OpenCardUse extends OpenBooking {
  /** When the product was last used before this. */
  lastUse: number;
}

const openUses = openBookings<OpenCardUse>('OpenCardUses');

/** A use that was booked, and for how many seconds staff may still see it: 0 for one that is over. */
export interface BookedUse {
  seconds: number;
}

const running = new Map<string, Promise<Answer<BookedUse>>>();

/** Without a product, the last use of any. */
function lastUseOf({ subscription }: RootState, cardId: string, productId: string): number {
  const card = subscription.listSubscription.find(({ id }) => id === cardId);
  if (productId) return beginOfUse(card, productId);
  return Math.max(0, ...(card?.countDownList ?? []).map(({ beginCountDownTime }) => beginCountDownTime));
}

const book =
  (
    key: string,
    known: OpenCardUse | undefined,
    used: SubscriptionRecord,
    productId: string,
    storeId?: string,
  ): Thunk<Promise<Answer<BookedUse>>> =>
  async (dispatch, getState) => {
    const lastUse = lastUseOf(getState(), used.id, productId);
    // Another last use by now: the answer was lost, the use was not, and this is the next one.
    const isInDoubt = known?.lastUse === lastUse;
    const requestId = isInDoubt ? known.requestId : crypto.randomUUID();
    // Before it is sent: an app that is closed in the middle must know that it asked.
    const open: OpenCardUse = { key, requestId, lastUse, sentAt: Date.now() };
    await openUses.put(open);
    const ask = () => dispatch(bookUse(used, undefined, storeId, productId, requestId));
    const answer = await askUntilKnown(ask, isInDoubt);
    if (answer.kind === 'unknown') return answer;
    await openUses.remove(open);
    if (answer.kind === 'refused') return answer;
    const length = lengthOfUse(getState());
    if (!isInDoubt) return { kind: 'done', result: { seconds: length } };
    // It may have begun at the first try: only the platform knows when.
    await dispatch(fetchSubscriptions()).catch(() => undefined);
    return { kind: 'done', result: { seconds: secondsLeft(lastUseOf(getState(), used.id, productId), length) } };
  };

/**
 * Uses a product of a card, once or not at all. `used` is the card as it will be afterwards, which is stored then.
 * Never fails. A second press meanwhile gets the outcome of the first; one after a lost answer asks for the same use.
 */
export const bookCardUse =
  (used: SubscriptionRecord, productId = '', storeId?: string): Thunk<Promise<Answer<BookedUse>>> =>
  (dispatch, getState) => {
    // Without the store: a lost use at one must not become a second use at another.
    const key = JSON.stringify([firstAccountId(getState()), used.id, productId]);
    const booking =
      running.get(key) ??
      openUses
        .book(key, (known) => dispatch(book(key, known, used, productId, storeId)))
        .finally(() => running.delete(key));
    running.set(key, booking);
    return booking;
  };
