import type { StackNavigationProp } from '@react-navigation/stack';

import type { PlatformStore } from '#/core/api/types/store';
import type { Routes } from '#/core/navigation/routes';

/** What the tip pages get from the flow that holds them. */
export interface TipHost {
  /** Navigation of the page that holds the flow. */
  rootNavigation: StackNavigationProp<Routes>;
  /** Called after a tip, instead of going back. */
  popToTop?: () => void;
  /** Set if the store was known when the flow was opened. */
  selectedStore?: PlatformStore;
}
