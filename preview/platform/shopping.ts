/*
 * Covers the shop: products, orders, member card contracts, shipping addresses, and the search for
 * places and delivering stores. Orders and contracts live in the member's account, while products,
 * stores and places are shared data. placeOrder puts new orders at the front of account.orders,
 * and schedule relies on that order. searchPlaces hands out an addressKeyCode that deliveryAreas
 * turns back into a place, so the two must build it alike. Most lookups of missing optional data
 * shorten the reply, but changing an unknown order, contract or address is refused.
 */
import { randomUUID } from 'node:crypto';

import type { OperationReply } from '#/core/api/types/operations';
import type { Product as ProductRecord, SubscriptionContract, SubscriptionUsage } from '#/core/api/types/shopping';

import type { Contract, Order, Place, PlatformData, Product } from '../data';
import { list, number, record, text } from '../json';
import { Refusal } from '../refusal';
import type { Call, MemberCall, Route } from '../router';
import { japanDateTime } from '../time';
import { findClaim, spendClaim } from './coupons';
import { accountOf } from './members';

const CONTRACT_POLICY = `<h3>ご契約内容</h3><p>お申し込みの日から1か月ごとに自動で更新されます。
更新日の前日までにアプリの「ご契約内容」から解約できます。日割りでの返金はございません。</p>`;
const CANCEL_POLICY = `<h3>解約について</h3><p>解約後も有効期限まではご利用いただけます。
有効期限を過ぎると、残りのご利用回数は失効します。</p>`;

/**
 * Builds the full product record, which orders and contracts embed as well. Related products are
 * given with title and media only, so products that relate to each other cause no endless nesting.
 */
function describeProduct(data: PlatformData, product: Product): ProductRecord {
  const category = data.productCategories.find((entry) => entry.id === product.categoryId);
  return {
    id: product.id,
    code: product.code,
    title: product.title,
    subtitle: product.subtitle,
    description: product.description,
    price: product.price,
    priority: product.priority,
    categories: category ? [{ id: category.id, name: category.name }] : [],
    media: product.media,
    data: product.data,
    options: product.options,
    relations: product.relatedProductIds.flatMap((id, index) => {
      // Unknown related ids are dropped, but the priority keeps the original position: if the
      // second of three is missing, the others get 1 and 3.
      const related = data.products[id];
      return related ? [{ product: { id, title: related.title, media: related.media }, priority: index + 1 }] : [];
    }),
    shoppingType: { integrationKey: product.shoppingType },
    ...(product.type === 'SERVICE' ? { subscription: { contractPolicy: CONTRACT_POLICY } } : {}),
  };
}

function products({ data, body }: Call): OperationReply<'fetchProducts'> {
  const wanted = record(body.json);
  // A product id takes precedence and the type is then ignored. An unknown id gives an empty list,
  // not an error.
  const id = text(wanted.productId);
  return {
    status: 0,
    data: Object.values(data.products)
      .filter((product) => (id ? product.id === id : product.type === text(wanted.type)))
      .sort((a, b) => a.priority - b.priority)
      .map((product) => describeProduct(data, product)),
  };
}

function categories({ data, body }: Call): OperationReply<'fetchCategories'> {
  // Without a type, the app asks for the categories of member cards.
  const type = text(record(body.json).shoppingType) || 'SUBSCRIPTION';
  return {
    status: 0,
    data: data.productCategories
      .filter((category) => category.shoppingType === type)
      .map(({ id, name, description, mediaURL }) => ({ id, name, description, mediaURL })),
  };
}

/**
 * Checks everything first and changes the account last, so a refused order leaves no trace in the
 * list of orders and uses no coupon.
 */
