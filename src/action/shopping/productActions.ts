import { api } from '#/core/api/api';
import { Failure } from '#/core/failure';
import { FetchProductAction, UserFetchChargeInfoAction } from '#/store/actionTypes';
import { entryOf, firstRetailerId } from '#/store/selectors/membership';
import { appAction, memberAction, required } from '#/store/thunk';

/** Fetches products of the shop catalogue, by default those that charge coins. */
export const fetchProducts = appAction('fetchProducts', async ({ getState }, retailerId?: string, type?: string) => {
  const sellerId = required(retailerId || firstRetailerId(getState()), 'RETAILER_NOT_FOUND');
  return FetchProductAction.of({ listProduct: await api.fetchProducts(sellerId, type ?? 'CHARGE') });
});

/** How many coins the member has charged and has left. */
export const getChargeInfo = memberAction('getChargeInfo', async ({ getState }, accountId: string) => {
  const retailerId = required(entryOf(getState(), accountId)?.retailer.id, 'RETAILER_NOT_FOUND');
  if (!api.getChargeInfo) throw new Failure('unexpected', 'getChargeInfo not found in ApiService');
  const { info } = await api.getChargeInfo(retailerId, accountId, 'CHARGE');
  return UserFetchChargeInfoAction.of({ ...info });
});
