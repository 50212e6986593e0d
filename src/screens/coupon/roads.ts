/*
 * Takes a press on a coupon's controls to the place where the coupon is used, ordered with or
 * shown. The functions keep nothing themselves: the `desk` they receive carries the navigation,
 * the view and the store, and they act through it. The redeem press picks one road by the kind of
 * coupon and by the app's constants. Roads that end outside the popup hand the outcome to
 * `showUse`, together with what `before` returned for the same use.
 */
import { getShippingTypeTag, isFreeShoppingOrderCoupon, ShippingTypeTags } from '#/action/coupons/couponKinds';
import { refetchCoupons, wantedUse } from '#/action/coupons/redemption';
import { Analytics } from '#/core/analytics/Analytics';
import { Communication } from '#/core/communication';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';

import { before, redeemAtDesk, showUse } from './afterUse';
import type { ListedCoupon } from './coupons';
import { orderOf } from './couponState';
import { type Desk, isOnline, leavePage } from './desk';
import { openTapService } from './tapService';

function playLottery(desk: Desk, item: ListedCoupon): void {
  // `before` runs ahead of the navigation, so `since.page` is the page from which the lottery was
  // opened, not the lottery itself.
  const use = wantedUse(item);
  const since = before(desk, use);
  desk.rootNavigation.navigate('LotteryScreen', {
    lotteryItem: item,
    // Only `undefined` counts as success; even `null` takes the failure road. On failure the
    // coupon's detail page closes, if the lottery was opened from it, and the lists are fetched
    // again.
    async refreshCoupon(_couponId, error) {
      if (error === undefined) return showUse(desk, use, since);
      if (since.page?.name === 'CouponDetail') leavePage(desk, since.page);
      return desk.dispatch(refetchCoupons(use));
    },
  });
}

/** The button of a coupon was pressed. Each kind of coupon has its own road to the use. */
export function pressRedeem(desk: Desk, item: ListedCoupon, index?: number): void {
  const { coupon } = item;
  const isLottery = coupon.redeemStrategy === 'LOTTERY';
  // Logged ahead of the connection check, so a press without a connection counts too. A lottery
  // press does not log this event.
  if (!isLottery) Analytics.logEvent('show_coupon_redeem_view');
  if (!isOnline(desk)) return;
  if (isLottery) return playLottery(desk, item);
  // The order of these cases matters. A free shopping coupon gets its own order page even where
  // the tap service is switched on, and the tap service goes before the flow for several uses.
  if (isFreeShoppingOrderCoupon(coupon)) {
    const isDelivery = getShippingTypeTag(coupon) === ShippingTypeTags.COUPON_DELIVERY;
    const title = R.I18n.t(isDelivery ? 'coupon_general_shopping_order_title' : 'coupon_free_shopping_order_title');
    desk.stack?.navigate('CouponFreeShoppingOrder', { item: { title }, coupon: item });
  } else if (R.Constants.usingCouponByQuarvel) {
    void openTapService(desk, item);
  } else if (coupon.redeemSettings.allowMultipleUsagesAtOnce) {
    const redeemCouponAction = (use: Parameters<typeof redeemAtDesk>[1]) => redeemAtDesk(desk, use);
    desk.rootNavigation.navigate('UseCouponMultipleFlow', { coupon: item, redeemCouponAction });
  } else {
    desk.change({ popup: { item, index, showsCode: false } });
  }
}

/** Begins an order with the coupon, in the app's shop or on the store's page. */
export function orderViaApp(desk: Desk, item: ListedCoupon, mode?: number): void {
  Analytics.logEvent('show_coupon_redeem_view');
  if (!isOnline(desk)) return;
  const { segmentMode } = desk.view;
  // `??` keeps a mode of 0: with mode 0 and segment 1, `orderOf` receives 0 and 1, whereas `||`
  // would pass 1 twice.
  const order = orderOf(item, mode ?? segmentMode, segmentMode);
  if (!order) return;
  if ('url' in order) return void Communication.launchURL(order.url);
  const { storeInfo: store, couponId, accountId } = item;
  desk.close?.();
  // The retailer's id on the store itself wins over the nested one. Without a store both ids are
  // undefined.
  const coupon = { id: couponId, accountId, storeId: store?.id, retailerId: store?.retailerId ?? store?.retailer?.id };
  NavigationService.switchTab(order.tab, { coupon });
}

/** Works without a connection: the member has used the coupon already. */
export function showCode(desk: Desk, item: ListedCoupon, index?: number): void {
  Analytics.logEvent('show_coupon_qr_redeem_view');
  // Free shopping coupons are the exception and do need a connection.
  if (isFreeShoppingOrderCoupon(item.coupon) && !isOnline(desk)) return;
  desk.change({ popup: { item, index, showsCode: true } });
}

/** A coupon was used by something else than this step, such as an order. */
export async function showUseElsewhere(desk: Desk, item: ListedCoupon): Promise<void> {
  const use = wantedUse(item);
  await showUse(desk, use, before(desk, use));
}
