import { bookings } from '#/action/bookings';
import { getChargeInfo } from '#/action/shopping/productActions';
import { ApiService } from '#/core/api/ApiService';
import { certainServerNow } from '#/core/serverClock';
import type { StoreAccess } from '#/store/thunk';

interface Charge {
  accountId: string;
}

/** All that the account has ever charged, or undefined if the platform does not tell. */
async function chargedBy({ dispatch, getState }: StoreAccess, { accountId }: Charge): Promise<number | undefined> {
  if (!ApiService.getChargeInfo) return undefined;
  await dispatch(getChargeInfo(accountId));
  return getState().user.accumulatedTransactionsPaymentAmount;
}

/** The key has no amount: a member who comes back to the page may have chosen another one. */
export const coinCharges = bookings.of<Charge>({
  name: 'coins',
  key: ['accountId'],
  texts: { found: 'coin_paid' },
  before: chargedBy,
  async find(access, { what, before, since }) {
    const charged = await chargedBy(access, what);
    // The platform does not tell the time of a charge.
    return charged !== undefined && charged > Number(before) ? [certainServerNow() ?? since] : [];
  },
});
