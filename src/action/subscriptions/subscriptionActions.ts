/*
 * Fetches member cards, products, categories and the stores that accept cards, and sends the use
 * of a card. Ids that a caller leaves out come from the member's first account, and `required`
 * names the error if there is none. Whatever loads cards goes through `listAfterUses`, which works
 * with the uses noted by the booking code, so that a list asked for before a use does not hide it.
 */
import { api } from '#/core/api/api';
import type { ApiResponse } from '#/core/api/types/response';
import type { StoreShoppingSettings, SubscriptionContract } from '#/core/api/types/shopping';
import { R } from '#/resource/registry';
import {
  FetchProductSubscriptionAction,
  FetchStoreSubscriptionSettingAction,
  FetchSubscriptionAction,
  FetchSubscriptionCategoryAction,
  UpdateSubscriptionAction,
} from '#/store/actionTypes';
import { firstAccount, firstAccountId, selectedRetailerId } from '#/store/selectors/membership';
import { appAction, logFailure, memberAction, required } from '#/store/thunk';

import { listAfterUses } from '../listAfterUses';

const loadSubscriptions = (accountId: string): Promise<SubscriptionContract[]> =>
  api.fetchSubscription(accountId, R.Constants.enableSubscriptionQuantity);

/** Fetches the member cards of an account, by default of the member's first one. */
export const fetchSubscriptions = memberAction('fetchSubscriptions', async ({ getState }, accountId?: string) => {
  // With `||`, an empty account id falls back to the first account as well.
  const ownerId = required(accountId || firstAccountId(getState()), 'ACCOUNT_NOT_FOUND');
  return FetchSubscriptionAction.of({ subscriptions: await listAfterUses(() => loadSubscriptions(ownerId)) });
});

export const fetchProductAndSubscription = memberAction(
  'fetchProductAndSubscription',
  async ({ getState }, retailerId?: string, accountId?: string) => {
    const entry = firstAccount(getState());
    // The two ids fall back separately. With a retailerId alone, the products are that retailer's,
    // but the cards are still those of the first account.
    const sellerId = required(retailerId || entry?.retailer.id, 'RETAILER_NOT_FOUND');
    const ownerId = required(accountId || entry?.account.id, 'ACCOUNT_NOT_FOUND');
    // The three requests run one after the other. If the products or the cards fail, the whole
    // action fails.
    return listAfterUses(async () =>
      FetchProductSubscriptionAction.of({
        products: await api.fetchProducts(sellerId),
        subscriptions: await loadSubscriptions(ownerId),
        // The cards can be shown without them.
        categories: await api.fetchCategories(sellerId).catch((error) => {
          logFailure('fetchCategories', error);
          // Read only now, so that the action carries the categories as they stand after the
          // failure.
          return getState().subscription.listCategory;
        }),
      }),
    );
  },
);

/**
 * Here a failure is not caught, since the categories are all that was asked for.
 */
export const fetchCategories = memberAction('fetchCategories', async ({ getState }, shoppingType?: string) => {
  const retailerId = required(firstAccount(getState())?.retailer.id, 'RETAILER_NOT_FOUND');
  return FetchSubscriptionCategoryAction.of({ categories: await api.fetchCategories(retailerId, shoppingType) });
});

interface CardUse {
  /** A scanned code. It already tells the store. */
  qrKey?: string;
  storeId?: string;
  /**
   * If it is empty or absent, it is not sent, and the platform counts a use of the card's own
   * product.
   */
  productId?: string;
  /** After a lost answer, a retry must send the same id. */
  requestId?: string;
}

/** Sends one use of a member card. `bookCardUse` makes sure that it is booked only once. */
export const sendCardUse = memberAction(
  'useSubscription',
  async ({ getState }, contract: SubscriptionContract, { qrKey, storeId, productId, requestId }: CardUse) => {
    const { retailer, account } = required(firstAccount(getState()), 'ACCOUNT_NOT_FOUND');
    // A use by code sends subscriptionId and QRKey, a use by button subscriptionId and, if given,
    // productId. The subscriptionId is the id of the contract's subscription, not the contract's
    // own id, which serves as the cardId of a booking.
    await api.createTransaction(
      {
        retailerId: retailer.id,
        accountId: account.id,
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
    // Reached only if the transaction did not fail. The contract is stored as the caller gave it:
    // `bookCardUse` passes the card as it is after the use, `bookCardUseByCode` the card as it was
    // before.
    return UpdateSubscriptionAction.of({ subscription: contract });
  },
);

/**
 * A store without a list of shopping types counts as not accepting cards.
 */
const acceptsMemberCards = ({ enabledShoppingTypes }: StoreShoppingSettings): boolean =>
  enabledShoppingTypes?.some(({ integrationKey }) => integrationKey === 'SUBSCRIPTION') ?? false;

/** Fetches the stores where member cards can be used. */
export const fetchAcceptingStores = appAction('fetchStoreSubscriptionSetting', async ({ getState }) => {
  // The cards are the first account's.
  const ownId = firstAccount(getState())?.retailer.id;
  const retailerId = required(ownId ?? selectedRetailerId(getState()), 'RETAILER_NOT_FOUND');
  const accepting = (await api.getShoppingStoresSettings(retailerId)).filter(acceptsMemberCards);
  return FetchStoreSubscriptionSettingAction.of({ listStoreEnable: accepting.map(({ storeId }) => storeId) });
});

/**
 * Creates no action, so the cards in the state stay as they are until they are fetched again.
 */
export const cancelAutoRenewSubscription = (accountId: string, contractId: string): Promise<ApiResponse> =>
  api.cancelAutoRenewSubscription(accountId, contractId);
