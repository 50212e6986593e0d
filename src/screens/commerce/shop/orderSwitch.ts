import type { ShoppingWebHeaders } from '#/store/memberRecords';

export const DELIVERY_TAG = 'DELIVERY';

/**
 * What an order of this kind does to the one that the member has begun: the platform keeps one cart for all kinds. Who
 * may have chosen dishes is asked first.
 */
export function orderSwitch(last: ShoppingWebHeaders, tag: string | undefined) {
  const lastTag = last['X-ARG-shippingTypeTag'] || undefined;
  const clearsCart = lastTag !== (tag || undefined);
  return { clearsCart, asks: clearsCart && lastTag !== undefined };
}
