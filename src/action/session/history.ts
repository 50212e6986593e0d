import { ApiService } from '#/core/api/ApiService';
import { accepted } from '#/core/failure';
import { R } from '#/resource/registry';
import { UserFetchHistoryAction, UserFetchPurchaseHistoryAction, Validation } from '#/store/actionTypes';
import { memberAction } from '#/store/thunk';

import { required } from '../required';

/** Fetches the point history of one account, by default of the current one. */
export const fetchHistory = memberAction('fetchHistory', async ({ getState }, givenAccountId?: string) => {
  const accountId = required(givenAccountId || getState().user.currentAccountId, Validation.ACCOUNT_NOT_FOUND);
  const { histories } = accepted(await ApiService.fetchHistory(accountId, R.Constants.includeRedeemRewards));
  return UserFetchHistoryAction.of({ pointHistory: histories, accountId });
});

export const fetchPurchaseHistory = memberAction('fetchPurchaseHistory', async ({ getState }) => {
  const accountId = required(getState().user.currentAccountId, Validation.ACCOUNT_NOT_FOUND);
  const { data } = accepted(await ApiService.fetchPurchaseHistory(accountId));
  return UserFetchPurchaseHistoryAction.of({ purchaseHistory: data ?? [] });
});
