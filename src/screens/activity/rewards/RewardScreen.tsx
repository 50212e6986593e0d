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
    // The member has made the exchange on the tap service's page, so the rewards are no longer needed.
    const id = eventListener.addEventListener('QuarvelWebViewClosed', close);
    return () => void eventListener.removeEventListener(id);
  }, [close]);
  return <ScreenStack screens={pages} />;
}
