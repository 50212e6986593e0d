import { createQRTransactionAction } from '#/action/session/qrTransaction';
import { askUntilKnown } from '#/core/askUntilKnown';
import { type OpenBooking, openBookings } from '#/core/openBookings';
import { crypto } from '#/platform/crypto';
import { logFailure } from '#/store/thunk';

export interface Gift {
  accountId: string;
  targetAccountId: string;
  rewardCurrencyId: string;
  amount: number;
}

type Way = Pick<Gift, 'accountId' | 'targetAccountId'>;

interface OpenGift extends OpenBooking {
  amount: number;
}

/** Gifts that may have arrived although no answer has, by giver and receiver. */
const openGifts = openBookings<OpenGift>('OpenGifts');
const keyOf = ({ accountId, targetAccountId }: Way) => `${accountId} ${targetAccountId}`;

/** Whoever gives points again on another day means another gift. */
const LIFE = 24 * 60 * 60 * 1000;

const isRecent = ({ sentAt }: OpenGift) => Date.now() - sentAt < LIFE;

/** Until it is known what became of it, the same gift alone may be sent again: any other would be a second one. */
export async function openAmount(way: Way): Promise<number | undefined> {
  const open = await openGifts.find(keyOf(way)).catch(() => undefined);
  return open && isRecent(open) ? open.amount : undefined;
}

/** Gives points, once, and answers whether they have arrived. */
export async function give({ accountId, amount, ...options }: Gift): Promise<boolean> {
  const key = keyOf({ accountId, targetAccountId: options.targetAccountId });
  const answer = await openGifts.book(key, async (earlier) => {
    const known = earlier && isRecent(earlier) ? earlier : undefined;
    if (known && known.amount !== amount) return { kind: 'refused', error: new Error('Another gift is open') };
    const requestId = known?.requestId ?? crypto.randomUUID();
    const open: OpenGift = { key, requestId, amount, sentAt: Date.now() };
    // Before it is sent: an app that is closed in the middle must know that it asked.
    await openGifts.put(open);
    const send = () =>
      createQRTransactionAction('', { mode: 'GIVE', giveAmount: amount, requestId, ...options }, accountId);
    const result = await askUntilKnown(send, known !== undefined);
    if (result.kind !== 'unknown') await openGifts.remove(open);
    return result;
  });
  if (answer.kind === 'done') return true;
  logFailure('give', answer.error);
  return false;
}
