import type { CouponInfo } from '#/database/records/coupon';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';

import type { CouponStore, ListedCoupon } from './coupons';

export type CouponPhase = 'usable' | 'unavailable' | 'used' | 'expired';

/** Only records of the history have `expired`. */
export function phaseOf({ expired, redeemRequirementsSatisfied }: CouponInfo): CouponPhase {
  if (expired !== undefined) return expired ? 'expired' : 'used';
  return redeemRequirementsSatisfied ? 'usable' : 'unavailable';
}

export const isPast = (phase: CouponPhase): phase is 'used' | 'expired' => phase === 'used' || phase === 'expired';

export type ButtonState = 'hidden' | 'disabled' | 'enabled';

/** The button that uses the coupon. Tickets take their colours from it too: what cannot be used is grey. */
export function redeemButton(phase: CouponPhase): ButtonState {
  if (phase === 'used') return 'hidden';
  return phase === 'usable' ? 'enabled' : 'disabled';
}

type OrderKind = 'TAKEOUT' | 'DELIVERY';
/** The kinds of order for which a coupon of each `displayUsage` can be used. */
const orderKinds: { [usage: string]: readonly OrderKind[] } = {
  TAKE_OUT: ['TAKEOUT'],
  DELIVERY: ['DELIVERY'],
  CODE_ONLY: ['DELIVERY', 'TAKEOUT'],
};
type OrderStore = Pick<
  CouponStore,
  'receiving' | 'systemSettingEnableTakeout' | 'systemSettingEnableDelivery' | 'takeoutUrl' | 'deliveryUrl'
>;

const takes = (store: OrderStore, kind: OrderKind): boolean =>
  kind === 'TAKEOUT' ? store.systemSettingEnableTakeout : store.systemSettingEnableDelivery;
const linkOf = (store: OrderStore, kind: OrderKind): string =>
  (kind === 'TAKEOUT' ? store.takeoutUrl : store.deliveryUrl) ?? '';

/** The button that begins an order with the coupon. */
export function orderButton(displayUsage: string, store?: OrderStore): ButtonState {
  if (!store) return 'hidden';
  const possible = orderKinds[displayUsage] ?? [];
  if (possible.some((kind) => takes(store, kind))) return store.receiving ? 'enabled' : 'disabled';
  const hasLink = possible.length === 1 && possible.some((kind) => linkOf(store, kind));
  return hasLink ? 'enabled' : 'hidden';
}

export type OrderStart = { tab: OrderKind } | { url: string } | undefined;

/**
 * Where an order with the coupon begins: in the app's own shop or on the store's page. If both delivery and take-away are
 * possible, the `segment` in which the member found the coupon decides.
 */
export function orderStart({ coupon, storeInfo }: ListedCoupon, segment: number): OrderStart {
  if (!storeInfo) return undefined;
  const possible = orderKinds[coupon.displayUsage] ?? [];
  const served = possible.filter((kind) => takes(storeInfo, kind));
  const choice = served.length > 0 ? served : possible;
  const ofSegment: OrderKind = segment === 0 ? 'DELIVERY' : 'TAKEOUT';
  const kind = choice.includes(ofSegment) ? ofSegment : (choice[0] ?? ofSegment);
  const hasShop = takes(storeInfo, kind) && storeInfo.receiving;
  if (coupon.redeemStrategy === 'SHOPPING_DISCOUNT' && hasShop) return { tab: kind };
  const url = linkOf(storeInfo, kind);
  return url ? { url } : undefined;
}

/** Tells in one line where the coupon can be used. */
export function storeLine({ coupon: { storeInfos }, retailerName }: CouponInfo): string {
  if (storeInfos.length === 1) return storeInfos[0]?.namePublic ?? '';
  if (storeInfos.length === 0) return retailerName;
  return retailerName + R.I18n.t('number_of_available_stores', { num: storeInfos.length });
}

export const limitText = ({ coupon: { redeemLimitPerAccount: no } }: CouponInfo): string =>
  no ? R.I18n.t('grant_limit_per_account', { no }) : R.I18n.t('grant_limit_per_account_empty');

/** Where the coupon's number stands: in a box of its own, on the card after the use, or as one of the text lines. */
export function numberPlace(): 'box' | 'afterUse' | 'line' {
  if (R.Layout.showHumanCodePopupAfterUseCoupon) return 'afterUse';
  return R.Layout.showCouponHumanCode ? 'box' : 'line';
}

const LINE_HEIGHT = 20;

export function ticketHeight(item: CouponInfo): number {
  const { humanCode, redeemSettings } = item.coupon;
  const isHistory = isPast(phaseOf(item));
  const place = numberPlace();
  let height = couponLook().ticketHeight;
  // On narrow phones, dates and stores take two lines.
  if (R.Dimens.isSmallWidth) height += LINE_HEIGHT;
  if (place === 'box' && (humanCode || !isHistory)) height += R.Dimens.COUPON_HUMAN_CODE_HEIGHT;
  if (place === 'line' && humanCode) height += LINE_HEIGHT;
  if (redeemSettings.allowMultipleUsagesAtOnce && !isHistory) height += LINE_HEIGHT;
  return height;
}
