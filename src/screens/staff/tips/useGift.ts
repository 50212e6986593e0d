import { useCallback, useEffect, useRef, useState } from 'react';

import { ownReason } from '#/action/bookings';
import { R } from '#/resource/registry';

import { type GiftParties, give, openAmount } from './giving';

/** The outcome of a press. */
export interface Given {
  hasArrived: boolean;
  /** For the giver. Stands beside the usual words after a success, and in their place after a failure. */
  text?: string;
}

/** Gives points from a page, and remembers an earlier gift without an answer. */
export function useGift({ accountId, targetAccountId, rewardCurrencyId, logicalId, receiver }: GiftParties) {
  const [isGiving, setGiving] = useState(false);
  const [fixedAmount, fixAmount] = useState<number>();
  const isThere = useRef(false);
  useEffect(() => {
    isThere.current = true;
    return () => {
      isThere.current = false;
    };
  }, []);
  const lookBack = useCallback(async () => {
    const amount = await openAmount({ accountId, targetAccountId, rewardCurrencyId });
    fixAmount(amount);
    return amount;
  }, [accountId, targetAccountId, rewardCurrencyId]);
  useEffect(() => void lookBack(), [lookBack]);

  const press = async (amount: number): Promise<Given> => {
    // The page has promised that this press books no second gift. It would, if the first one has been answered since.
    if (fixedAmount !== undefined && (await lookBack()) === undefined) {
      return { hasArrived: false, text: R.I18n.t('tip_answered', { value: fixedAmount }) };
    }
    const parties = { accountId, targetAccountId, rewardCurrencyId, logicalId, receiver };
    const answer = await give(parties, amount, () => isThere.current);
    const open = await lookBack();
    if (answer.kind === 'done') return { hasArrived: true };
    if (answer.kind === 'unknown') {
      return { hasArrived: false, text: R.I18n.t('tip_unknown', { value: open ?? amount }) };
    }
    const reason = ownReason(answer.error);
    return { hasArrived: false, text: reason && R.I18n.t(reason) };
  };

  return {
    isGiving,
    /** The only amount that may be chosen. Set if an earlier gift has had no answer. */
    fixedAmount,
    /** Returns undefined if the member has left the page. A popup then tells them the outcome. */
    async give(amount: number): Promise<Given | undefined> {
      setGiving(true);
      const given = await press(amount);
      setGiving(false);
      return isThere.current ? given : undefined;
    },
  };
}
