import { bookings, confirmed } from '#/action/bookings';
import { api } from '#/core/api/api';
import type { Booked } from '#/core/bookings/notes';
import { R } from '#/resource/registry';

import { thankYouEvent, type ThankYouForm } from './thankYouMessage';

/** A member thanks a store for the visits of one day. The platform lists no messages to stores. */
const thankYous = bookings.of<Booked & { storeId: string; date: string }>({
  name: 'thankYou',
  key: ['accountId', 'storeId', 'date'],
});

export async function sendThankYou(accountId: string, storeId: string, form: ThankYouForm): Promise<void> {
  const name = `${R.I18n.t('store_thank_you')} ${form.date}`;
  const answer = await thankYous.book({ accountId, name, storeId, date: form.date }, (requestId) =>
    api.sendEventTrack(accountId, thankYouEvent(storeId, form), requestId),
  );
  confirmed(answer);
}
