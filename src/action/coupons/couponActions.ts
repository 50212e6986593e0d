import { api } from '#/core/api/api';
import { Failure, unlessRefused } from '#/core/failure';
import type { CouponSummaryEntry, FetchedCoupons } from '#/database/records/coupon';
import type { FavoriteStore } from '#/database/records/store';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';
import {
  FetchCouponSummaryAction,
  type StateAction,
  UseCouponAction,
  UserFetchCouponCategoryAction,
  UserFetchCouponProductAction,
  UserFetchCouponsAction,
  UserFetchCouponsHistoryAction,
  UserSaveHumanCodeCoupon,
} from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { currentAccountId, currentRetailerId, entryOf } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';
import { logFailure, memberAction, required } from '#/store/thunk';

import { followedBy } from '../followedBy';
import { joined } from '../joined';
import { listAfterUses } from '../listAfterUses';
import { isFreeShoppingOrderCoupon } from './couponKinds';

/** Whose coupons to fetch. Without a store, those of the whole account. */
export interface CouponTarget {
  accountId: string;
  storeId?: string;
}

export interface FetchCouponsOptions {
  /** Fetches only the coupons of this favourite store. */
  filterOnStoreId?: string;
  fetchCouponAllAccount?: boolean;
  /** Overrides `filterOnStoreId`. */
  fetchCouponByStore?: CouponTarget;
}

function requireFeature(): void {
  if (!R.Constants.usingCouponFeature) throw new Failure('unexpected', 'COUPON_FEATURE_DISABLED');
}

function targetsOf(state: RootState, options: FetchCouponsOptions): CouponTarget[] {
  const { user } = state;
  const { filterOnStoreId, fetchCouponByStore, fetchCouponAllAccount } = options;
  const accountId = required(currentAccountId(state), 'ACCOUNT_NOT_FOUND');
  const accounts = required(user.accounts, 'ACCOUNT_NOT_FOUND');
  const ofAllAccounts = R.Constants.fetchCouponAllAccount || fetchCouponAllAccount;
  if (ofAllAccounts && accounts.length === 0) throw new Failure('unexpected', 'ACCOUNT_NOT_FOUND');
  if (R.Constants.fetchCouponByStore && !fetchCouponByStore && !filterOnStoreId && !fetchCouponAllAccount) {
    throw new Failure('unexpected', 'ignore fetchAllCoupons');
  }
  if (ofAllAccounts) {
    // The list begins with the coupons of the current account.
    const accountIds = new Set([accountId, ...accounts.map(({ account }) => account.id)]);
    return [...accountIds].map((id) => ({ accountId: id }));
  }
  if (fetchCouponByStore) return [fetchCouponByStore];
  if (!filterOnStoreId) return [{ accountId }];
  return user.favoriteStores
    .filter(({ id }) => id === filterOnStoreId)
    .map((store) => ({ accountId: store.accountId, storeId: store.id }));
}

const fetchCoupons = memberAction('fetchAllCoupons', async ({ getState }, options?: FetchCouponsOptions) => {
  requireFeature();
  const data = await listAfterUses(() =>
    Promise.all(
      targetsOf(getState(), options ?? {}).map(async ({ accountId, storeId }): Promise<FetchedCoupons> => {
        const coupons = await api.fetchAllCoupons(accountId, storeId);
        return { accountId, storeId, coupons };
      }),
    ),
  );
  return UserFetchCouponsAction.of({ data });
});

/** Fetches the products of those coupons that order goods. Those that the platform refuses stay as they are known. */
const fetchCouponProducts = memberAction(
  'fetchCouponProduct',
  async ({ getState }, groups: readonly FetchedCoupons[]) => {
    const orders = groups.flatMap(({ accountId, coupons = [] }) => {
      const retailerId = entryOf(getState(), accountId)?.retailer.id ?? '';
      return coupons
        .map(({ coupon }) => coupon)
        .filter(isFreeShoppingOrderCoupon)
        .map(({ id, redeemSettings }) => [id, { retailerId, productId: redeemSettings?.productId }] as const);
    });
    if (orders.length === 0) return undefined;
    const found = await Promise.all(
      [...new Map(orders)].map(async ([couponId, { retailerId, productId }]) => {
        const products = productId ? await unlessRefused(api.searchCouponProduct(retailerId, productId)) : [];
        const product = products ? products[0] : getState().user.couponProductMapping[couponId];
        return product ? [[couponId, product] as const] : [];
      }),
    );
    return UserFetchCouponProductAction.of({ couponProductMapping: Object.fromEntries(found.flat()) });
  },
);

