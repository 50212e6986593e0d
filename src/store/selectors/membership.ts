import type { Account, AccountEntry } from '#/core/api/types/session';
import type { PlatformStore } from '#/core/api/types/store';

import type { StoreState } from '../slices/store';
import type { UserState } from '../slices/user';

// Which account? Most chains are one retailer, and their members have one account: then all of these agree. A chain of
// several retailers has an account for each one that the member has joined.

interface MemberState {
  user: Pick<UserState, 'accounts' | 'currentAccountId'>;
}
interface RetailerState {
  store: Pick<StoreState, 'retailers' | 'retailerSelected'>;
}

/** For what belongs to the member and not to one retailer: their name and number, member cards, orders, the ranking. */
export const firstAccount = ({ user }: MemberState): AccountEntry | undefined => user.accounts?.[0];
export const firstAccountId = (state: MemberState): string | undefined => firstAccount(state)?.account.id;

/**
 * For what the member does at the retailer that they have selected: coupons, photos. Undefined for visitors, and
 * if the member has no account there.
 */
export const currentAccountId = ({ user }: MemberState): string | undefined => user.currentAccountId || undefined;

/**
 * For whatever names an account together with its retailer: both come from one entry. That is the entry of the given
 * account, such as a coupon's, or else of the current one.
 */
export const entryOf = (state: MemberState, accountId?: string): AccountEntry | undefined => {
  const id = accountId || currentAccountId(state);
  return state.user.accounts?.find(({ account }) => account.id === id);
};

/** For pages that must not stay empty if the member has no account at the selected retailer. */
export const currentOrFirstAccount = (state: MemberState): AccountEntry | undefined =>
  entryOf(state) ?? firstAccount(state);
export const currentOrFirstAccountId = (state: MemberState): string | undefined =>
  currentOrFirstAccount(state)?.account.id;

/** The retailer of a store from any screen. Some stores have the whole retailer, some only its id. */
export const retailerIdOf = ({ retailerId, retailer }: Pick<PlatformStore, 'retailerId' | 'retailer'>) =>
  retailerId || retailer?.id;

/** For what belongs to a certain retailer, such as one of its stores. */
export const accountOfRetailer = (
  accounts: readonly AccountEntry[] | undefined,
  retailerId: string | undefined,
): Account | undefined => accounts?.find(({ retailer }) => retailer.id === retailerId)?.account;

/** For what the whole chain shares, and for visitors. It need not be the retailer of the member's first account. */
export const firstRetailer = ({ store }: Pick<RetailerState, 'store'>) => store.retailers[0];
export const firstRetailerId = (state: RetailerState): string | undefined => firstRetailer(state)?.id;

/**
 * For contents of the retailer that the member has selected, or of the first one. It need not be the retailer of the
 * current account: a visit changes only the account.
 */
export const selectedRetailer = ({ store }: RetailerState) =>
  store.retailers.find(({ id }) => id === store.retailerSelected) ?? store.retailers[0];
export const selectedRetailerId = (state: RetailerState): string | undefined =>
  state.store.retailerSelected || firstRetailerId(state);

/** The retailer of the current account. Without such an account, the selected one. */
export const currentRetailerId = (state: MemberState & RetailerState): string | undefined =>
  entryOf(state)?.retailer.id ?? selectedRetailerId(state);