function placeOrder({ data, member, body, now }: MemberCall): OperationReply<'orderPlace'> {
  const wanted = record(body.json);
  const account = accountOf(member, text(wanted.accountId));
  const fulfillment = record(wanted.fulfillment);
  const pickupStoreId = text(fulfillment.pickupStoreId);
  const isPickUp = fulfillment.type === 'PICK_UP';
  const items = list(wanted.items).map((value): Order['items'][number] => {
    const item = record(value);
    // A missing or zero quantity counts as 1. Only the input of the first option is kept.
    return {
      productId: text(item.productId),
      amount: number(item.quantity) || 1,
      optionInput: text(record(list(item.options)[0]).optionItemInput),
    };
  });
  // The length is tested separately because every() is true for an empty list.
  const known = items.length > 0 && items.every((item) => data.products[item.productId]);
  // A pickup needs a known store, and a delivery needs an address with a zip code. Any type other
  // than PICK_UP is treated as a delivery.
  if (!known || (isPickUp ? !data.stores[pickupStoreId] : !text(record(fulfillment.deliveryAddress).zipCode))) {
    throw new Refusal('VALIDATION_ERROR');
  }
  // Check all coupons before the first one is used.
  const claims = list(wanted.coupons).map((coupon) => findClaim(account, text(record(coupon).couponId), '', now));
  // Each claim is spent once, whatever the quantities of the items are.
  for (const claim of claims) spendClaim(data, account, claim, { quantity: 1, storeId: pickupStoreId, now });
  // New orders go to the front. schedule takes the first match for a store as the last order, so
  // appending here would make it report the oldest.
  account.orders.unshift({
    id: `order-${randomUUID()}`,
    at: now,
    status: 'ACCEPTED',
    items,
    fulfillment: isPickUp ? 'PICK_UP' : 'DELIVERY',
    pickupStoreId,
    address: fulfillment.deliveryAddress ?? null,
  });
  return { status: 0 };
}

function updateOrder({ member, body }: MemberCall): OperationReply<'orderUpdate'> {
  const wanted = record(body.json);
  // The request names only the order, so all accounts of this member are searched. Orders of other
  // members aren't found.
  const order = Object.values(member.accounts)
    .flatMap((account) => account.orders)
    .find((entry) => entry.id === text(wanted.orderId));
  if (!order) throw new Refusal('ORDER_NOT_FOUND', { http: 404 });
  const fulfillment = record(wanted.fulfillment);
  // Only the parts that were sent are replaced. The kind of fulfillment stays as it was when the
  // order was placed.
  if (fulfillment.deliveryAddress) order.address = fulfillment.deliveryAddress;
  if (fulfillment.pickupStoreId) order.pickupStoreId = text(fulfillment.pickupStoreId);
  return { status: 0 };
}

/**
 * The status and product code filters apply together, and an empty one lets every order pass. An
 * order matches the codes when at least one of its items does, and is then returned with all its
 * items.
 */
function orders({ data, member, body }: MemberCall): OperationReply<'fetchPurchaseHistory'> {
  const wanted = record(body.json);
  const account = accountOf(member, text(wanted.accountId));
  const codes = list(wanted.containsProductCodes).map(text);
  const status = text(wanted.status);
  return {
    status: 0,
    data: account.orders
      .filter((order) => !status || order.status === status)
      .filter(
        (order) =>
          !codes.length || order.items.some((item) => codes.includes(data.products[item.productId]?.code ?? '')),
      )
      .sort((a, b) => b.at - a.at)
      .map((order) => {
        // For an unknown store the pickupStore key is left out, as it is for deliveries that name
        // no store.
        const store = data.stores[order.pickupStoreId];
        return {
          id: order.id,
          orderDate: japanDateTime(order.at),
          status: order.status,
          items: order.items.map((item) => {
            // The stored amount is a quantity, while the amount in the reply is money: 2 pieces at
            // 1,500 give 3,000. The price is the product's current one, so a price change also
            // shows in old orders. A product that no longer exists gives 0.
            const product = data.products[item.productId];
            return {
              amount: item.amount * (product?.price ?? 0),
              ...(product ? { product: describeProduct(data, product) } : {}),
              options: item.optionInput ? [{ optionInput: item.optionInput }] : [],
            };
          }),
          shippingType: { type: order.fulfillment },
          ...(store ? { pickupStore: { id: store.id, namePublic: store.namePublic } } : {}),
        };
      }),
  };
}

/**
 * Counts the uses of one product under a contract. With 30 uses per period and 4 recorded, 26
 * remain. A product without a list counts as unused.
 */
function usage(contract: Contract, productId: string): SubscriptionUsage {
  const uses = contract.uses[productId] ?? [];
  // Takes the final entry as the latest use, so the times must be kept in ascending order.
  const last = uses.at(-1);
  return {
    ...(last ? { lastTransactionDate: japanDateTime(last) } : {}),
    transactionCountOnDuration: uses.length,
    remainingUsesOnDuration: contract.usesPerPeriod - uses.length,
  };
}

/**
 * The main product and each related one are counted separately against the same usesPerPeriod, so
 * using one doesn't reduce the others. A related product that is unknown stays in the list with an
 * empty title, unlike in describeProduct. The next billing date is the end of the current period,
 * given only while the contract renews.
 */
