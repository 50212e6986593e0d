import type { NavigationProp } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

import type { SubscriptionCategory, SubscriptionProduct } from '#/core/api/types/shopping';
import type { BarStyle, Routes } from '#/core/navigation/routes';

import type { FaceCameraParameters } from '../routes';

export type CardNavigation = StackNavigationProp<Routes>;

/** What the pages that sell a card get from the page that holds their stack. */
export interface CardSale extends Omit<FaceCameraParameters, 'leftButtonIcon'> {
  /** Navigation of the route that holds the stack. */
  rootNavigation?: CardNavigation;
  barStyle?: BarStyle;
  /** The card that the member chose before. */
  item?: SubscriptionProduct;
  selectedCategory?: SubscriptionCategory;
  title?: string;
  /** "use": the member holds the card. */
  mode?: string;
  onUseSubscription?: (product: SubscriptionProduct) => void;
  /** Called if the member does not agree to the conditions. */
  disargeeHandler?: () => void;
  onBeforePurchasedSuccess?: (purchase: { data: SubscriptionProduct; navigation: NavigationProp<Routes> }) => void;
  onPurchasedSuccess?: (product: SubscriptionProduct) => void;
  /** Title of the payment page. */
  paymentTitle?: string;
}
