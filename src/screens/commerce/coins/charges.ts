import { bookings, bookingTexts } from '#/action/bookings';
import { getChargeInfo } from '#/action/shopping/productActions';
import { api } from '#/core/api/api';
import type { Booked } from '#/core/bookings/notes';
import type { StoreAccess } from '#/store/thunk';

/** All that the account has ever charged, or undefined if the platform does not tell. */
async function chargedBy({ dispatch, getState }: StoreAccess, { accountId }: Booked): Promise<number | undefined> {
  if (!api.getChargeInfo) return undefined;
  await dispatch(getChargeInfo(accountId));
  return getState().user.accumulatedTransactionsPaymentAmount;
}

/** The key has no amount: a member who comes back to the page may have chosen another one. */
export const coinCharges = bookings.of({
  name: 'coins',
  key: ['accountId'],
  texts: { ...bookingTexts, advice: 'payment_advice' },
  before: chargedBy,
  async find(access, { what, before }) {
    const charged = await chargedBy(access, what);
    return charged === undefined ? undefined : charged > Number(before);
  },
});