function describeContract(data: PlatformData, contract: Contract): SubscriptionContract {
  const product = data.products[contract.productId];
  return {
    id: contract.id,
    subscription: {
      id: `plan-${contract.id}`,
      cancelPolicy: CANCEL_POLICY,
      contractPolicy: CONTRACT_POLICY,
      priceSuffix: '（税込）/月',
    },
    ...(product ? { product: describeProduct(data, product) } : {}),
    validFrom: japanDateTime(contract.validFrom),
    validTo: japanDateTime(contract.validTo),
    posModeInfoResponse: usage(contract, contract.productId),
    relatedProductsPosModeInfo: (product?.relatedProductIds ?? []).map((id, index) => ({
      relation: { product: { id, title: data.products[id]?.title ?? '' }, priority: index + 1 },
      posModeInfo: usage(contract, id),
    })),
    renewOnExpiration: contract.renews,
    subscriptionStart: japanDateTime(contract.startedAt),
    ...(contract.renews ? { nextBillingDate: japanDateTime(contract.validTo) } : {}),
  };
}

function contracts({ data, member, params }: MemberCall): OperationReply<'fetchSubscription'> {
  const account = accountOf(member, params.accountId ?? '');
  return { status: 0, data: Object.values(account.contracts).map((contract) => describeContract(data, contract)) };
}

function endRenewal({ member, params }: MemberCall): OperationReply<'cancelAutoRenewSubscription'> {
  const contract = accountOf(member, params.accountId ?? '').contracts[params.contractId ?? ''];
  if (!contract) throw new Refusal('SUBSCRIPTION_NOT_FOUND', { http: 404 });
  // The contract stays in the account and validTo is untouched, so it is still listed with its
  // remaining uses. Only its nextBillingDate disappears from the reply.
  contract.renews = false;
  return { status: 0 };
}

const addresses = ({ member }: MemberCall): OperationReply<'searchShippingAddress'> => ({
  status: 0,
  data: Object.values(member.addresses).map(({ id, address, addressKeyCode, resolvedAddress }) => ({
    id,
    addressDb: { address, addressKeyCode },
    resolvedAddress,
  })),
});

function deleteAddress({ member, params }: MemberCall): OperationReply<'deleteShippingAddress'> {
  const id = params.addressId ?? '';
  // The check comes first because delete would silently accept an id that doesn't exist.
  if (!member.addresses[id]) throw new Refusal('ADDRESS_NOT_FOUND', { http: 404 });
  delete member.addresses[id];
  return { status: 0 };
}

/** Also works before sign-in. With an account, it includes the dates of the account's last orders. */
function schedule({ data, body }: Call): OperationReply<'getPickUpScheduleConfig'> {
  // The app may leave this out. The stores are then listed without lastOrderDate.
  const accountId = text(record(body.json).retrieveLastOrderDatePerStoreOfAccountId);
  const account = Object.values(data.members).find((member) => member.accounts[accountId])?.accounts[accountId];
  return {
    status: 0,
    data: Object.values(data.stores)
      .filter((store) => store.takeout)
      .map((store) => {
        // The first match is the most recent order, because placeOrder adds new ones at the front.
        const last = account?.orders.find((order) => order.pickupStoreId === store.id);
        return {
          storeId: store.id,
          receiving: store.receiving,
          ...(last ? { lastOrderDate: japanDateTime(last.at) } : {}),
        };
      }),
  };
}

/**
 * Lists every store, even one with nothing enabled. The memberCards flag turns on both the
 * subscriptions and the coupon exchange, while takeout stands alone.
 */
const storesSettings = ({ data }: Call): OperationReply<'getShoppingStoresSettings'> => ({
  status: 0,
  storesSettings: Object.values(data.stores).map((store) => ({
    storeId: store.id,
    enabledShoppingTypes: [
      ...(store.memberCards ? [{ integrationKey: 'SUBSCRIPTION', enabledFulfillmentTypes: [] }] : []),
      ...(store.takeout ? [{ integrationKey: 'TAKE_OUT', enabledFulfillmentTypes: ['TAKE_OUT'] }] : []),
      ...(store.memberCards ? [{ integrationKey: 'COUPON_EXCHANGE', enabledFulfillmentTypes: ['PICK_UP'] }] : []),
    ],
  })),
});

/**
 * Straight-line distance in degrees, not kilometres: differences of 0.03 and 0.04 give 0.05. It
 * serves for ranking and rough limits.
 */
const distance = (place: Place, latitude: number, longitude: number) =>
  Math.hypot(place.latitude - latitude, place.longitude - longitude);

/**
 * Caps the search by position alone; searches by zip code or words return all matches.
 */
const NEAREST_PLACES = 3;
/** In degrees. Places further away are not found. */
const KNOWN_AROUND = 0.1;

