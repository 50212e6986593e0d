/*
 * Sends a member's thank-you to a store through the bookings layer, which gets the account, the
 * store and the date of the form as the key of the booking. It hands back a request id that goes
 * along with the API call, and the answer ends in confirmed.
 */
import { bookings, bookingTexts, confirmed } from '#/action/bookings';
import { api } from '#/core/api/api';
import type { Booked } from '#/core/bookings/notes';
import { Database } from '#/database/Database';
import { R } from '#/resource/registry';

import { thankYouEvent, type ThankYouForm } from './thankYouMessage';

/** A member thanks a store for the visits of one day. The platform lists no messages to stores. */
const thankYous = bookings.of<Booked & { storeId: string; date: string }>({
  name: 'thankYou',
  key: ['accountId', 'storeId', 'date'],
  texts: {
    ...bookingTexts,
    booked: 'thank_you_booked',
    refused: 'thank_you_refused',
    stuck: 'thank_you_lost',
    lost: 'thank_you_lost',
  },
});

export async function sendThankYou(accountId: string, storeId: string, form: ThankYouForm): Promise<void> {
  // A store that is not in the database, or has no public name, appears under the general word for
  // a store.
  const store = Database.getStoreById(storeId)?.namePublic ?? R.I18n.t('store');
  const name = R.I18n.t('booking_thank_you_to', { store });
  const answer = await thankYous.book({ accountId, name, storeId, date: form.date }, (requestId) =>
    api.sendEventTrack(accountId, thankYouEvent(storeId, form), requestId),
  );
  confirmed(answer);
}
