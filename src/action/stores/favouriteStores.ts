/*
 * Adds, removes and fetches a member's favourite stores, and creates accounts at retailers. A
 * favourite belongs to an account, so a store is first matched to the member's account at its
 * retailer. Requests go to the platform first, and the changes come back as store actions. Adding
 * and removing are each followed by a fetch of the coupon summary. Fetching has a tolerant form,
 * which falls back on stored favourites, and a strict one, which lets failures through.
 */
import { Analytics } from '#/core/analytics/Analytics';
import { anyStatus, api } from '#/core/api/api';
import type { AccountEntry } from '#/core/api/types/session';
import type { PlatformStore } from '#/core/api/types/store';
import { Failure, refusal, refusedAs, unlessRefused } from '#/core/failure';
import type { FavoriteStore } from '#/database/records/store';
import { R } from '#/resource/registry';
import {
  ChangeRetailerAction,
  type StateAction,
  UserAddFavoriteStoresAction,
  UserFetchFavoriteStoresAction,
  UserFinishAddAccountAction,
  UserRemoveFavoriteStoreAction,
} from '#/store/actionTypes';
import { accountOfRetailer, retailerIdOf } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';
import { getAppState } from '#/store/store';
import { logFailure, memberAction, required } from '#/store/thunk';

import { fetchCouponSummary, fetchCouponSummaryAction } from '../coupons/couponActions';
import { followedBy } from '../followedBy';

type ChosenStore = PlatformStore & { accountId?: string };
type FavouriteResult = StateAction<
  'FINISH_ADD_ACCOUNT' | 'ADD_FAVORITE_STORE' | 'FETCH_FAVORITE_STORE' | 'CHANGED_RETAILER' | 'FETCH_COUPON_SUMMARY'
>;

/**
 * An account id on the store itself wins over the lookup by retailer.
 */
const accountIdOf = ({ user }: RootState, store: ChosenStore): string | undefined =>
  store.accountId ?? accountOfRetailer(user.accounts, retailerIdOf(store))?.id;

const fetchAccounts = async (sessionId: string): Promise<AccountEntry[] | undefined> =>
  (await unlessRefused(api.getSessionInfo(sessionId)))?.accounts;

/** Creates the member's account at the retailer, or finds the existing one. */
async function joinRetailer(personId: string, retailerId: string, sessionId: string) {
  // The reply is examined here instead of failing at once, because an account that already exists
  // serves as well as a new one.
  const reply = await anyStatus.createAccountInPlatForm(personId, retailerId);
  const isMember = reply.errorMsg === 'ACCOUNT_FOR_PERSON_ALREADY_EXISTS';
  if (isMember) Analytics.logEvent('account_already_exists');
  else if (reply.status === 11) throw refusal(reply);
  const created = reply.status === 0 && !isMember ? reply.accountId : undefined;
  // Fetched after the creation, so that the list can include the new account.
  const accounts = await fetchAccounts(sessionId);
  // Tries the new account's id, then the account at this retailer, then the member's first
  // account. For an existing account, `created` is undefined and the second step finds it. Because
  // of `||`, an empty id is passed over too.
  const accountId = created || accountOfRetailer(accounts, retailerId)?.id || accounts?.[0]?.account.id;
  return { accounts, accountId: required(accountId, 'ACCOUNT_NOT_FOUND') };
}

const addToFavourites = memberAction('addFavoriteStore', async ({ getState }, store: ChosenStore) => {
  const state = getState();
  const { person, sessionId } = state.user;
  const retailerId = retailerIdOf(store);
  // Checked before the first request, so that nothing has changed on the platform if a value is
  // missing.
  if (!person || !retailerId || !sessionId) {
    throw new Failure('unexpected', 'Invalid params (person or retailerId or sessionId)');
  }
  const actions: FavouriteResult[] = [];
  let accountId = accountIdOf(state, store);
  if (R.Constants.enablePlatformRegisterFlow && !accountId) {
    const joined = await joinRetailer(person.id, retailerId, sessionId);
    // Placed ahead of the favourite, which refers to an account from this list.
    if (joined.accounts) actions.push(UserFinishAddAccountAction.of({ accounts: joined.accounts }));
    accountId = joined.accountId;
  }
  // If this fails, no actions are returned at all, not even the account list collected above.
  await refusedAs('error_has_occurred', api.addFavoriteStore(store.id, accountId ?? ''));
  actions.push(
    UserAddFavoriteStoresAction.of({ favoriteStores: [{ ...store, accountId: accountId ?? '' }] }),
    ChangeRetailerAction.of({ retailerSelected: retailerId }),
  );
  return actions;
});

/** In some editions, this also creates the member's account at the store's retailer. */
export const addFavoriteStore = followedBy(addToFavourites, (actions) =>
  fetchCouponSummary(
    actions.flatMap((action) => (action.type === 'ADD_FAVORITE_STORE' ? (action.data.favoriteStores ?? []) : [])),
  ),
);

