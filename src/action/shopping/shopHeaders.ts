interface ShopArguments {
  retailerId: string;
  accountId: string;
  storeId?: string;
  shoppingMode?: string;
  /** "DELIVERY" marks an order that is delivered. */
  shippingTypeTag?: string;
  deliveryAreaId?: string | number;
  /** Chosen before the page was opened. */
  couponId?: string;
  shippingAddressId?: string | number;
  productId?: string;
  quantity?: number;
  shoppingType?: string;
}

/** The arguments of the chain's ordering pages, as the request headers that carry them. What is not set is not sent. */
export const shopHeaders = (shopArguments: ShopArguments): { [name: string]: string } =>
  Object.fromEntries(
    Object.entries(shopArguments).flatMap(([name, value]) =>
      value === undefined ? [] : [[`X-ARG-${name}`, String(value)]],
    ),
  );
