/*
 * Checks when a change of order kind empties the cart and when the member is asked first.
 */
import { orderSwitch } from './orderSwitch';

// `undefined` is a kind without a tag: the cart is cleared, but nobody is asked.
test.each([
  ['nothing before, takeout', undefined, undefined, false, false],
  ['takeout before delivery', undefined, 'DELIVERY', true, false],
  ['delivery before takeout', 'DELIVERY', undefined, true, true],
  ['delivery before delivery', 'DELIVERY', 'DELIVERY', false, false],
  ['an edition that marks takeout too, before delivery', 'PICK_UP', 'DELIVERY', true, true],
])('%s', (_case, last, next, clearsCart, asks) => {
  expect(orderSwitch({ 'X-ARG-shippingTypeTag': last }, next)).toEqual({ clearsCart, asks });
});
