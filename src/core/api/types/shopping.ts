import { taggedMedia } from './media';
import { dateText, either, flag, listOf, needed, number, only, record, text, type Typed, word } from './readers';
import { listAnswer } from './response';

const productCategory = record({ id: needed(text), name: text });

/** A colour, a promotion text or another value of a product, identified by its tag or its name. */
const productData = record({ id: text, name: word<'PRODUCT_COLOR'>(), tag: text, value: text });
export type ProductData = Typed<typeof productData>;

const summary = { id: needed(text), title: text, media: listOf(taggedMedia) };
const productSummary = record(summary);
export type ProductSummary = Typed<typeof productSummary>;

/** A product of the shop catalogue. */
export const product = record({
  ...summary,
  /** "amount-specification": the member chooses the amount. */
  code: text,
  subtitle: text,
  description: text,
  price: only('number', 'string'),
  priority: number,
  categories: listOf(productCategory),
  data: listOf(productData),
  options: listOf(record({ required: flag, items: listOf(record({ id: needed(text), title: text })) })),
  relations: listOf(record({ product: productSummary, priority: number })),
  shoppingType: record({ integrationKey: text }),
  subscription: record({ contractPolicy: text }),
});
export type Product = Typed<typeof product>;

/** A member card of the catalogue is a product like any other. */
export type SubscriptionProduct = Product;

/** A category of the shop catalogue. */
export const subscriptionCategory = record({ id: needed(text), name: text, description: text, mediaURL: text });
export type SubscriptionCategory = Typed<typeof subscriptionCategory>;

const subscriptionUsage = record({
  /** The first 19 characters are Japanese local time, whatever zone follows. */
  lastTransactionDate: dateText,
  transactionCountOnDuration: number,
  /** Absent if the card has no quantity. */
  remainingUsesOnDuration: number,
});
export type SubscriptionUsage = Typed<typeof subscriptionUsage>;

/** A member card that the member holds. */
export const subscriptionContract = record({
  id: needed(text),
  subscription: record({ id: needed(text), cancelPolicy: text, contractPolicy: text, priceSuffix: text }),
  product,
  validFrom: dateText,
  validTo: dateText,
  posModeInfoResponse: subscriptionUsage,
  relatedProductsPosModeInfo: listOf(
    record({ relation: record({ product: productSummary, priority: number }), posModeInfo: subscriptionUsage }),
  ),
  renewOnExpiration: flag,
  subscriptionStart: dateText,
  nextBillingDate: dateText,
});
export type SubscriptionContract = Typed<typeof subscriptionContract>;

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

export const purchase = record({
  id: needed(text),
  /** A text that begins with YYYY-MM-DDTHH:mm:ss, or a list of year, month (from 0), day and so on. */
  orderDate: either(dateText, listOf(number)),
  status: word<'DELIVERED' | 'CANCELED' | 'ARRIVED_IN_STORE'>(),
  items: listOf(record({ amount: only('number', 'string'), product, options: listOf(record({ optionInput: text })) })),
  shippingType: record({ type: word<'PICK_UP' | 'DELIVERY'>() }),
  pickupStore: record({ id: needed(text), namePublic: text }),
});
export type Purchase = Typed<typeof purchase>;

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

const storeShoppingSettings = record({
  storeId: needed(text),
  enabledShoppingTypes: listOf(
    record({
      integrationKey: word<'SUBSCRIPTION' | 'TAKE_OUT' | 'COUPON_EXCHANGE'>(),
      enabledFulfillmentTypes: listOf(text),
    }),
  ),
});
export type StoreShoppingSettings = Typed<typeof storeShoppingSettings>;

export const storesSettings = listAnswer(storeShoppingSettings, 'storesSettings');

export interface PickUpScheduleQuery {
  retailerId: string;
  shoppingTypeIntegrationKey: string;
  fulfillmentType: 'TAKE_OUT';
  retrieveLastOrderDatePerStoreOfAccountId?: string;
}

export const pickUpSchedule = record({
  storeId: needed(text),
  /** Takes orders now. */
  receiving: flag,
  lastOrderDate: dateText,
});
export type PickUpSchedule = Typed<typeof pickUpSchedule>;

/** One of: a postcode, an address text, the centre of the map. */
export type GeoLocationQuery = { zipCode: string } | { addressLike: string } | { latitude: number; longitude: number };

export const geoLocation = record({
  address: text,
  /** Equal codes mean the same place. */
  addressKeyCode: text,
});
export type GeoLocation = Typed<typeof geoLocation>;

export const deliveryArea = record({
  id: needed(only('string', 'number')),
  storeId: needed(text),
  /** Delivery time in minutes. */
  waiting: number,
});
export type DeliveryArea = Typed<typeof deliveryArea>;

export const shippingAddress = record({
  id: needed(only('string', 'number')),
  addressDb: geoLocation,
  /** The full address, preferred over the one in `addressDb`. */
  resolvedAddress: text,
});
export type ShippingAddress = Typed<typeof shippingAddress>;