/** Fetches the coupon badge's counts, one entry per account. Accounts that the platform refuses are left out. */
export async function fetchCouponSummaryAction(
  accountIds: readonly string[] | undefined,
  favoriteStores: readonly FavoriteStore[] = [],
): Promise<StateAction<'FETCH_COUPON_SUMMARY'>> {
  if (!accountIds?.length) throw new Failure('unexpected', 'ACCOUNT_NOT_FOUND');
  const entries = await Promise.all(
    accountIds.map(async (accountId): Promise<CouponSummaryEntry[]> => {
      const entry = { accountId, number: 0, numberOfUnreadExchangeCoupon: 0 };
      const storesSince = R.Constants.fetchCouponByStore
        ? favoriteStores.filter((store) => store.accountId === accountId).map(({ id }) => ({ storeId: id }))
        : undefined;
      if (storesSince?.length === 0) return [entry];
      const summary = await unlessRefused(api.fetchCouponSummary(accountId, storesSince));
      return summary ? [{ ...entry, number: summary.newEligibleCouponsFound ? 1 : 0 }] : [];
    }),
  );
  return FetchCouponSummaryAction.of({ couponSummaryByAccount: entries.flat() });
}

/** For the given accounts, by default for all accounts of the member. */
export const fetchCouponSummary = memberAction(
  'fetchCouponSummary',
  async ({ getState }, targets?: readonly Pick<CouponTarget, 'accountId'>[]) => {
    requireFeature();
    const { accounts, favoriteStores } = getState().user;
    const accountIds = targets?.map(({ accountId }) => accountId) ?? accounts?.map(({ account }) => account.id);
    return fetchCouponSummaryAction(accountIds, favoriteStores);
  },
);

/** When it resolves, the new coupons are in the database. Badge and products follow later. */
export const fetchAllCoupons = followedBy(
  fetchCoupons,
  ({ data }) => fetchCouponSummary(data.data),
  ({ data }) => fetchCouponProducts(data.data ?? []),
);

/**
 * The same for coupon lists that come to the front. The shell and the screen ask at the same time, and share one
 * request.
 */
export const fetchListedCoupons = joined(() => fetchAllCoupons());

export const fetchCouponsHistory = memberAction(
  'fetchCouponsHistory',
  async ({ getState }, options?: { accountId?: string; accountIds?: readonly string[] }) => {
    const current = required(currentAccountId(getState()), 'ACCOUNT_NOT_FOUND');
    const accounts = required(getState().user.accounts, 'ACCOUNT_NOT_FOUND');
    if (!couponLook().hasHistory) throw new Failure('unexpected', 'ignore coupon history for grusvel layout');
    const { fetchCouponAllAccount, fetchExpiredCoupons } = R.Constants;
    const accountIds = fetchCouponAllAccount
      ? accounts.map(({ account }) => account.id)
      : (options?.accountIds ?? [options?.accountId || current]);
    if (accountIds.length === 0) throw new Failure('unexpected', 'ACCOUNT_NOT_FOUND');
    const withExpired = R.Constants.fetchCouponsHistory && fetchExpiredCoupons && !R.Layout.multiSegmentCouponList;

    const redeemed = await Promise.all(accountIds.map((id) => api.fetchCouponsHistory(id)));
    const expired = await Promise.all(accountIds.map((id) => (withExpired ? api.fetchExpiredCoupons(id) : [])));
    return UserFetchCouponsHistoryAction.of({
      data: accountIds.map((accountId, i) => ({
        accountId,
        redeemedCoupons: redeemed[i] ?? [],
        expiredCoupons: expired[i] ?? [],
      })),
    });
  },
);

/**
 * Only for editions, which give the coupon before the account. The `status` of a refusal says why. The app itself uses
 * coupons through `redeemCoupon` in `redemption.ts`, which also handles lost answers.
 */
export const useCouponV4 = memberAction(
  'useCouponV4',
  async (
    { getState },
    couponId: string,
    accountId?: string,
    storeId?: string,
    quantity?: number,
    distributionId?: string,
    claimId?: string,
  ) => {
    const ownerId = accountId || currentAccountId(getState());
    if (!ownerId) throw new Failure('unexpected', "User hasn't been registered");
    // eslint-disable-next-line no-restricted-syntax -- the edition handles lost answers
    const { usageDetails } = await api.useCouponV4(ownerId, couponId, storeId, quantity, distributionId, claimId);
    return UseCouponAction.of(usageDetails ?? {});
  },
);

/** The stored categories stay if the platform sends none. */
export const fetchCouponCategories = memberAction('fetchCouponCategories', async ({ getState }) => {
  if (!api.getCouponCategories) {
    throw new Failure('unexpected', 'getCouponCategories not found in ApiService');
  }
  const retailerId = required(currentRetailerId(getState()), 'RETAILER_NOT_FOUND');
  try {
    const couponCategories = await api.getCouponCategories(retailerId);
    return couponCategories.length > 0 ? UserFetchCouponCategoryAction.of({ couponCategories }) : undefined;
  } catch (error) {
    return logFailure('fetchCouponCategories', error);
  }
});

/** Remembers the coupons that the member unlocked by typing a code, the newest first. */
export const saveHumanCodeCoupon =
  (couponIds: readonly string[]): Thunk<void> =>
  (dispatch, getState) => {
    const held = getState().user.humanCodeCouponIds;
    const news = couponIds.filter((id) => !held.includes(id));
    dispatch(UserSaveHumanCodeCoupon.of({ humanCodeCouponIds: [...news, ...held] }));
  };
