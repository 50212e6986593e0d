import { ApiService } from '#/core/api/ApiService';
import { FetchProductAction, UserFetchChargeInfoAction } from '#/store/actionTypes';
import { appAction, memberAction } from '#/store/thunk';

import { accepted } from '../reply';
import { firstRetailerId, required } from '../required';

/** Products of the shop catalogue; without a type those that charge coins. */
export const fetchProducts = appAction('fetchProducts', async ({ getState }, retailerId?: string, type?: string) => {
  const sellerId = required(retailerId || firstRetailerId(getState()), 'RETAILER_NOT_FOUND');
  const { data } = accepted(await ApiService.fetchProducts(sellerId, type ?? 'CHARGE'));
  return FetchProductAction.of({ listProduct: data ?? [] });
});

/** How many coins the member has charged and has left. */
export const getChargeInfo = memberAction('getChargeInfo', async ({ getState }, accountId: string) => {
  const retailerId = required(firstRetailerId(getState()), 'RETAILER_NOT_FOUND');
  const reply = await ApiService.getChargeInfo?.(retailerId, accountId, 'CHARGE');
  if (reply?.status !== 0) throw 'getChargeInfo not found in ApiService';
  return UserFetchChargeInfoAction.of({ ...reply.info });
});
