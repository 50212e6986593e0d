import { firstRetailerId } from '#/action/required';
import type { CouponOrder, OrderAddress } from '#/core/api/types/shopping';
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

function common({ user, store }: Held, { accountId, couponId, coupon }: CouponInfo) {
  const product = user.couponProductMapping[couponId];
  const { productId = '', shippingTypeTag: tag } = coupon.redeemSettings;
  return {
    product,
    order: {
      retailerId: firstRetailerId({ store }) ?? '',
      // The coupon may belong to another of the member's accounts.
      accountId: accountId || (user.currentAccountId ?? ''),
      couponId,
      productId,
      tag,
      shoppingType: product?.shoppingType?.integrationKey,
    },
  };
}

/** The product's first option, if it is required, gets the name to engrave. Without a name, it gets the coupon's title. */
export function deliveryOrder(state: Held, item: CouponInfo, choice: OrderChoice): CouponOrder {
  const { product, order } = common(state, item);
  const option = product?.options?.[0];
  return {
    ...order,
    type: 'DELIVERY',
    deliveryAddress: choice.deliveryAddress,
    itemId: option?.required ? option.items?.[0]?.id : undefined,
    itemValue: choice.input || item.coupon.title,
  };
}

export function pickUpOrder(state: Held, item: CouponInfo, choice: OrderChoice): CouponOrder {
  const { product, order } = common(state, item);
  return {
    ...order,
    type: 'PICK_UP',
    storeId: choice.store?.id,
    itemId: product?.options?.[0]?.items?.[0]?.id,
    itemValue: '',
  };
}
