import { useCallback, useEffect, useRef, useState } from 'react';

import { nameOfError } from '#/core/failure';
import { R } from '#/resource/registry';

import { give, openAmount, type Way } from './giving';

/** What has become of a press, and what the giver reads of it beside the success. */
export interface Given {
  hasArrived: boolean;
  text?: string;
}

/** The platform's own reasons are not for members. */
const reasonOf = (error: unknown): string | undefined =>
  nameOfError(error) === 'booking_not_noted' ? R.I18n.t('booking_not_noted') : undefined;

/** The gifts of a page. */
export function useGift({ accountId, targetAccountId, rewardCurrencyId, logicalId }: Way) {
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
    // The page has promised that this press makes no second gift. Once the first one is answered, it would.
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
    /** The only amount that may be chosen, when an earlier gift has had no answer. */
    fixedAmount,
    /** Nothing if the member has left the page: they are told elsewhere. */
    async give(amount: number): Promise<Given | undefined> {
      setGiving(true);
      const given = await press(amount);
      setGiving(false);
      return isThere.current ? given : undefined;
    },
  };
}
