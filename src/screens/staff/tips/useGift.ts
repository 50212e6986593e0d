import { useEffect, useState } from 'react';

import { bookings, ownReason } from '#/action/bookings';
import { NavigationService } from '#/core/navigation/NavigationService';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';

import { type GiftParties, give, openAmount } from './giving';

/** The outcome of a press. */
export interface Given {
  hasArrived: boolean;
  /** Why it has not, in place of the usual words. */
  text?: string;
}

/**
 * Gives points from a page, and remembers an earlier gift without an answer. The page has to `leave` if that one turns out
 * to have arrived: news tell of it.
 */
export function useGift(parties: GiftParties, leave: () => void) {
  const { targetAccountId } = parties;
  const [isGiving, setGiving] = useState(false);
  const [fixedAmount, fixAmount] = useState<number>();
  const lookBack = async () => fixAmount(await openAmount(parties));
  const follow = useEffectEvent(lookBack);
  const close = useEffectEvent(leave);
  useEffect(() => {
    void follow();
    return bookings.changes.add(({ state, what }) => {
      const isArrived = state === 'booked' && 'targetAccountId' in what && what.targetAccountId === targetAccountId;
      if (isArrived) close();
      else void follow();
    });
  }, [targetAccountId]);

  return {
    isGiving,
    /** The only amount that may be chosen. Set if an earlier gift has had no answer. */
    fixedAmount,
    /** Returns undefined if a popup tells the outcome, for example because the member has left the page. */
    async give(amount: number): Promise<Given | undefined> {
      const isThere = NavigationService.watchPage();
      setGiving(true);
      const answer = await give(parties, amount, isThere);
      await lookBack();
      setGiving(false);
      if (!isThere()) return undefined;
      if (answer.kind === 'done') return { hasArrived: true };
      if (answer.kind === 'unknown') return { hasArrived: false, text: R.I18n.t('tip_unknown', { value: amount }) };
      const reason = ownReason(answer.error);
      if (reason === 'booking_in_news') return undefined;
      return { hasArrived: false, text: reason && R.I18n.t(reason) };
    },
  };
}
