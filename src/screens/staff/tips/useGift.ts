import { useCallback, useEffect, useState } from 'react';

import { bookings, ownReason } from '#/action/bookings';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';

import { type GiftParties, give, openAmount, whenArrived } from './giving';

/** The outcome of a press. */
export interface Given {
  hasArrived: boolean;
  /** Why it has not, in place of the usual words. */
  text?: string;
}

/**
 * Gives points from a page, and remembers an earlier gift without an answer. The page has to `leave` if that one turns out
 * to have arrived.
 */
export function useGift(parties: GiftParties, leave: () => void) {
  const { accountId, targetAccountId, rewardCurrencyId } = parties;
  const [isGiving, setGiving] = useState(false);
  const [fixedAmount, fixAmount] = useState<number>();
  const isMounted = useIsMounted();
  const lookBack = useCallback(
    async () => fixAmount(await openAmount({ accountId, targetAccountId, rewardCurrencyId })),
    [accountId, targetAccountId, rewardCurrencyId],
  );
  useEffect(() => {
    void lookBack();
    return bookings.changes.add(() => void lookBack());
  }, [lookBack]);
  const close = useEffectEvent(leave);
  useEffect(() => whenArrived(targetAccountId, close), [targetAccountId]);

  const press = async (amount: number): Promise<Given> => {
    const answer = await give(parties, amount, isMounted);
    await lookBack();
    if (answer.kind === 'done') return { hasArrived: true };
    if (answer.kind === 'unknown') return { hasArrived: false, text: R.I18n.t('tip_unknown', { value: amount }) };
    const reason = ownReason(answer.error);
    return { hasArrived: false, text: reason && R.I18n.t(reason) };
  };

  return {
    isGiving,
    /** The only amount that may be chosen. Set if an earlier gift has had no answer. */
    fixedAmount,
    /** Returns undefined if a popup tells the outcome, for example because the member has left the page. */
    async give(amount: number): Promise<Given | undefined> {
      setGiving(true);
      const given = await press(amount);
      setGiving(false);
      return isMounted() && given.text !== '' ? given : undefined;
    },
  };
}
