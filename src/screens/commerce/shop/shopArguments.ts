import { shopHeaders } from '#/action/shopping/shopHeaders';
import { firstAccount } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';

import { DELIVERY_TAG } from './orderSwitch';

export interface OwnArguments {
  /** The store's. If unset, the member's first one. */
  retailerId?: string;
  storeId?: string;
  couponId?: string;
  mode?: string;
  shippingTypeTag?: string;
}

type Headers = { [name: string]: string };

/** The headers for the shop's page if its opener gives none. They name the member, or the guest. */
export function defaultHeaders(state: Pick<RootState, 'user'>, own: OwnArguments): Headers {
  const { accounts, accessOnlineShopInfo: guest } = state.user;
  const entry = own.retailerId ? accounts?.find(({ retailer }) => retailer.id === own.retailerId) : firstAccount(state);
  return shopHeaders({
    retailerId: own.retailerId ?? entry?.retailer.id ?? guest.retailerId ?? '',
    accountId: entry?.account.id ?? guest.accountId ?? '',
    storeId: own.storeId ?? guest.storeId,
    couponId: own.couponId,
    shoppingMode: own.mode || undefined,
    shippingTypeTag: own.shippingTypeTag || undefined,
  });
}

/** Guests of the shop bring headers of their own. */
export const withGuestHeaders = (headers: Headers, { user }: Pick<RootState, 'user'>): Headers =>
  user.isLoggedIn ? headers : ({ ...headers, ...user.accessOnlineShopInfo.webHeaders } as Headers);

/** The order that the headers of a shop page describe. */
export const shopOrderOf = (headers: Headers) => ({
  storeId: headers['X-ARG-storeId'] ?? '',
  accountId: headers['X-ARG-accountId'] ?? '',
  isDelivery: headers['X-ARG-shippingTypeTag'] === DELIVERY_TAG,
});
