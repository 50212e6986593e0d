import { bookings, confirmed } from '#/action/bookings';
import { ApiService } from '#/core/api/ApiService';
import { accepted } from '#/core/failure';

import { thankYouEvent, type ThankYouForm } from './thankYouMessage';

/** A member can thank a store once for the visits of one day. The text may change between two attempts. */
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

/** Returns true if the store may have received an earlier attempt instead of this one. */
export async function sendThankYou(accountId: string, storeId: string, form: ThankYouForm): Promise<boolean> {
  const outcome = await thankYous.book({ accountId, storeId, date: form.date }, async (requestId) =>
    accepted(await ApiService.sendEventTrack(accountId, thankYouEvent(storeId, form), requestId)),
  );
  confirmed(outcome);
  return outcome.kind === 'settled';
}
