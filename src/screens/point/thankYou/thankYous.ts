import { bookings, confirmed } from '#/action/bookings';
import { ApiService } from '#/core/api/ApiService';
import { accepted } from '#/core/failure';

import { thankYouEvent, type ThankYouForm } from './thankYouMessage';

/** A visit is thanked for once. The words may change between two tries. */
const thankYous = bookings.of<{ accountId: string; storeId: string; date: string }>({
  name: 'thankYou',
  key: ['accountId', 'storeId', 'date'],
  texts: {
    found: 'store_thank_you_success_message',
    stuck: 'store_thank_you_stuck',
    lost: 'store_thank_you_lost',
  },
  // The platform lists no messages to stores.
  find: async () => [],
});

/** Answers whether an earlier try may be what has arrived. */
export async function sendThankYou(accountId: string, storeId: string, form: ThankYouForm): Promise<boolean> {
  const outcome = await thankYous.book({ accountId, storeId, date: form.date }, async (requestId) =>
    accepted(await ApiService.sendEventTrack(accountId, thankYouEvent(storeId, form), requestId)),
  );
  confirmed(outcome);
  return outcome.kind === 'settled';
}
