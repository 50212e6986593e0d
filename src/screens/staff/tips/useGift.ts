import { useCallback, useEffect, useRef, useState } from 'react';

import { type Gift, give, openAmount } from './giving';

/** A gift of the screen: one at a time, however often the button is pressed. */
export function useGift(way: Omit<Gift, 'amount'>) {
  const { accountId, targetAccountId } = way;
  const [isGiving, setGiving] = useState(false);
  const [fixedAmount, fixAmount] = useState<number>();
  const isBusy = useRef(false);
  const lookBack = useCallback(async () => {
    const amount = await openAmount({ accountId, targetAccountId });
    fixAmount(amount);
    return amount;
  }, [accountId, targetAccountId]);
  useEffect(() => void lookBack(), [lookBack]);
  return {
    isGiving,
    /** The only amount that may be chosen, when an earlier gift has had no answer. */
    fixedAmount,
    /** Nothing when another gift is on its way, or when an earlier one has arrived after all. */
    async give(amount: number): Promise<boolean | undefined> {
      if (isBusy.current) return undefined;
      isBusy.current = true;
      setGiving(true);
      // The answer may have come since the page promised that no second gift is made.
      const isPromiseKept = fixedAmount === undefined || (await lookBack()) === fixedAmount;
      const hasArrived = isPromiseKept ? await give({ ...way, amount }) : undefined;
      await lookBack();
      isBusy.current = false;
      setGiving(false);
      return hasArrived;
    },
  };
}
