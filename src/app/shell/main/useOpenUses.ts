import { doubts } from '#/action/coupons/bookOnce';
import { settleOpenUses } from '#/action/coupons/redemption';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { whenUncovered } from '#/uikit/popups/Layer';

import type { MainAccess } from './mainAccess';

/** Until the next look at what became of a use. */
const NEXT_LOOK = 15_000;

/** Uses of coupons, and exchanges, whose outcome was never heard are settled as soon as the platform can be asked. */
export function useOpenUses({ dispatch, ninjaCallback }: MainAccess): void {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useMemberEffect(() => {
    if (!isConnected) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const look = async () => {
      clearTimeout(timer);
      const { used, isOpen } = await dispatch(settleOpenUses());
      if (isOver) return;
      if (used.length > 0) void whenUncovered().then(() => ninjaCallback('coupon_use_settled'));
      if (isOpen) timer = setTimeout(() => void look(), NEXT_LOOK);
    };
    void look();
    const ignoreDoubts = doubts.add(() => void look());
    return () => {
      isOver = true;
      ignoreDoubts();
      clearTimeout(timer);
    };
  }, [dispatch, ninjaCallback, isConnected]);
}