/**
 * The first key present decides the kind of search: zipCode, then addressLike, then the position.
 * An empty zipCode still counts as present, so the other keys are ignored.
 */
function searchPlaces({ data, body }: Call): OperationReply<'geoLocationSearch'> {
  const wanted = record(body.json);
  let found: Place[];
  if ('zipCode' in wanted) {
    const zipCode = text(wanted.zipCode).replace(/\D/g, '');
    found = data.places.filter((place) => place.zipCode === zipCode);
  } else if ('addressLike' in wanted) {
    // Every address includes the empty string, so without the test for empty words a blank search
    // would return all places.
    const words = text(wanted.addressLike).trim();
    found = data.places.filter((place) => words !== '' && place.address.includes(words));
  } else {
    const latitude = number(wanted.latitude);
    const longitude = number(wanted.longitude);
    // filter makes a new array, so the sort doesn't change the order of the shared places.
    found = data.places
      .filter((place) => distance(place, latitude, longitude) < KNOWN_AROUND)
      .sort((a, b) => distance(a, latitude, longitude) - distance(b, latitude, longitude))
      .slice(0, NEAREST_PLACES);
  }
  // The code is 'JP' and the zip code, the form that deliveryAreas compares with.
  return { status: 0, data: found.map((place) => ({ address: place.address, addressKeyCode: `JP${place.zipCode}` })) };
}

const NEAREST_DELIVERIES = 3;
/** Minutes in the kitchen, and then minutes on the road for each degree of distance. */
const KITCHEN_MINUTES = 30;
/**
 * A store 0.042 degrees away needs 21 minutes on the road, rounded up to the next 5 as 25, so the
 * waiting time is 55 minutes.
 */
const MINUTES_PER_DEGREE = 500;

/**
 * Offers the nearest stores that deliver, with no limit on distance, so a far store shows a long
 * waiting time instead of being left out. An unknown addressKeyCode gives an empty list.
 */
function deliveryAreas({ data, body }: Call): OperationReply<'shoppingDeliveryAreaSearch'> {
  const code = text(record(body.json).addressKeyCode);
  const place = data.places.find((entry) => `JP${entry.zipCode}` === code);
  if (!place) return { status: 0, data: [] };
  return {
    status: 0,
    data: Object.values(data.stores)
      .filter((store) => store.delivery)
      .map((store) => ({ store, away: distance(place, store.latitude, store.longitude) }))
      .sort((a, b) => a.away - b.away)
      .slice(0, NEAREST_DELIVERIES)
      .map(({ store, away }) => ({
        id: `delivery-${place.zipCode}-${store.id}`,
        storeId: store.id,
        waiting: KITCHEN_MINUTES + Math.ceil((away * MINUTES_PER_DEGREE) / 5) * 5,
      })),
  };
}

function clearCart({ member, params }: MemberCall): OperationReply<'clearCart'> {
  // The cart gets a new empty list, so clearing one that is already empty also succeeds.
  accountOf(member, params.accountId ?? '').cart = [];
  return { status: 0 };
}

/**
 * Handlers under open take a plain Call and can't use member; those under member get a MemberCall.
 * Names after a colon in a path arrive in params, so they must match the keys the handlers read,
 * such as accountId.
 */
export const shoppingRoutes: Route[] = [
  { method: 'POST', path: '/api/shopping/products/search', open: products },
  { method: 'POST', path: '/api/shopping/categories/search', open: categories },
  { method: 'POST', path: '/api/shopping/orders/place', member: placeOrder },
  { method: 'PUT', path: '/api/shopping/orders/update', member: updateOrder },
  { method: 'POST', path: '/api/shopping/orders/search', member: orders },
  { method: 'GET', path: '/api/shopping/account/:accountId/subscriptions', member: contracts },
  { method: 'POST', path: '/api/shopping/account/:accountId/subscriptions/:contractId/cancel', member: endRenewal },
  { method: 'DELETE', path: '/api/shopping/account/:accountId/cart/clear', member: clearCart },
  { method: 'POST', path: '/api/shopping/shippingAddress/search/mine', member: addresses },
  { method: 'DELETE', path: '/api/shopping/shippingAddress/:addressId/delete', member: deleteAddress },
  { method: 'POST', path: '/api/shopping/schedule/config', open: schedule },
  { method: 'POST', path: '/api/shopping/stores/settings', open: storesSettings },
  { method: 'POST', path: '/api/shopping/deliveryAreas/search', open: deliveryAreas },
  { method: 'POST', path: '/api/geolocation/search', open: searchPlaces },
];
