/*
 * Fetches the point and purchase histories from the platform and returns them as store actions.
 * Without an account both fail with `ACCOUNT_NOT_FOUND` before any request is sent.
 */
import { api } from '#/core/api/api';
import { R } from '#/resource/registry';
import { UserFetchHistoryAction, UserFetchPurchaseHistoryAction } from '#/store/actionTypes';
import { currentAccountId } from '#/store/selectors/membership';
import { memberAction, required } from '#/store/thunk';

/** Fetches the point history of one account, by default of the current one. */
export const fetchHistory = memberAction('fetchHistory', async ({ getState }, givenAccountId?: string) => {
  // An empty id also falls back to the current account.
  const accountId = required(givenAccountId || currentAccountId(getState()), 'ACCOUNT_NOT_FOUND');
  const pointHistory = await api.fetchHistory(accountId, R.Constants.includeRedeemRewards);
  // The id goes along because the history may belong to another account than the current one.
  return UserFetchHistoryAction.of({ pointHistory, accountId });
});

export const fetchPurchaseHistory = memberAction('fetchPurchaseHistory', async ({ getState }) => {
  const accountId = required(currentAccountId(getState()), 'ACCOUNT_NOT_FOUND');
  return UserFetchPurchaseHistoryAction.of({ purchaseHistory: await api.fetchPurchaseHistory(accountId) });
});
