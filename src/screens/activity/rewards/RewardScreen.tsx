import { useEffect } from 'react';

import { ScreenStack } from '#/app/gate/ScreenStack';
import { eventListener } from '#/core/events/appEvents';

import { OrderPage } from './OrderPage';
import { rewardPages } from './rewardPages';
import { useClosePage } from './useClosePage';

const pages = { ...rewardPages, RewardUsageFreeShoppingOrder: { screen: OrderPage } };

/** The rewards above the tabs, in editions that have no tab for them. */
export function RewardScreen() {
  const close = useClosePage();
  useEffect(() => {
    // Whoever was on the page of the tap service has made the exchange there, and is done here.
    const id = eventListener.addEventListener('QuarvelWebViewClosed', close);
    return () => void eventListener.removeEventListener(id);
  }, [close]);
  return <ScreenStack screens={pages} />;
}
