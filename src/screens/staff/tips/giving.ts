import { createQRTransactionAction } from '#/action/session/qrTransaction';
import { askUntilKnown } from '#/core/askUntilKnown';
import { logFailure } from '#/store/thunk';

export interface Gift {
  accountId: string;
  targetAccountId: string;
  rewardCurrencyId: string;
  amount: number;
}

type Way = Pick<Gift, 'accountId' | 'targetAccountId'>;

/** Amounts of gifts that may have arrived although no answer has, by giver and receiver. */
const openAmounts = new Map<string, number>();
const wayOf = ({ accountId, targetAccountId }: Way) => `${accountId} ${targetAccountId}`;

/** Until it is known what became of it, the same gift alone may be sent again: any other would be a second one. */
export const openAmount = (way: Way): number | undefined => openAmounts.get(wayOf(way));

/** Gives points, once, and answers whether they have arrived. */
export async function give({ accountId, amount, ...options }: Gift): Promise<boolean> {
  const way = wayOf({ accountId, ...options });
  // Only an equal request keeps its id, by which the platform knows the repeat.
  const send = () => createQRTransactionAction('', { mode: 'GIVE', giveAmount: amount, ...options }, accountId);
  const answer = await askUntilKnown(send, openAmounts.has(way));
  if (answer.kind === 'unknown') openAmounts.set(way, amount);
  else openAmounts.delete(way);
  if (answer.kind === 'done') return true;
  logFailure('give', answer.error);
  return false;
}
