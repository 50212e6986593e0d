import { firstAccountId } from '#/action/required';
import { fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import { type OpenBooking, openBookings } from '#/core/openBookings';
import { crypto } from '#/platform/crypto';
import type { Thunk } from '#/store/dispatch';
import type { RootState } from '#/store/slices/slices';

/** The member went to pay for a card, and the payment page has not told how that went. */
interface OpenPurchase extends OpenBooking {
  /** The contracts for the card that the member had before. */
  heldIds: readonly string[];
}

const openPurchases = openBookings<OpenPurchase>('OpenCardPurchases');

const keyOf = (state: RootState, productId: string) => JSON.stringify([firstAccountId(state), productId]);

const heldIds = ({ subscription }: RootState, productId: string): string[] =>
  subscription.listSubscription.filter(({ product }) => product?.id === productId).map(({ id }) => id);

/** An earlier visit to the payment page whose end the app never heard of. */
export const findOpenPurchase =
  (productId: string): Thunk<Promise<OpenPurchase | undefined>> =>
  (_dispatch, getState) =>
    openPurchases.find(keyOf(getState(), productId));

/** Whether the member has paid then. Fails when that cannot be found out. */
export const isPaid =
  (productId: string, open: OpenPurchase): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    await dispatch(fetchSubscriptions());
    return heldIds(getState(), productId).some((id) => !open.heldIds.includes(id));
  };

/** Before the payment page opens: an app that is closed in the middle must know that the member may have paid. */
export const notePurchase =
  (productId: string): Thunk<Promise<unknown>> =>
  (_dispatch, getState) => {
    const state = getState();
    return openPurchases.put({
      key: keyOf(state, productId),
      requestId: crypto.randomUUID(),
      sentAt: Date.now(),
      heldIds: heldIds(state, productId),
    });
  };

export const endPurchase =
  (productId: string): Thunk<Promise<void>> =>
  async (dispatch) => {
    const open = await dispatch(findOpenPurchase(productId));
    if (open) await openPurchases.remove(open);
  };
