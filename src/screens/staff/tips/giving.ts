import { bookings } from '#/action/bookings';
import { movesSince } from '#/action/session/codeBookings';
import { createQRTransactionAction } from '#/action/session/qrTransaction';
import type { PointHistoryEntry } from '#/core/api/types/point';
import type { Outcome } from '#/core/bookings/bookings';
import { logFailure } from '#/store/thunk';

/** Who gives points to whom. */
export interface GiftParties {
  accountId: string;
  targetAccountId: string;
  rewardCurrencyId: string;
  /** The receiver's member number, as it stands in the point history. */
  logicalId?: string | number;
}

interface Gift extends GiftParties {
  amount: number;
}

/** Tips for staff, and points for friends. */
const gifts = bookings.of<Gift>({
  name: 'gift',
  key: ['accountId', 'targetAccountId'],
  fixed: ['amount', 'rewardCurrencyId'],
  texts: { found: 'tip_settled', stuck: 'tip_stuck', lost: 'tip_lost', refused: 'tip_refused' },
  async find(_access, { what: { accountId, amount, logicalId }, since }) {
    const moves = await movesSince(since, accountId);
    const isToReceiver = ({ relatedRewardAccount: receiver }: PointHistoryEntry) =>
      !receiver?.logicalId || !logicalId || receiver.logicalId === String(logicalId);
    return moves
      .filter(
        (move) => move.transactionType === 'GIVE' && isToReceiver(move) && Math.abs(move.lossAmount ?? 0) === amount,
      )
      .map(({ time }) => time);
  },
});

/** The amount of a gift whose outcome is unknown. Only this one may be sent again: another would be a second gift. */
export const openAmount = async (parties: GiftParties): Promise<number | undefined> =>
  (await gifts.open({ ...parties, amount: 0 }))?.amount;

/** Gives points once or not at all. `isThere` says whether the giver still sees the page that tells the outcome. */
export async function give(gift: Gift, isThere: () => boolean): Promise<Outcome<unknown>> {
  const { accountId, amount, rewardCurrencyId, targetAccountId } = gift;
  const options = { mode: 'GIVE', giveAmount: amount, rewardCurrencyId, targetAccountId };
  const outcome = await gifts.book(
    gift,
    (requestId) => createQRTransactionAction('', { ...options, requestId }, accountId),
    isThere,
  );
  if ('error' in outcome) logFailure('give', outcome.error);
  return outcome;
}
