/*
 * Checks the rules that turn a coupon, its store and the time into what the member sees: phase and
 * buttons, the start of an order, the coupons in each segment, and the countdown of a used code.
 * The helpers build partial records, and each case overrides just the fields that its rule depends
 * on. The later tests change the shared layout and the clock, and put them back at their end.
 */
import { noteServerTime } from '#/core/serverClock';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import type { CouponStore, ListedCoupon } from './coupons';
import { orderButton, orderStart, phaseOf, redeemButton } from './couponState';
import { couponSegments, couponsOfStore } from './list/segments';
import { clockText, secondsToShow } from './redeem/countdown';

/**
 * `coupon` is spread inside its own object after `given`, so its fields must come as the second
 * argument; a `coupon` within `given` would be overwritten. By default the coupon names no stores.
 */
const item = (given: object, coupon: object = {}) =>
  ({
    couponId: 'c',
    claimId: 'k',
    ...given,
    coupon: { id: 'c', storeInfos: [], ...coupon },
  }) as unknown as ListedCoupon;

const both = { systemSettingEnableTakeout: true, systemSettingEnableDelivery: true, receiving: true };
const links = { takeoutUrl: 'https://take', deliveryUrl: 'https://bring' };
const shop = (given: object = {}) => ({ ...both, ...links, ...given }) as CouponStore;
/**
 * Turns both kinds of order off but leaves the links and `receiving` as they are.
 */
const closed = { systemSettingEnableTakeout: false, systemSettingEnableDelivery: false };

test.each([
  ['a coupon to use', { redeemRequirementsSatisfied: true }, 'usable', 'enabled'],
  ['one whose conditions are not met', { redeemRequirementsSatisfied: false }, 'unavailable', 'disabled'],
  ['a used one', { expired: false }, 'used', 'hidden'],
  ['an expired one', { expired: true }, 'expired', 'disabled'],
])('%s', (_case, given, phase, button) => {
  expect(phaseOf(item(given))).toBe(phase);
  expect(redeemButton(phaseOf(item(given)))).toBe(button);
});

// A kind of order that is switched on comes before any link: in the second case delivery is still
// on, so the store that is not receiving disables the button. A link counts only if the usage
// allows a single kind, which is why `TAKE_OUT` is enabled at a closed shop and `CODE_ONLY` is
// hidden despite both links.
test.each([
  ['takeout', 'TAKE_OUT', shop(), 'enabled'],
  [
    'a store that is not receiving',
    'CODE_ONLY',
    shop({ systemSettingEnableTakeout: false, receiving: false }),
    'disabled',
  ],
  ['a page of the store', 'TAKE_OUT', shop({ ...closed, receiving: false }), 'enabled'],
  ['no way to order', 'CODE_ONLY', shop(closed), 'hidden'],
  ['use at the till', 'SHOW', shop(), 'hidden'],
  ['no store', 'DELIVERY', undefined, 'hidden'],
])('the order button: %s', (_case, usage, store, state) => {
  expect(orderButton(usage, store)).toBe(state);
});

// Segment 0 prefers delivery, any other takeout, but only among the kinds that are switched on.
// With delivery off, segment 0 therefore falls back to `TAKEOUT`. A store that is not receiving
// keeps its kinds, so segment 1 still picks takeout and then uses its link.
test.each([
  ['in the delivery segment', 'CODE_ONLY', shop(), 0, { tab: 'DELIVERY' }],
  ['in the take-away segment', 'CODE_ONLY', shop(), 1, { tab: 'TAKEOUT' }],
  ['only takeout is on', 'CODE_ONLY', shop({ systemSettingEnableDelivery: false }), 0, { tab: 'TAKEOUT' }],
  ['the store is not receiving', 'CODE_ONLY', shop({ receiving: false }), 1, { url: 'https://take' }],
  ['delivery, whatever the segment', 'DELIVERY', shop(), 1, { tab: 'DELIVERY' }],
  ['neither shop nor page', 'DELIVERY', shop({ ...closed, deliveryUrl: '' }), 0, undefined],
])('an order begins where the store takes it: %s', (_case, displayUsage, storeInfo, segment, goal) => {
  // Only this strategy can lead to a tab; with others `orderStart` looks for a link even if the
  // shop is open.
  const coupon = item({ storeInfo }, { displayUsage, redeemStrategy: 'SHOPPING_DISCOUNT' });
  expect(orderStart(coupon, segment)).toEqual(goal);
});

