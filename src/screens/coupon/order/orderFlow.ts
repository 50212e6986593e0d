import { createContext, useContext, useEffect } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';

import type { ListedCoupon } from '../coupons';
import type { MakeOrder, OrderChoice } from './orders';

/** What the pages of an order of goods share. */
export interface OrderFlow {
  coupon: ListedCoupon;
  /** The member's choices so far. Each page adds its own in place, which renders nothing again. */
  choice: OrderChoice;
  /** Places the order that `makeOrder` returns, and tells the member the outcome. */
  place: (makeOrder: MakeOrder) => void;
  /** Goes back to the page before the flow. */
  cancel: () => void;
  /** Goes back to the list of coupons or rewards. */
  close: () => void;
}

export const OrderFlowContext = createContext<OrderFlow | undefined>(undefined);

export function useOrderFlow(): OrderFlow {
  const flow = useContext(OrderFlowContext);
  if (!flow) throw new Error('Outside an order');
  return flow;
}

/** Closes the order when the member taps a notification, so that its target becomes visible. */
export function useWayForNotifications(): void {
  const { close } = useOrderFlow();
  const isTapped = useAppSelector(({ notification }) => notification.openedFromTray);
  useEffect(() => {
    if (isTapped) close();
  }, [close, isTapped]);
}
