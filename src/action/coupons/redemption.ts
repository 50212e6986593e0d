import type { CouponUsageDetails } from '#/core/api/types/coupon';
import { isBooked, type Kind, type News } from '#/core/bookings/bookings';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Failure } from '#/core/failure';
import { Database } from '#/database/Database';
import type { CouponHistoryRow, CouponInfo } from '#/database/records/coupon';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import type { Thunk } from '#/store/dispatch';
import type { StoreAccess } from '#/store/thunk';

import { bookings } from '../bookings';
import { fetchAllCoupons, fetchCouponsHistory, useCouponV4 as bookUse } from './couponActions';

/** What the member uses. */
export interface CouponUse {
  couponId: string;
  /** The current one when absent or empty. */
  accountId?: string;
  /** Where it is used, when that is known. */
  storeId?: string;
  /** One when absent. */
  quantity?: number;
  distributionId?: string;
  claimId?: string;
}

/** How it went. The member is told each of the three in other words. */
export type Redemption =
  | {
      kind: 'used';
      details: CouponUsageDetails;
      /** An earlier press may be what was booked: both are one use. */
      isSettled?: boolean;
    }
  /** Surely not used: the platform said no, or was never asked. */
  | { kind: 'refused'; error: unknown }
  /** It may have been used. Until that is known, another press asks for the same use once more, never for a second. */
  | { kind: 'unknown'; error: unknown };

/** The parts of a listed coupon that its use names; the store where coupons are listed by store. */
export const wantedUse = (item: CouponInfo & { storeInfo?: { id: string } }): CouponUse => ({
  couponId: item.couponId,
  accountId: item.accountId,
  distributionId: item.distributionId,
  claimId: item.claimId,
  storeId: R.Layout.couponStoreList ? item.storeInfo?.id : undefined,
});

/**
 * Uses a coupon, once or not at all: the one step that every road takes. Never fails. It does not fetch the lists:
 * `refetchCoupons` does.
 */
export const redeemCoupon =
  ({ couponId, storeId, quantity, distributionId, claimId, ...wanted }: CouponUse): Thunk<Promise<Redemption>> =>
  async (dispatch, getState) => {
    const accountId = wanted.accountId || getState().user.currentAccountId;
    if (!accountId) return { kind: 'refused', error: new Failure('unexpected', "User hasn't been registered") };
    const outcome = await couponUses.book({ couponId, accountId, claimId }, (requestId) =>
      dispatch(bookUse(couponId, accountId, storeId, quantity, distributionId, claimId, requestId)),
    );
    if (!isBooked(outcome)) return outcome;
    return { kind: 'used', details: outcome.result.data, isSettled: outcome.kind === 'settled' };
  };

/** The key of the text for a use that was not a success. */
export function redemptionFailureKey({ kind, error }: Exclude<Redemption, { kind: 'used' }>): LocaleKey {
  if (kind === 'unknown') return 'coupon_use_unknown';
  const status = error instanceof Failure ? error.status : undefined;
  if (status === 13 || status === 400) return 'coupon_cannot_be_used';
  return ErrorMessageFactory.get(error, false) as LocaleKey;
}

/**
 * The uses of the current account and of the given one. One list holds those of all accounts, and each fetch replaces
 * it: what the member has seen there is fetched too.
 */
export const refetchHistory =
  (accountId?: string): Thunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const { accounts, currentAccountId } = getState().user;
    const shown = new Set([currentAccountId, accountId, ...Database.getCouponsHistory().map((row) => row.accountId)]);
    const accountIds = accounts?.map(({ account }) => account.id).filter((id) => shown.has(id));
    return dispatch(fetchCouponsHistory({ accountIds }));
  };

/**
 * Has both lists as the platform has them now, the coupons first. Answers whether that worked: it says nothing of a use
 * before it, which stays as it was. In editions that fetch by store, those of the store.
 */
export const refetchCoupons =
  ({ accountId, storeId }: { accountId?: string; storeId?: string } = {}): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const target = {
      accountId: accountId || getState().user.currentAccountId || '',
      storeId: R.Constants.fetchCouponByStore ? storeId : undefined,
    };
    try {
      await dispatch(fetchAllCoupons({ fetchCouponByStore: target }));
      if (!R.Layout.grusvelCoupon) await dispatch(refetchHistory(accountId));
      return true;
    } catch {
      // The actions have logged it.
      return false;
    }
  };

/** The coupon that is spent, and whose it is. */
export interface SpentCoupon {
  couponId: string;
  accountId: string;
  claimId?: string;
}

const spending: Pick<Kind<SpentCoupon, StoreAccess>, 'key' | 'find'> = {
  key: ['accountId', 'couponId', 'claimId'],
  async find({ dispatch }, { what, since }) {
    const { couponId, accountId, claimId } = what;
    if (!(await dispatch(refetchCoupons(what)))) throw new Failure('unreachable', 'The history cannot be had');
    // There is no history there: only another press finds out.
    if (R.Layout.grusvelCoupon) return [];
    const isSame = (row: CouponHistoryRow) =>
      row.accountId === accountId && (!claimId || !row.claimId || row.claimId === claimId);
    const times = Database.getUses(couponId)
      .filter(isSame)
      .map(({ redeemDate }) => redeemDate?.getTime() ?? 0);
    return times.filter((time) => time >= since);
  },
};

const couponUses = bookings.of<SpentCoupon>({
  ...spending,
  name: 'coupon',
  texts: { found: 'coupon_use_settled', stuck: 'coupon_use_stuck', lost: 'coupon_use_lost' },
});

/** Orders that a coupon pays for. */
export const couponOrders = bookings.of<SpentCoupon>({
  ...spending,
  name: 'couponOrder',
  texts: { found: 'coupon_order_settled', stuck: 'coupon_order_stuck', lost: 'coupon_order_lost' },
});

const isSpent = ({ kind, note }: News): boolean => kind === 'found' && 'couponId' in note.what;

/** Told which coupons turned out to be used: they must not be used once more by somebody who has not heard of it. */
export const settledUses = {
  add: (listener: (couponIds: readonly string[]) => void) =>
    bookings.news.add((news) => {
      if (isSpent(news)) listener([(news.note.what as SpentCoupon).couponId]);
    }),
};
