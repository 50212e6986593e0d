import type { StoreShoppingSettings } from '#/core/api/types/shopping';

/** Whether goods can be picked up anywhere, whatever they are. */
export const offersPickUp = (settings: readonly StoreShoppingSettings[]): boolean =>
  settings.some(({ enabledShoppingTypes = [] }) =>
    enabledShoppingTypes.some(({ enabledFulfillmentTypes }) => enabledFulfillmentTypes?.includes('PICK_UP')),
  );

/** Whether a store hands out goods that coupons have paid for. */
export function handsOutGoods(storeId: string, settings: readonly StoreShoppingSettings[]): boolean {
  const types = settings.find((entry) => entry.storeId === storeId)?.enabledShoppingTypes;
  const exchange = types?.find(({ integrationKey }) => integrationKey === 'COUPON_EXCHANGE');
  return exchange?.enabledFulfillmentTypes?.includes('PICK_UP') ?? false;
}
