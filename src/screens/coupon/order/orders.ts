import type { CouponOrder, OrderAddress, Product } from '#/core/api/types/shopping';
import { Failure } from '#/core/failure';
import type { CouponInfo } from '#/database/records/coupon';
import { entryOf } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';
import { required } from '#/store/thunk';

export interface OrderChoice {
  /** The name to engrave. */
  input?: string;
  deliveryAddress?: OrderAddress;
  /** Where the member picks up the goods. */
  store?: { id: string; namePublic?: string };
}

type Held = Pick<RootState, 'user'>;

/** Makes the order from the member's choices and the product that the coupon pays for, if there is one. */
export type MakeOrder = (
  state: Held,
  item: CouponInfo,
  product: Product | undefined,
  choice: OrderChoice,
) => CouponOrder;

function common(state: Held, { accountId, couponId, coupon }: CouponInfo, product: Product | undefined) {
  const { productId = '', shippingTypeTag: tag } = coupon.redeemSettings;
  const { account, retailer } = required(entryOf(state, accountId), 'ACCOUNT_NOT_FOUND');
  return {
    retailerId: retailer.id,
    accountId: account.id,
    couponId,
    productId,
    tag,
    shoppingType: product?.shoppingType?.integrationKey,
  };
}

/**
 * The product's first option carries the name to engrave. Without a name, it gets the coupon's title if it is required.
 * Throws if the product cannot carry the name: the member must not get it without.
 */
export const deliveryOrder: MakeOrder = (state, item, product, { input, deliveryAddress }) => {
  const [option] = product?.options ?? [];
  const itemId = input || option?.required ? option?.items?.[0]?.id : undefined;
  if (input && !itemId) throw new Failure('unexpected', 'coupon_order_not_engravable');
  return {
    ...common(state, item, product),
    type: 'DELIVERY',
    deliveryAddress,
    itemId,
    itemValue: input || item.coupon.title,
  };
};

export const pickUpOrder: MakeOrder = (state, item, product, choice) => ({
  ...common(state, item, product),
  type: 'PICK_UP',
  storeId: choice.store?.id,
  itemId: product?.options?.[0]?.items?.[0]?.id,
  itemValue: '',
});
