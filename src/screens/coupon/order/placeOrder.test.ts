/*
 * Places orders against a test platform that can lose answers or refuse requests, then compares
 * the outcome the app reports with the orders the platform holds. The middle part of the flow is
 * the delicate one: an order in doubt blocks the next one for its coupon until the news have been
 * read. The product lookup is tested apart from that, by counting searches.
 */
import type { CouponOrder } from '#/core/api/types/shopping';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { store } from '#/store/store';
import { bookingContract, bookingPlatform, readNews } from '#tests/unit/bookings';
import { readingTime } from '#tests/unit/platform';

import { orderFailureText, placeOrder, productOf } from './placeOrder';

const platform = bookingPlatform();
const path = '/server/api/shopping/orders/place';

const order: CouponOrder = {
  retailerId: 'retailer-pelorin',
  accountId: 'account-hanako',
  couponId: 'coupon-exchange-sauce',
  productId: 'product-sauce',
  type: 'DELIVERY',
  tag: 'POINTEXCHANGE',
  deliveryAddress: { zipCode: '150-0001', givenName: '花子' },
};
/**
 * Same account and coupon as `order`, but another recipient, so the given name tells which of the
 * two was placed.
 */
const elsewhere = { ...order, deliveryAddress: { zipCode: '150-0043', givenName: '太郎' } };

interface Held {
  members: { [id: string]: { accounts: { [id: string]: { orders: { address?: { givenName: string } }[] } } } };
}
/**
 * Reads the platform's own data, since the app's answer cannot prove what was booked.
 */
const orderedFor = async () => {
  const { members } = await platform.control<Held>('data');
  return members['person-hanako']?.accounts['account-hanako']?.orders.map(({ address }) => address?.givenName);
};

bookingContract(
  platform,
  'shopping/orders/place',
  () => placeOrder(order, 'sauce'),
  async () => (await orderedFor())!.length,
);

test('an order with an unknown outcome is settled before the coupon pays for another one', async () => {
  // The platform places the order, and the phone gives up after its last retry.
  await platform.control('next', { path, drop: true, times: 4 });
  expect(await placeOrder(order, 'sauce')).toMatchObject({ kind: 'unknown' });
  // Taken after the lost answer, so the comparison below shows that the blocked attempt added no
  // order.
  const booked = await orderedFor();

  await readingTime();
  expect(await placeOrder(elsewhere, 'sauce')).toMatchObject({ error: { message: 'booking_in_news' } });
  expect(await orderedFor()).toEqual(booked);
  await readNews();
  // The same call as before now succeeds, and the new order stands first in the platform's list.
  expect(await placeOrder(elsewhere, 'sauce')).toMatchObject({ kind: 'done' });
  expect(await orderedFor()).toEqual(['太郎', ...(booked ?? [])]);
});

test('a refusal is explained in words for members, and the order can be placed again', async () => {
  await platform.refuse('shopping/orders/place', { errorMsg: 'code_invalid' });
  const answer = await placeOrder(order, 'sauce');
  // If the answer had no error, the left side would be false and the test would fail; the check
  // also narrows the type for `orderFailureText`.
  expect('error' in answer && orderFailureText(answer)).toBe(R.I18n.t('error_has_occurred'));
  await readingTime();
  expect(await placeOrder(order, 'sauce')).toMatchObject({ kind: 'done' });
});

test('a product that is not known is searched before the order', async () => {
  const couponOf = (productId?: string) =>
    ({ couponId: 'coupon-tongs', coupon: { redeemSettings: { productId } } }) as CouponInfo;
  // An empty mapping forces `productOf` to search. It does not store what it finds, so further
  // calls with this state search again.
  const state = { ...store.getState(), user: { ...store.getState().user, couponProductMapping: {} } };
  await platform.refuse('shopping/products/search');
  // A refused search must reject: undefined would pass for a product that does not exist.
  await expect(productOf(state, couponOf('product-tongs'))).rejects.toMatchObject({ kind: 'refused' });
  const product = await productOf(state, couponOf('product-tongs'));
  expect(product).toMatchObject({ id: 'product-tongs', options: [{ required: true }] });
  expect(await productOf(state, couponOf('gone'))).toBeUndefined();

  // Counted before two lookups that must not search: one finds its product in the mapping, the
  // other has a coupon that names no product.
  const searches = (await platform.requests('products/search')).length;
  const known = { ...state, user: { ...state.user, couponProductMapping: { 'coupon-tongs': product! } } };
  expect(await productOf(known, couponOf('product-tongs'))).toBe(product);
  expect(await productOf(state, couponOf())).toBeUndefined();
  expect(await platform.requests('products/search')).toHaveLength(searches);
});
