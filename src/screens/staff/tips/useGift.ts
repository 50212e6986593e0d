import { useCallback, useEffect, useRef, useState } from 'react';

import { nameOfError } from '#/core/failure';
import { R } from '#/resource/registry';

import { type GiftParties, give, openAmount } from './giving';

/** The outcome of a press. */
export interface Given {
  hasArrived: boolean;
  /** For the giver. Stands beside the usual words after a success, and in their place after a failure. */
  text?: string;
}

/** Members read the app's own reason for a refusal, but not the platform's. */
const reasonOf = (error: unknown): string | undefined =>
  nameOfError(error) === 'booking_not_noted' ? R.I18n.t('booking_not_noted') : undefined;

/** Gives points from a page, and remembers an earlier gift without an answer. */
export function useGift({ accountId, targetAccountId, rewardCurrencyId, logicalId }: GiftParties) {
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
    const gift = { accountId, targetAccountId, rewardCurrencyId, logicalId, amount };
    const outcome = await give(gift, () => isThere.current);
    const open = await lookBack();
    switch (outcome.kind) {
      case 'done':
        return { hasArrived: true };
      case 'settled':
        return { hasArrived: true, text: R.I18n.t('tip_once') };
      case 'unknown':
        return { hasArrived: false, text: R.I18n.t('tip_unknown', { value: open ?? amount }) };
      case 'refused':
        return { hasArrived: false, text: reasonOf(outcome.error) };
    }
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
