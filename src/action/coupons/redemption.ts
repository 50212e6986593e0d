import { api } from '#/core/api/api';
import type { CouponUsageDetails } from '#/core/api/types/coupon';
import type { Answer } from '#/core/askUntilKnown';
import type { Kind } from '#/core/bookings/bookings';
import type { Booked } from '#/core/bookings/notes';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Failure } from '#/core/failure';
import { NavigationService } from '#/core/navigation/NavigationService';
import { CLOCK_ERROR } from '#/core/serverClock';
import { Database } from '#/database/Database';
import type { CouponHistoryRow, CouponInfo } from '#/database/records/coupon';
import { couponLook } from '#/resource/couponLook';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import type { Thunk } from '#/store/dispatch';
import { currentAccountId } from '#/store/selectors/membership';
import { getAppState } from '#/store/store';
import type { StoreAccess } from '#/store/thunk';

import { bookings, bookingTexts, useTexts } from '../bookings';
import { noteUse } from '../listAfterUses';
import { fetchAllCoupons, fetchCouponsHistory } from './couponActions';

/** A coupon use that the member asks for. */
export interface CouponUse {
  couponId: string;
  /** For news about the use. */
  title?: string;
  /** The member pays for the coupon with points, or draws a prize with it. By default, they use it at the till. */
  purpose?: 'use' | 'exchange' | 'draw';
  /** The current account if absent or empty. */
  accountId?: string;
  /** The store where the coupon is used, if known. */
  storeId?: string;
  /** 1 if absent. */
  quantity?: number;
  distributionId?: string;
  claimId?: string;
}

/** The outcome of a use. The member gets a different text for each of the three. */
export type Redemption =
  | { kind: 'used'; details: CouponUsageDetails }
  /**
   * "refused": this press has not used it, or news tell of it. "unknown": it may have. Until that is known, another press
   * repeats the same request and never uses the coupon twice.
   */
  | Extract<Answer<never>, { error: unknown }>;

/** The use of a listed coupon. It names the store only in editions that list coupons by store. */
export const wantedUse = (item: CouponInfo & { storeInfo?: { id: string } }): CouponUse => ({
  couponId: item.couponId,
  title: item.coupon.title,
  accountId: item.accountId,
  distributionId: item.distributionId,
  claimId: item.claimId,
  storeId: R.Layout.couponStoreList ? item.storeInfo?.id : undefined,
});

/**
 * Uses a coupon once or not at all. Every screen must use coupons through this function. It never throws, and it does
 * not refresh the lists: `refetchCoupons` does. If the member no longer sees the page by then, a popup tells the outcome.
 */
export const redeemCoupon =
  (
    { couponId, title = '', purpose = 'use', storeId, quantity, distributionId, claimId, ...wanted }: CouponUse,
    isThere = NavigationService.watchPage(),
  ): Thunk<Promise<Redemption>> =>
  async (_dispatch, getState) => {
    const accountId = wanted.accountId || currentAccountId(getState());
    if (!accountId) return { kind: 'refused', error: new Failure('unexpected', "User hasn't been registered") };
    const times = quantity && quantity > 1 ? ` ${R.I18n.t('coupon_used_at_once', { quantity })}` : '';
    const kind = { use: couponUses, exchange: exchanges, draw: draws }[purpose];
    const answer = await kind.book(
      { couponId, accountId, claimId, name: title + times, storeId, quantity, amount: quantity },
      (requestId) => api.useCouponV4(accountId, couponId, storeId, quantity, distributionId, claimId, requestId),
      isThere,
    );
    return answer.kind === 'done' ? { kind: 'used', details: answer.result.usageDetails ?? {} } : answer;
  };

/** Locale key of the text for a use that did not succeed. */
export function redemptionFailureKey({ kind, error }: Exclude<Redemption, { kind: 'used' }>): LocaleKey {
  if (kind === 'unknown') return 'booking_unknown';
  const status = error instanceof Failure ? error.status : undefined;
  if (status === 13 || status === 400) return 'coupon_cannot_be_used';
  return ErrorMessageFactory.get(error, false) as LocaleKey;
}

/**
 * Fetches the coupon history of the current account and of the given one. The stored history holds several accounts and
 * each fetch replaces it, so accounts that it already shows are fetched again too.
 */
