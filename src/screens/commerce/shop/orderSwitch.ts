import type { ShoppingWebHeaders } from '#/store/memberRecords';

export const DELIVERY_TAG = 'DELIVERY';

/**
 * What a new order of this kind does to the order before it. The platform keeps one cart for all kinds of orders, so a
 * change of kind empties it. Members who may have filled the cart are asked first.
 */
export function orderSwitch(last: ShoppingWebHeaders, tag: string | undefined) {
  const lastTag = last['X-ARG-shippingTypeTag'] || undefined;
  const clearsCart = lastTag !== (tag || undefined);
  return { clearsCart, asks: clearsCart && lastTag !== undefined };
}
