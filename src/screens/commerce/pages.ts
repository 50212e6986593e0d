/*
 * Ties route names to the components that show them, for the shop, takeout, delivery, coins and
 * cards. The keys have to match the names used for navigation, whose parameters `routes.ts`
 * declares.
 */
import type { PageCode } from '#/app/gate/lazyPage';

import { cardPages } from './cards/cardPages';
import { CoinInputView } from './coins/CoinInputView';
import { CoinListView } from './coins/CoinListView';
import { CoinScreen } from './coins/CoinScreen';
import { DeliveryHomeView } from './delivery/DeliveryHomeView';
import { DeliveryPickAddressView } from './delivery/DeliveryPickAddressView';
import { DeliveryTab } from './delivery/DeliveryTab';
import { DeliveryWebPageView } from './delivery/DeliveryWebPageView';
import { OnlineShoppingContainer } from './shop/OnlineShoppingContainer';
import { OnlineShopTab } from './shop/OnlineShopTab';
import { TakeOutSearchMapView } from './takeout/TakeOutSearchMapView';
import { TakeOutStoresView } from './takeout/TakeOutStoresView';
import { TakeOutTab } from './takeout/TakeOutTab';

/**
 * The spread comes last, so an entry of `cardPages` with the same key would replace one above it.
 * `CoinScreen` is written in shorthand: renaming the import would also rename the route.
 */
export const commercePages: PageCode = {
  ONLINE_SHOP: OnlineShopTab,
  // One page for three routes. `routes.ts` says which of them get a top bar.
  OnlineShopping: OnlineShoppingContainer,
  OnlineShoppingScreen: OnlineShoppingContainer,
  TakeOut: OnlineShoppingContainer,

  TAKEOUT: TakeOutTab,
  SearchMapStore: TakeOutSearchMapView,
  StoresView: TakeOutStoresView,

  DELIVERY: DeliveryTab,
  DeliveryHome: DeliveryHomeView,
  DeliveryPickAddress: DeliveryPickAddressView,
  DeliveryWebPage: DeliveryWebPageView,

  CoinScreen,
  CoinList: CoinListView,
  CoinInput: CoinInputView,

  ...cardPages,
};
