import type { CouponUsageDetails } from '#/core/api/types/coupon';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { createListeners } from '#/core/events/listeners';
import { Failure } from '#/core/failure';
import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import type { Thunk } from '#/store/dispatch';

import { getSessionInfo } from '../session/sessionInfo';
import { bookOnce, idOfUse, isRunning, lastUseOf } from './bookOnce';
import { fetchAllCoupons, fetchCouponsHistory, useCouponV4 as bookUse } from './couponActions';
import { openUses } from './openUses';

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
  | { kind: 'used'; details: CouponUsageDetails }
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
    const answer = await bookOnce({ couponId, accountId, claimId }, (requestId) =>
      dispatch(bookUse(couponId, accountId, storeId, quantity, distributionId, claimId, requestId)),
    );
    return answer.kind === 'done' ? { kind: 'used', details: answer.result.data } : answer;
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

/** Told which coupons turned out to be used: they must not be used once more by somebody who has not heard of it. */
export const settledUses = createListeners<[couponIds: readonly string[]]>();

/** After this long a request that has not arrived never will. */
const LONGEST_WAY = 60_000;

/**
 * Finds out what became of uses whose answer never came, such as when the app was closed in the middle, by looking and
 * not by using. Answers the coupons that turned out to be used, and whether others are still open.
 */
export const settleOpenUses = (): Thunk<Promise<{ used: string[]; isOpen: boolean }>> => async (dispatch, getState) => {
  const accounts = getState().user.accounts?.map(({ account }) => account.id) ?? [];
  const used: string[] = [];
  let isOpen = false;
  const uses = await openUses.all().catch(() => undefined);
  // The phone does not let them be read just now.
  if (!uses) return { used, isOpen: true };
  for (const open of uses) {
    // Of another member of this phone, or about to be answered. Without a history only the next press finds out.
    if (R.Layout.grusvelCoupon || !accounts.includes(open.accountId) || isRunning(open)) continue;
    const askedAt = Date.now();
    const isFetched = await dispatch(refetchCoupons(open));
    const isBooked = idOfUse(lastUseOf(open)) !== open.lastUse;
    if (isBooked) used.push(open.couponId);
    if (isBooked || (isFetched && askedAt - open.sentAt > LONGEST_WAY)) await openUses.remove(open);
    else isOpen = true;
  }
  if (used.length > 0) {
    settledUses.tell(used);
    // Some are paid with points.
    dispatch(getSessionInfo()).catch(() => undefined);
  }
  return { used, isOpen };
};
