import type { StoreShoppingSettings } from '#/core/api/types/shopping';

/** Whether any store lets members pick up goods of any kind. */
export const offersPickUp = (settings: readonly StoreShoppingSettings[]): boolean =>
  settings.some(({ enabledShoppingTypes = [] }) =>
    enabledShoppingTypes.some(({ enabledFulfillmentTypes }) => enabledFulfillmentTypes?.includes('PICK_UP')),
  );

/** Whether members can pick up goods that coupons pay for at this store. */
export function handsOutGoods(storeId: string, settings: readonly StoreShoppingSettings[]): boolean {
  const types = settings.find((entry) => entry.storeId === storeId)?.enabledShoppingTypes;
  const exchange = types?.find(({ integrationKey }) => integrationKey === 'COUPON_EXCHANGE');
  return exchange?.enabledFulfillmentTypes?.includes('PICK_UP') ?? false;
}
