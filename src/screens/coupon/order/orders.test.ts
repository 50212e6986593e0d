/*
 * Checks the rules behind an order's content without rendering a page or calling the platform:
 * which option carries the engraved name, which account pays, what can be engraved, and when an
 * address or a store will do. The builders get plain objects as state, cut down to the fields they
 * read.
 */
import type { Product } from '#/core/api/types/shopping';

import type { ListedCoupon } from '../coupons';
import { emptyAddress, isWholeAddress, isWholePostcode, toPostcode } from './address';
import { engravable, engravedName } from './engraving';
import { deliveryOrder, pickUpOrder } from './orders';
import { handsOutGoods, offersPickUp } from './pickUpStores';

/**
 * The retailer's id contains the account's, so an expected order shows whose entry was used.
 */
const entry = (id: string) => ({ account: { id }, retailer: { id: `retailer of ${id}` } });
const state = {
  user: { accounts: [entry('other'), entry('current')], currentAccountId: 'current' },
} as unknown as Parameters<typeof deliveryOrder>[0];
/**
 * Belongs to 'other' while the state's current account is 'current', so the tests can tell the two
 * apart.
 */
const coupon = {
  couponId: 'c',
  accountId: 'other',
  coupon: { title: 'トング', redeemSettings: { productId: 'p', shippingTypeTag: 'TONG' } },
} as unknown as ListedCoupon;
/**
 * Has two items, because the name must go to the first one.
 */
const withOption = (required: boolean): Product => ({
  id: 'p',
  shoppingType: { integrationKey: 'COUPON_EXCHANGE' },
  options: [{ required, items: [{ id: 'name' }, { id: 'colour' }] }],
});

// A typed name selects the first item even if the option is not required; without a name,
// `required` decides.
test.each([
  ['the name to engrave', withOption(true), { input: 'はな' }, { itemId: 'name', itemValue: 'はな' }],
  ['the title where no name was asked', withOption(true), {}, { itemId: 'name', itemValue: 'トング' }],
  ['the name, also where none is needed', withOption(false), { input: 'はな' }, { itemId: 'name', itemValue: 'はな' }],
  ['no option that is not needed', withOption(false), {}, { itemId: undefined }],
  ['no option if the platform has no such product', undefined, {}, { itemId: undefined, shoppingType: undefined }],
])('a delivery is ordered with %s', (_case, product, choice, expected) => {
  expect(deliveryOrder(state, coupon, product, choice)).toMatchObject({ type: 'DELIVERY', ...expected });
});

// In each case the lookup of the first item's id ends in undefined. Together with a typed name
// that must throw, or the goods would arrive without the engraving.
test.each<[string, Product | undefined]>([
  ['has no option', { id: 'p' }],
  ['has an option without items', { id: 'p', options: [{ required: true }] }],
  ['is unknown to the platform', undefined],
])('a name is not left out of the order because the product %s', (_case, product) => {
  expect(() => deliveryOrder(state, coupon, product, { input: 'はな' })).toThrow('coupon_order_not_engravable');
});

// The item is named even though the option is not required, unlike in a delivery. An empty
// `accountId` falls back to the current account, but an id that matches no entry throws.
test('a coupon pays from its own account; a pick-up names its store and leaves the option empty', () => {
  expect(pickUpOrder(state, coupon, withOption(false), { store: { id: 's' } })).toEqual({
    ...{ retailerId: 'retailer of other', accountId: 'other', couponId: 'c', productId: 'p', tag: 'TONG' },
    ...{ type: 'PICK_UP', storeId: 's', shoppingType: 'COUPON_EXCHANGE', itemId: 'name', itemValue: '' },
  });
  expect(pickUpOrder(state, { ...coupon, accountId: '' }, { id: 'p' }, {})).toMatchObject({
    retailerId: 'retailer of current',
    accountId: 'current',
  });
  expect(() => pickUpOrder(state, { ...coupon, accountId: 'ended' }, { id: 'p' }, {})).toThrow('ACCOUNT_NOT_FOUND');
});

// Emoji, ￥ and + are symbols in Unicode, and the lone sound mark is a combining mark, so the
// filter drops them. The stars, hearts, $ and ^ pass because the pattern lists them.
test.each([
  ['abcdefgh', 'abcdefg'],
  ['は😀な￥+', 'はな'],
  // A voiced sound mark as a character of its own.
  ['か\u3099', 'か'],
  ['★☆☻♡♥$^', '★☆☻♡♥$^'],
  ['ー、。〜「', 'ー、。〜「'],
])('of the typed name %s, %s can be engraved', (typed, kept) => {
  expect(engravable(typed)).toBe(kept);
});

// 𠮷 takes two UTF-16 units. After six letters the limit of seven keeps just its first half, which
// the second filter removes; after five letters it fits whole.
test('a character that was cut in half is not engraved', () => {
  const cut = engravable('abcdef𠮷');
  expect(cut).toHaveLength(7);
  expect(engravedName(cut)).toBe('abcdef');
  expect(engravedName(engravable('abcde𠮷'))).toBe('abcde𠮷');
});

// The hyphen appears from the fourth digit on, and an eighth digit is cut off.
test.each([
  ['150', '150', false],
  ['1500', '150-0', false],
  ['150-0', '150-0', false],
  ['１５０ー０００１', '150-0001', true],
  ['〒150-00019', '150-0001', true],
])('the postcode %s is shown as %s', (typed, shown, isWhole) => {
  expect(toPostcode(typed)).toBe(shown);
  expect(isWholePostcode(toPostcode(typed))).toBe(isWhole);
});

// '150' passes as a postcode here because `isWholeAddress` looks only for empty texts; the length
// is the concern of `isWholePostcode`.
test('only the phone number may be missing from an address', () => {
  const address = {
    ...emptyAddress,
    zipCode: '150',
    addressLine1: '東京都',
    addressLine2: '渋谷区',
    givenName: '花子',
  };
  expect(isWholeAddress(address)).toBe(true);
  expect(isWholeAddress({ ...address, phone1: '090', addressLine2: '' })).toBe(false);
});

// Store a offers pick-up, but not for coupons, and store c has no settings. `offersPickUp` ignores
// the kind of goods, so a alone is enough for it.
test('goods can be picked up only at stores that offer it for coupons', () => {
  const pickUp = ['PICK_UP'];
  const settings = [
    { storeId: 'a', enabledShoppingTypes: [{ integrationKey: 'TAKE_OUT', enabledFulfillmentTypes: pickUp }] },
    { storeId: 'b', enabledShoppingTypes: [{ integrationKey: 'COUPON_EXCHANGE', enabledFulfillmentTypes: pickUp }] },
  ];
  expect(['a', 'b', 'c'].filter((id) => handsOutGoods(id, settings))).toEqual(['b']);
  expect([offersPickUp(settings.slice(0, 1)), offersPickUp([])]).toEqual([true, false]);
});