export const refetchHistory =
  (accountId?: string): Thunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const state = getState();
    const listed = Database.getCouponsHistory().map((row) => row.accountId);
    const shown = new Set([currentAccountId(state), accountId, ...listed]);
    const accountIds = state.user.accounts?.map(({ account }) => account.id).filter((id) => shown.has(id));
    return dispatch(fetchCouponsHistory({ accountIds }));
  };

/**
 * Refreshes the coupons, then the history. Returns whether that worked. A failure here says nothing about an earlier
 * use. Editions that fetch coupons by store refresh only that store's coupons.
 */
export const refetchCoupons =
  ({ accountId, storeId }: { accountId?: string; storeId?: string } = {}): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const target = {
      accountId: accountId || (currentAccountId(getState()) ?? ''),
      storeId: R.Constants.fetchCouponByStore ? storeId : undefined,
    };
    try {
      await dispatch(fetchAllCoupons({ fetchCouponByStore: target }));
      if (couponLook().hasHistory) await dispatch(refetchHistory(accountId));
      return true;
    } catch {
      // The actions have logged the error.
      return false;
    }
  };

interface SpentCoupon extends Booked {
  couponId: string;
  claimId?: string;
  storeId?: string;
  quantity?: number;
}

const spending: Pick<Kind<SpentCoupon, StoreAccess>, 'key' | 'find' | 'onBooked' | 'mayRepeat'> = {
  key: ['accountId', 'couponId', 'claimId'],
  async find({ dispatch }, { what, since }) {
    const { couponId, accountId, claimId } = what;
    // Without a history, only another press can find out about the use.
    if (!(await dispatch(refetchCoupons({ accountId }))) || !couponLook().hasHistory) return undefined;
    const isSame = (row: CouponHistoryRow) =>
      !row.isUnlisted && row.accountId === accountId && (!claimId || !row.claimId || row.claimId === claimId);
    return Database.getUses(couponId).some((row) => isSame(row) && (row.redeemDate?.getTime() ?? 0) >= since);
  },
  /** The platform's lists may come late or not at all, and the coupon must not be offered again. */
  onBooked({ what, since }, isListed) {
    noteUse();
    // Another member may have signed in since.
    if (isListed || !getAppState().user.accounts?.some(({ account }) => account.id === what.accountId)) return;
    Database.spendCoupon(what);
    if (couponLook().hasHistory) Database.addUse({ ...what, sentAt: since + CLOCK_ERROR });
  },
  /** After several uses at once, the member chooses on the coupon's page how many more. */
  mayRepeat: ({ couponId, quantity = 1 }) => quantity === 1 && !Database.checkUnavailableCouponClaim(couponId),
};

const couponUses = bookings.of<SpentCoupon>({
  ...spending,
  name: 'coupon',
  texts: { ...useTexts, advice: 'coupon_use_advice' },
});

const exchanges = bookings.of<SpentCoupon>({
  ...spending,
  name: 'exchange',
  isShownAtTill: true,
  texts: {
    booked: 'exchange_booked',
    refused: 'exchange_refused',
    stuck: 'exchange_stuck',
    lost: 'exchange_lost',
    advice: 'coupon_use_advice',
    question: 'exchange_question',
    again: 'exchange_again',
  },
});

/** The platform tells the prize only once. Afterwards, it is one of the coupons. */
const draws = bookings.of<SpentCoupon>({
  ...spending,
  name: 'draw',
  texts: {
    booked: 'draw_booked',
    refused: 'draw_refused',
    stuck: 'draw_stuck',
    lost: 'draw_lost',
    question: 'draw_question',
    again: 'draw_again',
  },
});

/** Orders that a coupon pays for. */
export const couponOrders = bookings.of<SpentCoupon>({
  ...spending,
  name: 'couponOrder',
  texts: {
    ...bookingTexts,
    stuck: 'order_stuck',
    lost: 'order_lost',
    question: 'order_question',
    again: 'order_again',
  },
});

/**
 * Notifies when a popup is going to tell about an uncertain use, which it cannot while a card for the till is open.
 * `isBooked`: nobody may be offered the coupon again. Otherwise the outcome stays unknown.
 */
export const settledUses = {
  add: (listener: (couponId: string, isBooked: boolean) => void) =>
    bookings.changes.add(({ state, what }) => {
      const isBooked = state === 'booked';
      if (!('couponId' in what) || !(isBooked || state === 'stuck' || state === 'lost')) return;
      listener((what as SpentCoupon).couponId, isBooked);
    }),
};
