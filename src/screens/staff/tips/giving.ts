import { bookings, bookingTexts } from '#/action/bookings';
import { movesSince } from '#/action/session/codeBookings';
import { createQRTransactionAction } from '#/action/session/qrTransaction';
import type { PointHistoryEntry } from '#/core/api/types/point';
import type { Answer } from '#/core/askUntilKnown';
import type { Booked } from '#/core/bookings/notes';
import { R } from '#/resource/registry';
import { logFailure } from '#/store/thunk';

/** Who gives points to whom. */
export interface GiftParties {
  accountId: string;
  targetAccountId: string;
  rewardCurrencyId: string;
  receiver?: string;
  /** The receiver's member number, as it stands in the point history. */
  logicalId?: string | number;
}

type Gift = GiftParties & Booked & { amount: number };

/** Tips for staff, and points for friends. */
const gifts = bookings.of<Gift>({
  name: 'gift',
  key: ['accountId', 'targetAccountId', 'rewardCurrencyId'],
  texts: {
    ...bookingTexts,
    booked: 'gift_booked',
    refused: 'gift_refused',
    question: 'gift_question',
    again: 'gift_again',
  },
  async find(_access, { what: { accountId, amount, logicalId }, since }, earlier) {
    const moves = await movesSince(since, accountId);
    const isSame = ({ transactionType, lossAmount = 0, relatedRewardAccount: receiver }: PointHistoryEntry) =>
      transactionType === 'GIVE' &&
      Math.abs(lossAmount) === amount &&
      (!receiver?.logicalId || !logicalId || receiver.logicalId === String(logicalId));
    return moves.filter(isSame).length > earlier;
  },
});

/** The amount of a gift whose outcome is unknown. Only this one may be sent again: another would be a second gift. */
export const openAmount = async (parties: GiftParties): Promise<number | undefined> =>
  (await gifts.open({ ...parties, name: '', amount: 0 }))?.amount;

/** Gives points once or not at all. `isThere` says whether the giver still sees the page that tells the outcome. */
export async function give(parties: GiftParties, amount: number, isThere: () => boolean): Promise<Answer<unknown>> {
  const { accountId, rewardCurrencyId, targetAccountId, receiver } = parties;
  const options = { mode: 'GIVE', giveAmount: amount, rewardCurrencyId, targetAccountId };
  const name = R.I18n.t(receiver ? 'booking_gift_to' : 'booking_gift', { name: receiver ?? '', value: amount });
  const answer = await gifts.book(
    { ...parties, name, amount },
    (requestId) => createQRTransactionAction('', { ...options, requestId }, accountId),
    isThere,
  );
  if ('error' in answer) logFailure('give', answer.error);
  return answer;
}
