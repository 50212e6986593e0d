import { CommonActions, StackActions } from '@react-navigation/native';

import { getShippingTypeTag, isFreeShoppingOrderCoupon, ShippingTypeTags } from '#/action/coupons/couponKinds';
import {
  type CouponUse,
  redeemCoupon,
  type Redemption,
  redemptionFailureKey,
  refetchCoupons,
  wantedUse,
} from '#/action/coupons/redemption';
import { lastUseOf } from '#/action/coupons/uses';
import type { StackHandle } from '#/app/gate/ScreenStack';
import type { MainNavigation } from '#/app/gate/shell';
import { Analytics } from '#/core/analytics/Analytics';
import { Communication } from '#/core/communication';
import { checkConnection } from '#/core/connectionCheck';
import { createListeners } from '#/core/events/listeners';
import { Toast } from '#/core/handles/toast';
import { returnToTab } from '#/core/navigation/tabs';
import { serverNow } from '#/core/serverClock';
import type { CouponInfo } from '#/database/records/coupon';
import { announce } from '#/platform/announce';
import { R } from '#/resource/registry';
import { retailerIdOf } from '#/store/selectors/membership';
import type { StoreAccess } from '#/store/thunk';

import { type ListedCoupon, SegmentMode } from './coupons';
import { orderStart } from './couponState';
import { hasHistorySegment } from './list/segments';
import { openTapService } from './tapService';

/** For the member to read why the coupon could not be used. */
const READING_TIME = 2000;

export interface CouponView {
  /** Position of the segment in front. */
  segmentMode: number;
  /** Lies over the coupon screens: a coupon to use, or the code of a used one. */
  popup?: { item: ListedCoupon; index?: number; showsCode: boolean };
  /** The record of the last use that was made here. */
  lastUsed?: CouponInfo;
  /** A coupon was used, and the lists could not be fetched since then. */
  isBehind: boolean;
}

/** The tab or page around the coupon screens. */
export interface CouponHost {
  /** Of the main stack. */
  rootNavigation: MainNavigation;
  /** Closes the page around the coupon screens. A tab has none. */
  close?: () => void;
}

type StackPage = ReturnType<CouponController['topPage']>;

/**
 * Everything that the coupon screens of one stack know and do; the screens themselves only draw.
 *
 * The methods stand in the order in which a use runs through them: the member presses the button of a coupon
 * (`pressRedeem`) and confirms in the popup (`confirmPopup`), the request is sent (`redeem`), and the member sees the
 * record of the use (`showUse`) or why there is none.
 */
export class CouponController implements StoreAccess {
  readonly dispatch: StoreAccess['dispatch'];
  readonly getState: StoreAccess['getState'];
  readonly rootNavigation: MainNavigation;
  private readonly closeHost?: () => void;

  /** The navigation of the coupon screens. Null while they are not mounted. */
  stack: StackHandle | null = null;
  readonly onStack = (stack: StackHandle | null): void => {
    this.stack = stack;
  };

  view: CouponView = { segmentMode: SegmentMode.ALL, isBehind: false };
  private readonly listeners = createListeners();
  readonly subscribe = this.listeners.add;

  constructor({ dispatch, getState }: StoreAccess, { rootNavigation, close }: CouponHost) {
    this.dispatch = dispatch;
    this.getState = getState;
    this.rootNavigation = rootNavigation;
    this.closeHost = close;
  }

  change(news: Partial<CouponView>): void {
    this.view = { ...this.view, ...news };
    this.listeners.tell();
  }

  readonly updateSegmentMode = (segmentMode: number): void => this.change({ segmentMode });

  // 1. The button of a coupon

  /** Opens the popup, or the page on which this kind of coupon is used. */
  readonly pressRedeem = (item: ListedCoupon, index?: number): void => {
    const { coupon } = item;
    const isLottery = coupon.redeemStrategy === 'LOTTERY';
    if (!isLottery) Analytics.logEvent('show_coupon_redeem_view');
    if (!checkConnection(this)) return;
    if (isLottery) this.openLottery(item);
    else if (isFreeShoppingOrderCoupon(coupon)) this.openOrderOfGoods(item);
    else if (R.Constants.usingCouponByQuarvel) void openTapService(this, item);
    else if (coupon.redeemSettings.allowMultipleUsagesAtOnce) {
      this.rootNavigation.navigate('UseCouponMultipleFlow', { coupon: item, redeemCouponAction: this.redeem });
    } else this.change({ popup: { item, index, showsCode: false } });
  };

  /** The lottery screen sends the request itself. */
  private openLottery(item: ListedCoupon): void {
    const use = wantedUse(item);
    const page = this.topPage();
    this.rootNavigation.navigate('LotteryScreen', {
      lotteryItem: item,
      refreshCoupon: (_couponId, error) => {
        if (error !== undefined) return this.leaveRefused(use, page);
        this.showRecord(page, lastUseOf(use));
        return this.catchUp(use);
      },
    });
  }

  private openOrderOfGoods(item: ListedCoupon): void {
    const isDelivery = getShippingTypeTag(item.coupon) === ShippingTypeTags.COUPON_DELIVERY;
    const title = R.I18n.t(isDelivery ? 'coupon_general_shopping_order_title' : 'coupon_free_shopping_order_title');
    this.stack?.navigate('CouponFreeShoppingOrder', { item: { title }, coupon: item });
  }

  // 2. The popup

