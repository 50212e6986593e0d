interface ShopArguments {
  retailerId: string;
  accountId: string;
  storeId?: string;
  shoppingMode?: string;
  /** "DELIVERY" marks an order that is delivered. */
  shippingTypeTag?: string;
  deliveryAreaId?: string | number;
  /** The coupon that the member chose before the page was opened. */
  couponId?: string;
  shippingAddressId?: string | number;
  productId?: string;
  quantity?: number;
  shoppingType?: string;
}

/** The request headers that pass these arguments to the chain's ordering pages. Undefined arguments are left out. */
export const shopHeaders = (shopArguments: ShopArguments): { [name: string]: string } =>
  Object.fromEntries(
    Object.entries(shopArguments).flatMap(([name, value]) =>
      value === undefined ? [] : [[`X-ARG-${name}`, String(value)]],
    ),
  );
