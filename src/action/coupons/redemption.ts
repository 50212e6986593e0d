import type { CouponUsageDetails } from '#/core/api/types/coupon';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Failure } from '#/core/failure';
import { Database } from '#/database/Database';
import type { CouponHistoryRow, CouponInfo } from '#/database/records/coupon';
import { crypto } from '#/platform/crypto';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import type { Thunk } from '#/store/dispatch';

import { askUntilKnown } from './askUntilKnown';
import { fetchAllCoupons, fetchCouponsHistory, useCouponV4 as bookUse } from './couponActions';
import { type OpenUse, openUses } from './openUses';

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

const running = new Map<string, Promise<Redemption>>();

const keyOf = ({ couponId, accountId, storeId, quantity, distributionId, claimId }: CouponUse): string =>
  JSON.stringify([accountId, couponId, storeId || '', quantity ?? 1, distributionId || '', claimId || '']);

/** The coupon's last use that this phone knows of. */
export const lastUseOf = ({ couponId, accountId }: CouponUse): CouponHistoryRow | undefined =>
  Database.getUses(couponId).find((row) => !accountId || row.accountId === accountId);

/** Tells uses apart; empty for none. */
export const idOfUse = (row: CouponHistoryRow | undefined): string =>
  row?.redeemId || row?.usageId || row?.redeemDate?.toISOString() || '';

const book =
  (use: CouponUse, key: string): Thunk<Promise<Redemption>> =>
  async (dispatch) => {
    const known = await openUses.find(key);
    const open: OpenUse = known ?? {
      key,
      requestId: crypto.randomUUID(),
      couponId: use.couponId,
      accountId: use.accountId ?? '',
      sentAt: Date.now(),
      lastUse: idOfUse(lastUseOf(use)),
    };
    // Before it is sent: an app that is closed in the middle must know that it asked.
    await openUses.put(open);
    const { couponId, accountId, storeId, quantity, distributionId, claimId } = use;
    const ask = () =>
      dispatch(bookUse(couponId, accountId, storeId, quantity, distributionId, claimId, open.requestId));
    const answer = await askUntilKnown(ask, known !== undefined);
    if (answer.kind !== 'unknown') await openUses.remove(key);
    return answer.kind === 'done' ? { kind: 'used', details: answer.result.data } : answer;
  };

/**
 * Uses a coupon, once or not at all: the one step that every road takes. Never fails. A second press meanwhile gets the
 * outcome of the first. It does not fetch the lists: `refetchCoupons` does.
 */
export const redeemCoupon =
  (wanted: CouponUse): Thunk<Promise<Redemption>> =>
  (dispatch, getState) => {
    const use = { ...wanted, accountId: wanted.accountId || getState().user.currentAccountId };
    if (!use.accountId) {
      return Promise.resolve({ kind: 'refused', error: new Failure('unexpected', "User hasn't been registered") });
    }
    const key = keyOf(use);
    const redemption = running.get(key) ?? dispatch(book(use, key)).finally(() => running.delete(key));
    running.set(key, redemption);
    return redemption;
  };

/** The key of the text for a use that was not a success. */
export function redemptionFailureKey({ kind, error }: Exclude<Redemption, { kind: 'used' }>): LocaleKey {
  if (kind === 'unknown') return 'coupon_use_unknown';
  const status = error instanceof Failure ? error.status : undefined;
  if (status === 13 || status === 400) return 'coupon_cannot_be_used';
  return ErrorMessageFactory.get(error, false) as LocaleKey;
}

/**
 * Has both lists as the platform has them now, the coupons first. Answers whether that worked: it says nothing of a use
 * before it, which stays as it was. In editions that fetch by store, those of the store.
 */
export const refetchCoupons =
  ({ accountId, storeId }: { accountId?: string; storeId?: string } = {}): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const target = { accountId: accountId || getState().user.currentAccountId || '', storeId };
    const options = R.Constants.fetchCouponByStore ? { fetchCouponByStore: target } : undefined;
    try {
      await dispatch(fetchAllCoupons(options));
      if (!R.Layout.grusvelCoupon) await dispatch(fetchCouponsHistory(options && target));
      return true;
    } catch {
      // The actions have logged it.
      return false;
    }
  };

/** After this long a request that has not arrived never will. */
const LONGEST_WAY = 60_000;

/**
 * Finds out what became of uses whose answer never came, such as when the app was closed in the middle, by looking and
 * not by using. Answers the coupons that turned out to be used, and whether others are still open.
 */
export const settleOpenUses = (): Thunk<Promise<{ used: string[]; isOpen: boolean }>> => async (dispatch, getState) => {
  const accounts = getState().user.accounts?.map(({ account }) => account.id) ?? [];
  const isOurs = ({ key, accountId }: OpenUse) => accounts.includes(accountId) && !running.has(key);
  const used: string[] = [];
  let isOpen = false;
  for (const open of (await openUses.all()).filter(isOurs)) {
    const { key, couponId, accountId, sentAt, lastUse } = open;
    const askedAt = Date.now();
    const isFetched = await dispatch(refetchCoupons({ accountId }));
    const isBooked = idOfUse(lastUseOf({ couponId, accountId })) !== lastUse;
    if (isBooked) used.push(couponId);
    if (isBooked || (isFetched && askedAt - sentAt > LONGEST_WAY)) await openUses.remove(key);
    else isOpen = true;
  }
  return { used, isOpen };
};
