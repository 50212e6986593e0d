import { firstRetailerId } from '#/action/required';
import type { CouponOrder, OrderAddress, Product } from '#/core/api/types/shopping';
import type { CouponInfo } from '#/database/records/coupon';
import type { RootState } from '#/store/slices/slices';

export interface OrderChoice {
  /** The name to engrave. */
  input?: string;
  deliveryAddress?: OrderAddress;
  /** Where the member picks up the goods. */
  store?: { id: string; namePublic?: string };
}

type Held = Pick<RootState, 'user' | 'store'>;

/** Makes the order from the member's choices and the product that the coupon pays for. */
export type MakeOrder = (state: Held, item: CouponInfo, product: Product, choice: OrderChoice) => CouponOrder;

function common({ user, store }: Held, { accountId, couponId, coupon }: CouponInfo, { shoppingType }: Product) {
  const { productId = '', shippingTypeTag: tag } = coupon.redeemSettings;
  return {
    retailerId: firstRetailerId({ store }) ?? '',
    // The coupon may belong to another of the member's accounts.
    accountId: accountId || (user.currentAccountId ?? ''),
    couponId,
    productId,
    tag,
    shoppingType: shoppingType?.integrationKey,
  };
}

/** The product's first option gets the name to engrave. If it is required and there is no name, the coupon's title. */
export const deliveryOrder: MakeOrder = (state, item, product, choice) => {
  const option = product.options?.[0];
  return {
    ...common(state, item, product),
    type: 'DELIVERY',
    deliveryAddress: choice.deliveryAddress,
    itemId: choice.input || option?.required ? option?.items?.[0]?.id : undefined,
    itemValue: choice.input || item.coupon.title,
  };
};

export const pickUpOrder: MakeOrder = (state, item, product, choice) => ({
  ...common(state, item, product),
  type: 'PICK_UP',
  storeId: choice.store?.id,
  itemId: product.options?.[0]?.items?.[0]?.id,
  itemValue: '',
});
