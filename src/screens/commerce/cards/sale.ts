import type { NavigationProp } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

import type { SubscriptionCategory, SubscriptionProduct } from '#/core/api/types/shopping';
import type { BarStyle, Routes } from '#/core/navigation/routes';

import type { FaceCameraParameters } from '../routes';

export type CardNavigation = StackNavigationProp<Routes>;

/** What the pages that sell a card get from the page around their stack. */
export interface CardSale extends Omit<FaceCameraParameters, 'leftButtonIcon'> {
  /** Of the route that holds the stack. */
  rootNavigation?: CardNavigation;
  barStyle?: BarStyle;
  /** What the member chose before. */
  item?: SubscriptionProduct;
  selectedCategory?: SubscriptionCategory;
  title?: string;
  /** "use": the member holds the card. */
  mode?: string;
  onUseSubscription?: (product: SubscriptionProduct) => void;
  /** The member does not agree to the conditions. */
  disargeeHandler?: () => void;
  onBeforePurchasedSuccess?: (purchase: { data: SubscriptionProduct; navigation: NavigationProp<Routes> }) => void;
  onPurchasedSuccess?: (product: SubscriptionProduct) => void;
  /** Over the page on which the member pays. */
  paymentTitle?: string;
}
