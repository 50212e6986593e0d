import { api } from '#/core/api/api';
import { R } from '#/resource/registry';
import { UserFetchHistoryAction, UserFetchPurchaseHistoryAction, Validation } from '#/store/actionTypes';
import { memberAction } from '#/store/thunk';

import { required } from '../required';

/** Fetches the point history of one account, by default of the current one. */
export const fetchHistory = memberAction('fetchHistory', async ({ getState }, givenAccountId?: string) => {
  const accountId = required(givenAccountId || getState().user.currentAccountId, Validation.ACCOUNT_NOT_FOUND);
  const pointHistory = await api.fetchHistory(accountId, R.Constants.includeRedeemRewards);
  return UserFetchHistoryAction.of({ pointHistory, accountId });
});

export const fetchPurchaseHistory = memberAction('fetchPurchaseHistory', async ({ getState }) => {
  const accountId = required(getState().user.currentAccountId, Validation.ACCOUNT_NOT_FOUND);
  return UserFetchPurchaseHistoryAction.of({ purchaseHistory: await api.fetchPurchaseHistory(accountId) });
});