  /** The member pressed the button of the popup (`CouponRedeemView`), which shows why a coupon could not be used. */
  readonly confirmPopup = async (use: CouponUse): Promise<Redemption> => {
    const redemption = await this.redeem(use);
    // The member may have closed the popup before the answer, and opened that of another coupon.
    const isOpen = this.view.popup?.item.couponId === use.couponId;
    if (redemption.kind !== 'used') {
      if (!isOpen) Toast.tell(redemptionFailureKey(redemption));
    } else if (isOpen) {
      const { record } = redemption;
      const showsCode = R.Layout.showHumanCodePopupAfterUseCoupon && Boolean(record?.coupon.humanCode);
      this.change({ popup: record && showsCode ? { item: record, showsCode } : undefined });
    }
    return redemption;
  };

  readonly closePopup = (): void => this.change({ popup: undefined });

  /** Shows the code of a used coupon again. This also works offline. */
  readonly showCode = (item: ListedCoupon, index?: number): void => {
    Analytics.logEvent('show_coupon_qr_redeem_view');
    if (isFreeShoppingOrderCoupon(item.coupon) && !checkConnection(this)) return;
    this.change({ popup: { item, index, showsCode: true } });
  };

  // 3. The use

  /** Uses the coupon, and leads the member to the record of the use. Never throws. */
  readonly redeem = async (use: CouponUse): Promise<Redemption & { record?: CouponInfo }> => {
    const page = this.topPage();
    const isPopupOpen = this.view.popup !== undefined;
    const redemption = await this.dispatch(redeemCoupon(use));
    if (redemption.kind === 'used') {
      announce(R.I18n.t('coupon_use_done', { name: use.title ?? '' }));
      return { ...redemption, record: this.showUse(use, page) };
    }
    if (redemption.kind === 'refused') void this.leaveRefused(use, page, isPopupOpen ? READING_TIME : 0);
    return redemption;
  };

  // 4. After the use

  /** The coupon has been used: leads the member to the app's own record, and fetches the lists. */
  private showUse(use: CouponUse, page: StackPage): CouponInfo | undefined {
    const last = lastUseOf(use);
    const record = last && { ...last, quantity: use.quantity };
    this.showRecord(page, record);
    void this.catchUp(use);
    return record;
  }

  /** If the lists cannot be fetched, `useCouponNews` calls this again when the connection is back. */
  async catchUp(use?: CouponUse): Promise<void> {
    this.change({ isBehind: true });
    if (await this.dispatch(refetchCoupons(use))) this.change({ isBehind: false });
  }

  /** Opens the history, if the edition has one. A page of the coupon that is open by then shows the record. */
  showHistory(record: CouponInfo | undefined): void {
    const segmentMode = hasHistorySegment() ? SegmentMode.HISTORY : this.view.segmentMode;
    this.change({ segmentMode, lastUsed: record ?? this.view.lastUsed });
  }

  /** Shows the history and opens the record. An open page of the coupon shows the record by itself. */
  showRecord(page: StackPage, record: CouponInfo | undefined): void {
    this.showHistory(record);
    const isShown = R.Constants.displayCouponDetailHistory && record !== undefined;
    if (page?.name === 'CouponList' && isShown && this.isOnTop(page)) {
      this.stack?.dispatch(StackActions.push('CouponDetail', { item: record }));
    }
    if (page?.name === 'CouponDetail' && !isShown) this.leave(page);
  }

  /** The platform refused the use: the coupon's page closes, and the lists are fetched. */
  private leaveRefused(use: CouponUse, page: StackPage, readingTime = 0): Promise<boolean> {
    if (page?.name === 'CouponDetail') setTimeout(() => this.leave(page), readingTime);
    return this.dispatch(refetchCoupons(use));
  }

  /**
   * The member may use the coupon on a web page. Only the platform knows whether they did, so the returned function
   * asks it after the page has closed.
   */
  readonly expectUse = (item: ListedCoupon, accountId: string): (() => Promise<void>) => {
    const page = this.topPage();
    const openedAt = serverNow();
    return async () => {
      if (!(await this.dispatch(refetchCoupons({ accountId })))) return;
      const record = lastUseOf(item, openedAt);
      if (record) this.showRecord(page, record);
    };
  };

  /** The coupon was used without `redeem`, such as by an order of goods. */
  readonly refreshCoupon = (item: ListedCoupon): void => {
    this.showUse(wantedUse(item), this.topPage());
  };

  // Orders through the app

  /** Begins an order with the coupon, in the app's shop or on the store's page. */
  readonly orderViaApp = (item: ListedCoupon, segment = this.view.segmentMode): void => {
    Analytics.logEvent('show_coupon_redeem_view');
    if (!checkConnection(this)) return;
    const start = orderStart(item, segment);
    if (!start) return;
    if ('url' in start) return void Communication.launchURL(start.url);
    const { storeInfo: store, couponId: id, accountId } = item;
    const retailerId = store && retailerIdOf(store);
    const coupon = { id, accountId, storeId: store?.id, retailerId };
    returnToTab(this.rootNavigation, start.tab, { coupon });
  };

  // What the steps share

  /** The page in front in the coupon stack. Pages of the main stack may lie over it. */
  topPage() {
    const state = this.stack?.getState();
    return state?.routes[state.index];
  }

  private isOnTop(page: StackPage): boolean {
    return page !== undefined && this.topPage()?.key === page.key;
  }

  /** Closes the page, unless the member has already left it. */
  private leave(page: StackPage): void {
    if (!this.isOnTop(page)) return;
    if (this.stack?.getState().index === 0) this.closeHost?.();
    else this.stack?.dispatch({ ...CommonActions.goBack(), source: page?.key });
  }
}
