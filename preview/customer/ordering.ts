/*
 * Plays the shop, from the list of goods through the cart to the paid order. State is kept on the
 * member's account: putting a product in the cart fills `cart`, each cart page writes a new
 * `draft`, and payment moves that draft to `orders`. So a cart page has to come before a payment.
 * The order's arguments and the coupons are not kept between pages but travel in hidden inputs,
 * and the script in `orderTools` fills in the coupons.
 */
import { randomUUID } from 'node:crypto';

import type { Account, Order, Product } from '../data';
import { text } from '../json';
import { findClaim, spendClaim } from '../platform/coupons';
import { html, scriptValue, type Html } from './html';
import {
  argument,
  hidden,
  needsMember,
  visitingAccount,
  yen,
  type SiteAnswer,
  type SiteRoute,
  type Visit,
} from './visit';

/** Arguments that belong to the order. Every page hands them to the next one. */
const ORDER_ARGUMENTS = ['accountId', 'retailerId', 'storeId', 'shoppingMode', 'shippingTypeTag', 'couponId'];

/**
 * Products without a picture of their own share a default one.
 */
const pictureOf = (product: Product) => product.media[0]?.mediaURL ?? '/_media/dish-bento.jpg';
/**
 * Delivery is known either from the app's argument or from an address that ends in the kind of
 * order.
 */
const isDelivery = (visit: Visit) =>
  argument(visit, 'shippingTypeTag') === 'DELIVERY' || visit.params.kind === 'delivery';
/** Whether the order is placed at a store. All others belong to the online shop. */
const isAtStore = (visit: Visit) => argument(visit, 'shoppingMode') === 'TAKE_OUT' || visit.params.kind !== undefined;

/**
 * `coupons` comes from the page's own forms and wins over `couponId`, the single coupon from the
 * app. Empty parts are dropped: "a,,b" gives a and b, and no coupon at all gives an empty list
 * instead of one empty id.
 */
const couponsOf = (visit: Visit): string[] =>
  (argument(visit, 'coupons') || argument(visit, 'couponId')).split(',').filter(Boolean);

/**
 * What the page can ask the app for: to go back, to top up coins, to change the address, or to choose a coupon. For a
 * coupon, the app answers by calling `couponAdd` with the chosen id.
 */
const orderTools = (visit: Visit): Html =>
  html` <div class="card">
      <p id="coupons">クーポンは選択されていません。</p>
      <button type="button" class="quiet" data-command="couponAdd">クーポンを選ぶ</button>
      ${isDelivery(visit) && html`<button type="button" class="quiet" data-command="shipping">お届け先を変更する</button>`}
      ${!isAtStore(visit) && html`<button type="button" class="quiet" data-command="topUp">チャージする</button>`}
      <button type="button" class="quiet" data-command="back">前の画面に戻る</button>
    </div>
    <script>
      var chosen = ${scriptValue(couponsOf(visit))};
      function showCoupons() {
        if (!chosen.length) return;
        document.getElementById('coupons').textContent = 'クーポンを' + chosen.length + '枚適用しました。';
        document.querySelectorAll('input[name=coupons]').forEach(function (input) {
          input.value = chosen.join(',');
        });
      }
      window.couponAdd = function (id) {
        if (chosen.indexOf(id) < 0) chosen.push(id);
        showCoupons();
        return true;
      };
      window.backPage = function () {
        history.back();
      };
      document.addEventListener('click', function (event) {
        var command = event.target.getAttribute('data-command');
        if (command && window.ReactNativeWebView) {
          window.ReactNativeWebView.postMessage(JSON.stringify({ command: command, existing: chosen }));
        }
      });
      document.addEventListener('DOMContentLoaded', showCoupons);
    </script>`;

function shop(visit: Visit): SiteAnswer {
  const { data } = visit;
  const store = data.stores[argument(visit, 'storeId')];
  // `filter` makes a new list, so sorting it does not reorder the platform's data. Lower
  // priorities come first.
  const goods = Object.values(data.products)
    .filter((product) => product.type === 'GOODS')
    .sort((a, b) => a.priority - b.priority);
  // The goods can be seen without an account; the cart then counts as empty.
  const inCart = visitingAccount(visit)?.account.cart.length ?? 0;
  // Delivery has to be tested first. For an address that ends in "delivery", `isAtStore` is true
  // as well, and the page would be titled as takeout.
  return {
    title: isDelivery(visit) ? 'デリバリーのご注文' : isAtStore(visit) ? 'テイクアウトのご注文' : 'オンラインショップ',
    body: html`${store && html`<p>ご注文の店舗：<b>${store.namePublic}</b></p>`}
    ${inCart > 0 && html`<p>カートに${inCart}点入っています。</p>`} ${orderTools(visit)}
    ${goods.map(
      (product) =>
        html`<form class="card row" method="post" action="/customer/views/shopping/cart">
          ${hidden(visit, ...ORDER_ARGUMENTS)}
          <input type="hidden" name="coupons" value="" />
          <input type="hidden" name="productId" value="${product.id}" />
          <img src="${pictureOf(product)}" alt="" />
          <div>
            ${product.title}<br /><span class="price">${yen(product.price)}</span> <button>カートに入れる</button>
          </div>
        </form>`,
    )}`,
  };
}