test('a store lists the coupons fetched for it, or those of the account that it accepts', () => {
  const general = item({ storeId: '', claimId: 'everywhere' });
  const elsewhere = item({ storeId: '', claimId: 'elsewhere' }, { storeInfos: [{ id: 'b' }] });
  const own = item({ storeId: 'a', claimId: 'own' });
  const shown = (list: CouponInfo[]) => couponsOfStore(list, 'a').map(({ claimId }) => claimId);
  // The coupon limited to store `b` is left out for `a`. Once a coupon was fetched for `a` itself,
  // the general one is no longer listed.
  expect([shown([general, elsewhere]), shown([general, own])]).toEqual([['everywhere'], ['own']]);
});

test('in the grusvel look, a coupon with a code is listed after the member has typed the code', () => {
  // A copy, because the next line changes the shared layout in place.
  const layout = { ...R.Layout };
  R.Layout.grusvelCoupon = true;
  const data = [item({ couponId: 'secret' }, { displayUsage: 'CODE_ONLY' }), item({}, { displayUsage: 'TAKE_OUT' })];
  const titles = (unlockedIds: string[], storeInfo = shop(), canUseStores = true) =>
    couponSegments({ data, history: [], storeInfo, canUseStores, unlockedIds }).map(({ title, coupons }) => [
      title,
      coupons?.map(({ couponId }) => couponId),
    ]);
  expect(titles([])).toEqual([
    ['coupon_delivery', []],
    ['coupon_take_away', ['c']],
  ]);
  // `CODE_ONLY` fits both kinds of order, so the unlocked coupon appears in both segments, while
  // the `TAKE_OUT` one stays in its own.
  expect(titles(['secret'])).toEqual([
    ['coupon_delivery', ['secret']],
    ['coupon_take_away', ['secret', 'c']],
  ]);
  // A kind that the store has switched off loses its segment. Without `canUseStores` the coupons
  // are undefined, which differs from an empty list.
  expect(titles([], shop({ systemSettingEnableDelivery: false }), false)).toEqual([['coupon_take_away', undefined]]);
  Object.assign(R.Layout, layout);
});

test("the code of a used coupon is shown for 15 minutes by the platform's clock", () => {
  jest.useFakeTimers({ now: new Date('2027-01-01T00:00:01Z') });
  const nine = new Date('2027-01-01T00:00:00Z');
  expect(secondsToShow(undefined)).toBeUndefined();
  // One second has passed since the use: 900 - 1 = 899 seconds, or 14:59.
  expect(clockText(secondsToShow(nine)!)).toBe('00:14:59');
  jest.setSystemTime(new Date('2027-01-01T01:00:00Z'));
  // An hour later the rest would be negative, so it stops at 0.
  expect(secondsToShow(nine)).toBe(0);
  // Offline, on a phone that is a day slow.
  jest.setSystemTime(new Date('2026-12-31T00:00:00Z'));
  // The clock stands before the use, and the rest is capped at the full 15 minutes, 900 seconds,
  // instead of growing by a day.
  expect(secondsToShow(nine)).toBe(900);
  // The phone's clock is fast.
  jest.setSystemTime(new Date('2027-01-01T00:20:00Z'));
  noteServerTime('Fri, 01 Jan 2027 00:01:00 GMT');
  // By the phone, 20 minutes have passed and the code would be gone. The noted server time says
  // one minute, which leaves 900 - 60 = 840.
  expect(secondsToShow(nine)).toBe(840);
  // Hours are not wrapped into days and may take three digits.
  expect(clockText(100 * 3600)).toBe('100:00:00');
  jest.useRealTimers();
});
