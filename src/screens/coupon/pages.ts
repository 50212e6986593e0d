/*
 * Maps the route names of the coupon area to their screens. A key can differ from its component's
 * name, and it is the key that counts for navigation.
 */
import type { PageCode } from '#/app/gate/lazyPage';

import { CouponStoreList } from './byStore/CouponStoreList';
import { StoreGuidance } from './byStore/StoreGuidance';
import { CouponScreen } from './CouponScreen';
import { CouponTab } from './CouponTab';
import { CouponDetailView } from './detail/CouponDetailView';
import { ShoppingDiscountCouponList } from './discount/ShoppingDiscountCouponList';
import { HumanCodeCouponView } from './HumanCodeCouponView';
import { CouponHomeView } from './list/CouponHomeView';
import { LotteryScreen } from './lottery/LotteryScreen';
import { UseCouponMultipleFlow } from './multiple/UseCouponMultipleFlow';
import { CouponFreeShoppingOrderScreen } from './order/CouponFreeShoppingOrderScreen';

/**
 * `closeOrder` and `leaveOrder` compare route names with 'CouponDetail', so renaming that key
 * would make them take the detail page for a list. Both order routes open the same screen.
 */
export const couponPages: PageCode = {
  COUPON: CouponTab,
  CouponScreen,
  HumanCodeCouponView,
  CouponList: CouponHomeView,
  CouponDetail: CouponDetailView,
  CouponStoreList,
  EmptyView: StoreGuidance,
  ShoppingDiscountCouponList,
  LotteryScreen,
  UseCouponMultipleFlow,
  CouponFreeShoppingOrder: CouponFreeShoppingOrderScreen,
  RewardUsageFreeShoppingOrder: CouponFreeShoppingOrderScreen,
};