/** The order that is in the cart. It waits for its payment. */
function draftOrder(visit: Visit, account: Account): Order {
  const storeId = argument(visit, 'storeId');
  // The items are copied, so products added to the cart later do not change this order. It is a
  // pickup only if there is a store and no delivery: a store together with DELIVERY gives a
  // delivery from that store.
  const order: Order = {
    id: `order-${randomUUID()}`,
    at: visit.now,
    status: 'ACCEPTED',
    items: account.cart.map((item) => ({ ...item, optionInput: '' })),
    fulfillment: storeId && !isDelivery(visit) ? 'PICK_UP' : 'DELIVERY',
    pickupStoreId: storeId,
    address: null,
  };
  // An account has one draft. Each cart page replaces it, so the order id on a cart page opened
  // earlier no longer leads to an order.
  account.draft = { order, couponIds: couponsOf(visit) };
  return order;
}

/**
 * Serves GET and POST. Both show the cart and write a new draft; a product is added only if the
 * form names a known one.
 */
function cart(visit: Visit): SiteAnswer {
  const found = visitingAccount(visit);
  if (!found) return needsMember();
  const { account } = found;
  const { data } = visit;
  const added = data.products[text(visit.form.productId)];
  // Adding the same product again makes a second entry and does not raise the amount of the first.
  if (added) account.cart.push({ productId: added.id, amount: 1 });
  // Entries whose product is no longer in the data are left out of the list and the total.
  const items = account.cart.flatMap(({ productId }) => data.products[productId] ?? []);
  // Must follow the `push` above, or the draft would lack the new product. The page needs the id
  // of this order for both ways to pay.
  const order = draftOrder(visit, account);
  // Each entry made here has amount 1, so adding up one price per entry is enough: 1,200 twice and
  // 500 once give 2,900.
  const total = items.reduce((sum, { price }) => sum + price, 0);
  return {
    title: 'カート',
    body: html`${items.map(
        (product) =>
          html`<div class="card row">
            <img src="${pictureOf(product)}" alt="" />
            <div>${product.title}<br /><span class="price">${yen(product.price)}</span></div>
          </div>`,
      )}
      <p>合計 <b class="price">${yen(total)}</b></p>
      ${orderTools(visit)}
      <form method="post" action="/customer/views/shopping/order">
        ${hidden(visit, ...ORDER_ARGUMENTS)}
        <input type="hidden" name="coupons" value="" />
        <input type="hidden" name="orderId" value="${order.id}" />
        <button>カードで支払う</button>
      </form>
      <a class="button quiet" href="https://pay.wallet-one.example/start?orderId=${order.id}"
        >ウォレットアプリで支払う</a
      >`,
  };
}

/** Paying for the same order again changes nothing. */
function placeOrder(visit: Visit, account: Account, orderId: string): Order | undefined {
  const placed = account.orders.find(({ id }) => id === orderId);
  const { draft } = account;
  // An order already placed is returned before any coupon is spent again. An id that is neither
  // placed nor the draft's gives undefined.
  if (placed || draft?.order.id !== orderId) return placed;
  const { data, now } = visit;
  const { order } = draft;
  // Coupons may have been chosen before the cart page or on it. The set keeps one of each: a draft
  // with "a" and a form with "a,b" give a and b.
  const couponIds = new Set([...draft.couponIds, ...couponsOf(visit)]);
  // All claims are looked up before the first is spent, so a lookup that throws leaves the
  // coupons, the cart and the draft as they were.
  const claims = [...couponIds].map((couponId) => findClaim(account, couponId, '', now));
  for (const claim of claims) spendClaim(data, account, claim, { quantity: 1, storeId: order.pickupStoreId, now });
  // Newest order first, dated by the payment and not by the cart page.
  account.orders.unshift({ ...order, at: now });
  // The cart and the draft go only after the order is stored. From then on, the search in `orders`
  // answers a repeated payment.
  account.cart = [];
  account.draft = undefined;
  return order;
}

/** The last page of a card payment. After a payment elsewhere, the app also opens this page. */
function finished(visit: Visit): SiteAnswer {
  const found = visitingAccount(visit);
  if (!found) return needsMember();
  // The cart's own form sends `orderId`; `order_id` is accepted as a second spelling.
  const order = placeOrder(visit, found.account, argument(visit, 'orderId') || argument(visit, 'order_id'));
  if (!order) return { title: 'ご注文', status: 404, body: html`<p>ご注文が見つかりません。</p>` };
  // The order number shown is the end of the id in capitals: an id ending in "a1b2c3d4e5f6" shows
  // D4E5F6.
  return {
    title: 'ご注文ありがとうございます',
    body: html`<p>ご注文番号：${order.id.slice(-6).toUpperCase()}</p>
      ${order.items.map(({ productId }) => html`<div class="card">${visit.data.products[productId]?.title}</div>`)}
      <a class="button" href="/customer/views/close?action=orderPlaced">完了</a>
      <a class="button quiet" href="/customer/views/shopping/products">買い物を続ける</a>`,
  };
}

/**
 * The last two routes share one answer, so it does not matter which of them a payment reaches
 * first, or whether it reaches both.
 */
export const orderingRoutes: SiteRoute[] = [
  { method: 'GET', path: '/customer/views/shopping/products', answer: shop },
  { method: 'GET', path: '/customer/views/shopping/cart', answer: cart },
  { method: 'POST', path: '/customer/views/shopping/cart', answer: cart },
  { method: 'POST', path: '/customer/views/shopping/order', answer: finished },
  { method: 'GET', path: '/customer/views/shopping/default2/finished', answer: finished },
];

/** Addresses that end in the kind of order. This route must come after all other routes of the shop. */
export const orderKindRoute: SiteRoute = { method: 'GET', path: '/customer/views/shopping/:kind', answer: shop };
