import type { TaggedMedia } from './media';
import type { ApiResponse } from './response';

export interface ProductCategory {
  id: string;
  name?: string;
}

/** A colour, a promotion text or another value of a product, told by its tag or its name. */
export interface ProductData {
  id?: string;
  name?: 'PRODUCT_COLOR' | (string & {});
  tag?: string;
  value?: string;
}

export interface ProductSummary {
  id: string;
  title?: string;
  media?: TaggedMedia[];
}

/** A product of the shop catalogue. */
export interface Product extends ProductSummary {
  /** "amount-specification": the member chooses the amount. */
  code?: string;
  subtitle?: string;
  description?: string;
  price?: number | string;
  priority?: number;
  categories?: ProductCategory[];
  data?: ProductData[];
  options?: { required?: boolean; items?: { id: string; title?: string }[] }[];
  relations?: { product?: ProductSummary; priority?: number }[];
  shoppingType?: { integrationKey?: string };
  subscription?: { contractPolicy?: string };
}

/** A member card of the catalogue is a product like any other. */
export type SubscriptionProduct = Product;

/** A category of the shop catalogue. */
export interface SubscriptionCategory {
  id: string;
  name?: string;
  description?: string;
  mediaURL?: string;
}

export interface SubscriptionUsage {
  /** The first 19 characters are wall clock of Japan, whatever zone follows. */
  lastTransactionDate?: string;
  transactionCountOnDuration?: number;
  /** Absent: the card has no quantity. */
  remainingUsesOnDuration?: number;
}

/** A member card that the member holds. */
export interface SubscriptionContract {
  id: string;
  subscription?: {
    id: string;
    cancelPolicy?: string;
    contractPolicy?: string;
    priceSuffix?: string;
  };
  product?: SubscriptionProduct;
  validFrom?: string;
  validTo?: string;
  posModeInfoResponse?: SubscriptionUsage;
  relatedProductsPosModeInfo?: {
    relation?: { product?: ProductSummary; priority?: number };
    posModeInfo?: SubscriptionUsage;
  }[];
  renewOnExpiration?: boolean;
  subscriptionStart?: string;
  nextBillingDate?: string;
}

export interface ProductSearchBody {
  retailerId: string;
  productId?: string;
  type?: 'SERVICE' | 'CHARGE' | (string & {});
  status?: 'PUBLISHED';
}

export interface PurchaseSearchBody {
  accountId: string;
  status?: 'DELIVERED';
  containsProductCodes?: string[];
}

export interface Purchase {
  id: string;
  /** Text that begins YYYY-MM-DDTHH:mm:ss, or year, month from 0, day and so on. */
  orderDate?: string | number[];
  status?: 'DELIVERED' | 'CANCELED' | 'ARRIVED_IN_STORE' | (string & {});
  items?: {
    amount?: number | string;
    product?: Product;
    options?: { optionInput?: string }[];
  }[];
  shippingType?: { type?: 'PICK_UP' | 'DELIVERY' | (string & {}) };
  pickupStore?: { id: string; namePublic?: string };
}

/** Where an order goes to or comes from. */
export interface OrderAddress {
  givenName?: string;
  zipCode?: string;
  addressLine1?: string;
  addressLine2?: string;
  phone1?: string;
}

/** An order of one product paid with a coupon, as the screens hand it over. */
export interface CouponOrder {
  retailerId: string;
  accountId: string;
  shoppingType?: string;
  productId: string;
  couponId: string;
  type: 'DELIVERY' | 'PICK_UP';
  tag?: string;
  deliveryAddress?: OrderAddress;
  senderAddress?: OrderAddress;
  storeId?: string;
  itemId?: string;
  itemValue?: string;
}

export interface OrderFulfillment {
  type?: 'DELIVERY' | 'PICK_UP';
  tag?: string;
  deliveryAddress?: OrderAddress;
  pickupStoreId?: string;
  senderAddress?: OrderAddress;
}

export interface PlaceOrderBody {
  retailerId: string;
  accountId: string;
  shoppingType?: string;
  items: {
    productId: string;
    quantity: number;
    options: { optionItemId: string; optionItemInput?: string }[];
  }[];
  coupons: { couponId: string }[];
  fulfillment: OrderFulfillment;
}

export interface StoreShoppingSettings {
  storeId: string;
  enabledShoppingTypes?: {
    integrationKey?: 'SUBSCRIPTION' | 'TAKE_OUT' | 'COUPON_EXCHANGE' | (string & {});
    enabledFulfillmentTypes?: string[];
  }[];
}

export interface StoresSettingsResponse extends ApiResponse {
  storesSettings?: StoreShoppingSettings[];
}

export interface PickUpScheduleQuery {
  retailerId: string;
  shoppingTypeIntegrationKey: string;
  fulfillmentType: 'TAKE_OUT';
  retrieveLastOrderDatePerStoreOfAccountId?: string;
}

export interface PickUpSchedule {
  storeId: string;
  /** Takes orders now. */
  receiving?: boolean;
  lastOrderDate?: string;
}

/** One of: a postcode, an address text, the centre of the map. */
export type GeoLocationQuery = { zipCode: string } | { addressLike: string } | { latitude: number; longitude: number };

export interface GeoLocation {
  address?: string;
  /** The same code is the same place. */
  addressKeyCode?: string;
}

export interface DeliveryArea {
  id: string | number;
  storeId: string;
  /** Delivery time in minutes. */
  waiting?: number;
}

export interface ShippingAddress {
  id: string | number;
  addressDb?: GeoLocation;
  /** The fuller text. */
  resolvedAddress?: string;
}
