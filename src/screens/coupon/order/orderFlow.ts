import { createContext, useContext, useEffect } from 'react';

import type { CouponOrder } from '#/core/api/types/shopping';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { RootState } from '#/store/slices/slices';

import type { ListedCoupon } from '../coupons';
import type { OrderChoice } from './orders';

/** What the pages of an order share. */
export interface OrderFlow {
  coupon: ListedCoupon;
  /** What the member has chosen so far. The pages write it when they are left, and nothing is drawn for it. */
  choice: OrderChoice;
  /** Shows a finished text in the flow's bottom alert. */
  toastError: (text: string) => void;
  /** Places the order that follows from the state, and tells the member how it went. */
  place: (order: (state: RootState, coupon: ListedCoupon, choice: OrderChoice) => CouponOrder) => void;
  /** Leaves the whole flow for the page before it. */
  cancel: () => void;
  /** Leaves it for the list that it was begun from. */
  close: () => void;
}

export const OrderFlowContext = createContext<OrderFlow | undefined>(undefined);

export function useOrderFlow(): OrderFlow {
  const flow = useContext(OrderFlowContext);
  if (!flow) throw new Error('Outside an order');
  return flow;
}

/** A notification that the member has tapped leads away from the last page of the order. */
export function useWayForNotifications(): void {
  const { close } = useOrderFlow();
  const isTapped = useAppSelector(({ notification }) => notification.openedFromTray);
  useEffect(() => {
    if (isTapped) close();
  }, [close, isTapped]);
}
