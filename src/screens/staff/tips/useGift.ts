import { useCallback, useEffect, useRef, useState } from 'react';

import { type Gift, give, openAmount } from './giving';

/** A gift of the screen: one at a time, however often the button is pressed. */
export function useGift(way: Omit<Gift, 'amount'>) {
  const { accountId, targetAccountId } = way;
  const [isGiving, setGiving] = useState(false);
  const [fixedAmount, fixAmount] = useState<number>();
  const isBusy = useRef(false);
  const lookBack = useCallback(
    async () => fixAmount(await openAmount({ accountId, targetAccountId })),
    [accountId, targetAccountId],
  );
  useEffect(() => void lookBack(), [lookBack]);
  return {
    isGiving,
    /** The only amount that may be chosen, when an earlier gift has had no answer. */
    fixedAmount,
    /** Nothing when another gift is on its way. */
    async give(amount: number): Promise<boolean | undefined> {
      if (isBusy.current) return undefined;
      isBusy.current = true;
      setGiving(true);
      const hasArrived = await give({ ...way, amount });
      await lookBack();
      isBusy.current = false;
      setGiving(false);
      return hasArrived;
    },
  };
}
