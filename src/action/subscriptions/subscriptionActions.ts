import { api } from '#/core/api/api';
import type { ApiResponse } from '#/core/api/types/response';
import type { StoreShoppingSettings, SubscriptionContract } from '#/core/api/types/shopping';
import { nameOfError } from '#/core/failure';
import { R } from '#/resource/registry';
import {
  FetchProductSubscriptionAction,
  FetchStoreSubscriptionSettingAction,
  FetchSubscriptionAction,
  FetchSubscriptionCategoryAction,
  type StateAction,
  UpdateSubscriptionAction,
} from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { firstAccountId, firstRetailerId, selectedRetailerId } from '#/store/selectors/membership';
import { appAction, logFailure, memberAction } from '#/store/thunk';

import { required } from '../required';

const loadSubscriptions = (accountId: string): Promise<SubscriptionContract[]> =>
  api.fetchSubscription(accountId, R.Constants.enableSubscriptionQuantity);

/** Fetches the member cards of an account, by default of the member's first one. */
export const fetchSubscriptions = memberAction('fetchSubscriptions', async ({ getState }, accountId?: string) => {
  const ownerId = required(accountId || firstAccountId(getState()), 'ACCOUNT_NOT_FOUND');
  return FetchSubscriptionAction.of({ subscriptions: await loadSubscriptions(ownerId) });
});

/** Never fails: the cards can be shown without their categories. */
async function loadCategories(retailerId: string) {
  try {
    return await api.fetchCategories(retailerId);
  } catch (error) {
    logFailure('fetchCategories', error);
    return [];
  }
}

export const fetchProductAndSubscription = memberAction(
  'fetchProductAndSubscription',
  async ({ getState }, retailerId?: string, accountId?: string) => {
    const sellerId = required(retailerId || firstRetailerId(getState()), 'RETAILER_NOT_FOUND');
    const ownerId = required(accountId || firstAccountId(getState()), 'ACCOUNT_NOT_FOUND');
    return FetchProductSubscriptionAction.of({
      products: await api.fetchProducts(sellerId),
      subscriptions: await loadSubscriptions(ownerId),
      categories: await loadCategories(sellerId),
    });
  },
);

export const fetchCategories = memberAction('fetchCategories', async ({ getState }, shoppingType?: string) => {
  const retailerId = required(firstRetailerId(getState()), 'RETAILER_NOT_FOUND');
  return FetchSubscriptionCategoryAction.of({ categories: await api.fetchCategories(retailerId, shoppingType) });
});

/**
 * Books one use of a member card at a store. A scanned code already tells the store. After a lost answer, a retry must
 * send the same `requestId`.
 */
export const useSubscription = memberAction(
  'useSubscription',
  async (
    { getState },
    contract: SubscriptionContract,
    qrKey?: string,
    storeId?: string,
    productId?: string,
    requestId?: string,
  ) => {
    const retailerId = required(firstRetailerId(getState()), 'RETAILER_NOT_FOUND');
    const accountId = required(firstAccountId(getState()), 'ACCOUNT_NOT_FOUND');
    await api.createTransaction(
      {
        retailerId,
        accountId,
        storeId,
        posModeForOperationType: 'SHOPPING_SUBSCRIPTION',
        posModeQuery: [
          { name: 'subscriptionId', value: contract.subscription?.id ?? '' },
          ...(productId ? [{ name: 'productId', value: productId } as const] : []),
          ...(qrKey ? [{ name: 'QRKey', value: qrKey } as const] : []),
        ],
      },
      requestId,
    );
    return UpdateSubscriptionAction.of({ subscription: contract });
  },
);

const acceptsMemberCards = ({ enabledShoppingTypes }: StoreShoppingSettings): boolean =>
  enabledShoppingTypes?.some(({ integrationKey }) => integrationKey === 'SUBSCRIPTION') ?? false;

/** Fetches the stores where member cards can be used. */
export const fetchAcceptingStores = appAction('fetchStoreSubscriptionSetting', async ({ getState }) => {
  const retailerId = required(selectedRetailerId(getState()), 'RETAILER_NOT_FOUND');
  const accepting = (await api.getShoppingStoresSettings(retailerId)).filter(acceptsMemberCards);
  return FetchStoreSubscriptionSettingAction.of({ listStoreEnable: accepting.map(({ storeId }) => storeId) });
});

/**
 * The same for code outside the core. After a failure, no store accepts member cards, and the result is the error's
 * name.
 */
export const fetchStoreSubscriptionSetting =
  (): Thunk<Promise<StateAction<'FETCH_STORE_SUBSCRIPTION_SETTING'> | string>> => async (dispatch, getState) => {
    required(selectedRetailerId(getState()), 'RETAILER_NOT_FOUND');
    try {
      return await dispatch(fetchAcceptingStores());
    } catch (error) {
      dispatch(FetchStoreSubscriptionSettingAction.of({ listStoreEnable: [] }));
      return nameOfError(error);
    }
  };

export const cancelAutoRenewSubscription = (accountId: string, contractId: string): Promise<ApiResponse> =>
  api.cancelAutoRenewSubscription(accountId, contractId);
