import type { StackNavigationProp } from '@react-navigation/stack';

import type { PlatformStore } from '#/core/api/types/store';
import type { Routes } from '#/core/navigation/routes';

/** What the flow around the tip pages gives them. */
export interface TipHost {
  /** Of the page that holds the flow. */
  rootNavigation: StackNavigationProp<Routes>;
  /** Takes the place of the way back after a tip. */
  popToTop?: () => void;
  /** The opener knows the store already. */
  selectedStore?: PlatformStore;
}