const removeFromFavourites = memberAction('removeFavoriteStore', async ({ getState }, store: ChosenStore) => {
  const accountId = accountIdOf(getState(), store);
  // Unlike adding, removing never creates an account, and an empty id is turned away as well.
  if (!accountId) throw new Failure('unexpected', 'No accountId');
  // The platform goes first: if it fails, no action is returned and the stored favourite stays.
  await api.removeFavoriteStore(store.id, accountId);
  return UserRemoveFavoriteStoreAction.of({ storeId: store.id });
});

/**
 * The store is taken from the call's arguments, because the removal action carries only its id and
 * no account.
 */
export const removeFavoriteStore = followedBy(removeFromFavourites, (_removed, getState, [store]) =>
  fetchCouponSummary([{ accountId: accountIdOf(getState(), store) ?? '' }]),
);

async function favouritesOf({ account: { id: accountId } }: AccountEntry): Promise<FavoriteStore[]> {
  // The platform is asked per account, so the id is attached here. `favouritesOrStored` filters by
  // it, and `accountIdOf` prefers it to a lookup.
  return (await api.getFavoriteStore(accountId)).map((store) => ({ ...store, accountId }));
}

/** If the platform refuses, the account's stored favourites stay. */
const favouritesOrStored = async (entry: AccountEntry): Promise<FavoriteStore[]> =>
  (await unlessRefused(favouritesOf(entry))) ??
  getAppState().user.favoriteStores.filter(({ accountId }) => accountId === entry.account.id);

/**
 * Fetches the member's favourite stores, and the accounts if none are given. With `knownFavourites`, it also refreshes
 * the coupon badge when the number of favourites has changed. Never throws: after a failure it resolves with undefined.
 */
export async function getAllFavouriteStoreAction(
  sessionId: string,
  accounts?: readonly AccountEntry[],
  currentAccountId?: string,
  knownFavourites?: readonly FavoriteStore[],
): Promise<FavouriteResult[] | undefined> {
  try {
    const fetched = accounts ? undefined : await fetchAccounts(sessionId);
    const owned = accounts ?? fetched;
    if (!owned) return undefined;
    // The accounts are asked side by side, yet the result keeps their order. That matters at
    // start-up, where the first favourite decides the retailer.
    const favoriteStores = (await Promise.all(owned.map(favouritesOrStored))).flat();
    const actions: FavouriteResult[] = [UserFetchFavoriteStoresAction.of({ favoriteStores })];
    // Accounts go before the favourites that refer to them. If the caller passed accounts, this
    // action is left out and `currentAccountId` has no effect.
    if (fetched) actions.unshift(UserFinishAddAccountAction.of({ accounts: fetched, currentAccountId }));
    // Compares only the counts: 3 known and 4 fetched refresh the summary, 3 and 3 do not, even if
    // the stores differ.
    if (knownFavourites && knownFavourites.length !== favoriteStores.length) {
      const accountIds = owned.map(({ account }) => account.id);
      actions.push(await fetchCouponSummaryAction(accountIds, favoriteStores));
    }
    return actions;
  } catch (error) {
    logFailure('getAllFavouriteStore', error);
    return undefined;
  }
}

export const getAllFavouriteStore = memberAction(
  'getAllFavouriteStore',
  async ({ getState }, useKeptAccounts = false) => {
    const { sessionId, accounts } = getState().user;
    // If no accounts are kept, undefined is passed and they are fetched after all.
    return getAllFavouriteStoreAction(required(sessionId, 'UNKNOWN_SESSION'), useKeptAccounts ? accounts : undefined);
  },
);

/** The same for screens that show the favourites. It always fetches the accounts, too. */
export const getAllFavouriteStoreOrThrow = memberAction('getAllFavouriteStoreOrThrow', async ({ getState }) => {
  const sessionId = required(getState().user.sessionId, 'UNKNOWN_SESSION');
  const { accounts = [] } = await api.getSessionInfo(sessionId);
  // Uses `favouritesOf` without the stored fallback, so one refused account fails the whole
  // action.
  const favoriteStores = (await Promise.all(accounts.map(favouritesOf))).flat();
  return [UserFinishAddAccountAction.of({ accounts }), UserFetchFavoriteStoresAction.of({ favoriteStores })];
});

/** Creates the member's account at a retailer and makes it the current one. */
export const createAccountInPlatForm = memberAction(
  'createAccountInPlatForm',
  async ({ getState }, retailerId: string) => {
    const { person, sessionId } = getState().user;
    if (!person || !sessionId) throw new Failure('unexpected', 'Invalid params (person or sessionId)');
    const reply = await anyStatus.createAccountInPlatForm(person.id, retailerId);
    // Accounts are fetched only after status 0 with an account id. Any other reply, or a refused
    // fetch, ends in the refusal below.
    const accounts = reply.status === 0 && reply.accountId ? await fetchAccounts(sessionId) : undefined;
    if (!accounts) throw refusal(reply, 'error_has_occurred');
    return UserFinishAddAccountAction.of({ accounts, currentAccountId: reply.accountId });
  },
);
