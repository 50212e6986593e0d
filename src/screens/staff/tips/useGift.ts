import { useRef, useState } from 'react';

import { type Gift, give, openAmount } from './giving';

/** A gift of the screen: one at a time, however often the button is pressed. */
export function useGift(way: Omit<Gift, 'amount'>) {
  const [isGiving, setGiving] = useState(false);
  const isBusy = useRef(false);
  return {
    isGiving,
    /** The only amount that may be chosen, when an earlier gift has had no answer. */
    openAmount: openAmount(way),
    /** Nothing when another gift is on its way. */
    async give(amount: number): Promise<boolean | undefined> {
      if (isBusy.current) return undefined;
      isBusy.current = true;
      setGiving(true);
      const hasArrived = await give({ ...way, amount });
      isBusy.current = false;
      setGiving(false);
      return hasArrived;
    },
  };
}
