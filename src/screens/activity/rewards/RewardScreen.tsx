import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { ScreenStack } from '#/app/gate/ScreenStack';
import { eventListener } from '#/core/events/appEvents';
import type { Routes } from '#/core/navigation/routes';

import { OrderPage } from './OrderPage';
import { rewardPages } from './rewardPages';

const pages = { ...rewardPages, RewardUsageFreeShoppingOrder: { screen: OrderPage } };

/** The rewards above the tabs, in editions that have no tab for them. */
export function RewardScreen() {
  const navigation = useNavigation();
  const { key } = useRoute<RouteProp<Routes, 'Reward'>>();
  useEffect(() => {
    // Whoever was on the page of the tap service has made the exchange there, and is done here.
    const id = eventListener.addEventListener('QuarvelWebViewClosed', () => {
      const { key: target, routes } = navigation.getState() ?? {};
      const isOpen = routes?.some((route) => route.key === key);
      if (isOpen) navigation.dispatch({ ...StackActions.pop(), source: key, target });
    });
    return () => void eventListener.removeEventListener(id);
  }, [key, navigation]);
  return <ScreenStack screens={pages} />;
}
