import { randomUUID } from 'node:crypto';

import type { Product } from '../data';
import { number, text } from '../json';
import { findClaim, spendClaim } from '../platform/coupons';
import { bookVisit, mainCurrency, move } from '../platform/members';
import { Refusal } from '../router';
import { COIN_ID } from '../seed/chain';
import { endOfJapanDay } from '../time';
import { html, scriptValue, type Html } from './html';
import { argument, closePage, visitingAccount, type SiteAnswer, type SiteRoute, type Visit } from './visit';

const yen = (amount: number) => `${amount.toLocaleString('ja-JP')}円`;

const needsMember = (): SiteAnswer => ({
  title: 'ログインが必要です',
  status: 401,
  body: html`<p>アプリでログインしてから、もう一度お試しください。</p>`,
});

const hidden = (visit: Visit, ...names: string[]): Html[] =>
  names
    .filter((name) => argument(visit, name))
    .map((name) => html`<input type="hidden" name="${name}" value="${argument(visit, name)}" />`);

/** What belongs to the order goes on from page to page. */
const ORDER_ARGUMENTS = ['accountId', 'retailerId', 'storeId', 'shoppingMode', 'shippingTypeTag', 'couponId'];

const pictureOf = (product: Product) => product.media[0]?.mediaURL ?? '/_media/dish-bento.jpg';

/** The page side of the app's coupon picker: it asks for one, and the app calls `couponAdd` with the chosen id. */
const couponPicker = (visit: Visit): Html =>
  html` <div class="card">
      <p id="coupons">クーポンは選択されていません。</p>
      <button type="button" class="quiet" id="pick">クーポンを選ぶ</button>
    </div>
    <script>
      var chosen = ${scriptValue([argument(visit, 'couponId')].filter(Boolean))};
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
      function post(command) {
        if (window.ReactNativeWebView) {
          window.ReactNativeWebView.postMessage(JSON.stringify({ command: command, existing: chosen }));
        }
      }
      document.getElementById('pick').onclick = function () {
        post('couponAdd');
      };
      document.addEventListener('DOMContentLoaded', showCoupons);
    </script>`;

function shop(visit: Visit): SiteAnswer {
  const { data } = visit;
  const store = data.stores[argument(visit, 'storeId')];
  const takeout = argument(visit, 'shoppingMode') === 'TAKE_OUT' || visit.params.kind !== undefined;
  const delivery = argument(visit, 'shippingTypeTag') === 'DELIVERY' || visit.params.kind === 'delivery';
  const goods = Object.values(data.products)
    .filter((product) => product.type === 'GOODS')
    .sort((a, b) => a.priority - b.priority);
  return {
    title: delivery ? 'デリバリーのご注文' : takeout ? 'お持ち帰りのご注文' : 'オンラインショップ',
    body: html`${store && html`<p>お受け取り店舗：<b>${store.namePublic}</b></p>`} ${couponPicker(visit)}
    ${goods.map(
      (product) =>
        html`<form class="card row" method="post" action="/customer/views/shopping/order">
          ${hidden(visit, ...ORDER_ARGUMENTS)}
          <input type="hidden" name="coupons" value="" />
          <input type="hidden" name="productId" value="${product.id}" />
          <img src="${pictureOf(product)}" alt="" />
          <div>${product.title}<br /><span class="price">${yen(product.price)}</span> <button>注文する</button></div>
        </form>`,
    )}`,
  };
}

function order(visit: Visit): SiteAnswer {
  const found = visitingAccount(visit);
  const product = visit.data.products[text(visit.form.productId)];
  if (!found) return needsMember();
  if (!product) return shop(visit);
  const { account } = found;
  const storeId = argument(visit, 'storeId');
  const claims = text(visit.form.coupons)
    .split(',')
    .filter(Boolean)
    .map((couponId) => findClaim(account, couponId, '', visit.now));
  for (const claim of claims) spendClaim(visit.data, account, claim, { quantity: 1, storeId, now: visit.now });
  account.orders.unshift({
    id: `order-${randomUUID()}`,
    at: visit.now,
    status: 'ACCEPTED',
    items: [{ productId: product.id, amount: 1, optionInput: '' }],
    fulfillment: storeId && argument(visit, 'shippingTypeTag') !== 'DELIVERY' ? 'PICK_UP' : 'DELIVERY',
    pickupStoreId: storeId,
    address: null,
  });
  return {
    title: 'ご注文ありがとうございます',
    body: html`<div class="card row">
        <img src="${pictureOf(product)}" alt="" />
        <div>
          ${product.title}<br />
          <span class="price">${yen(product.price)}</span>
        </div>
      </div>
      <a class="button" href="/customer/views/close?action=orderPlaced">完了</a>
      <a class="button quiet" href="/customer/views/shopping/products">買い物を続ける</a>`,
  };
}

/** The price of a charge: fixed, or as many units as the member chose. */
const chargeAmount = (visit: Visit, product: Product) =>
  product.price * (product.code === 'amount-specification' ? number(argument(visit, 'quantity')) || 1 : 1);

function payment(visit: Visit): SiteAnswer {
  const product = visit.data.products[argument(visit, 'productId')];
  if (!visitingAccount(visit)) return needsMember();
  if (!product) return { title: 'お支払い', status: 404, body: html`<p>商品が見つかりません。</p>` };
  const isCharge = product.type === 'CHARGE';
  return {
    title: 'お支払い',
    body: html`<div class="card">
        <p><b>${product.title}</b></p>
        <p class="price">${yen(isCharge ? chargeAmount(visit, product) : product.price)}${!isCharge && ' / 月'}</p>
      </div>
      <p class="small">お試し用のページです。実際の請求は発生しません。</p>
      <form method="post" action="/customer/views/shopping/payment">
        ${hidden(visit, 'accountId', 'retailerId', 'productId', 'quantity', 'shoppingType')}
        <label><span>カード番号</span><input name="card" inputmode="numeric" value="4242 4242 4242 4242" /></label>
        <button>支払う</button>
        <a class="button quiet" href="/customer/views/close?action=cancel">キャンセル</a>
      </form>`,
  };
}

const CONTRACT_DAYS = 30;

function pay(visit: Visit): SiteAnswer {
  const found = visitingAccount(visit);
  const product = visit.data.products[argument(visit, 'productId')];
  if (!found || !product) return payment(visit);
  const { account } = found;
  const { now, data } = visit;
  if (product.type === 'CHARGE') {
    const amount = chargeAmount(visit, product);
    const coin = data.currencies[COIN_ID];
    if (coin) move(account, coin, { amount, transactionType: 'GRANT', comments: product.title, now });
    account.chargedAmount += amount;
  } else {
    const id = `contract-${randomUUID()}`;
    account.contracts[id] = {
      id,
      productId: product.id,
      startedAt: now,
      validFrom: now,
      validTo: endOfJapanDay(now, CONTRACT_DAYS),
      renews: true,
      usesPerPeriod: product.usesPerPeriod,
      uses: {},
    };
  }
  return closePage('orderPlaced');
}

/** Check-in and redemption on the store's tablet, played by a page in which the member taps for the staff. */
function counter(visit: Visit, title: string, what: Html, button: string): SiteAnswer {
  const found = visitingAccount(visit);
  if (!found) return needsMember();
  return {
    title,
    body: html`${what}
      <form method="post">
        ${hidden(visit, 'accountId', 'retailerId', 'giftId', 'couponId', 'claimId')}
        <label
          ><span>店舗</span
          ><select name="storeId">
            ${Object.values(visit.data.stores).map((store) =>
              store.id === found.account.checkedInStoreId
                ? html`<option value="${store.id}" selected>${store.namePublic}</option>`
                : html`<option value="${store.id}">${store.namePublic}</option>`,
            )}
          </select></label
        >
        <button>${button}</button>
      </form>`,
  };
}

const tapped = (act: (visit: Visit, found: NonNullable<ReturnType<typeof visitingAccount>>) => void) =>
  function answer(visit: Visit): SiteAnswer {
    const found = visitingAccount(visit);
    if (!found) return needsMember();
    try {
      act(visit, found);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return {
        title: 'ご利用いただけませんでした',
        body: html`<p>ポイントの残高や有効期限をご確認ください。</p>
          <a class="button" href="/customer/views/close">戻る</a>`,
      };
    }
    return closePage();
  };

const VISIT_POINTS = 10;

const checkIn = tapped(({ data, form, now }, { account }) =>
  bookVisit(data, account, { storeId: text(form.storeId), paid: 0, points: VISIT_POINTS, now }),
);

const takeGift = tapped(({ data, form, now }, { account }) => {
  const gift = data.gifts.find((entry) => entry.id === text(form.giftId));
  if (!gift) throw new Refusal('VALIDATION_ERROR');
  move(account, mainCurrency(data), { amount: -gift.amount, transactionType: 'REDEEM', comments: gift.name, now });
});

const takeCoupon = tapped(({ data, form, now }, { account }) => {
  const claim = findClaim(account, text(form.couponId), text(form.claimId), now);
  spendClaim(data, account, claim, { quantity: 1, storeId: text(form.storeId), now });
});

const giftName = ({ data, query }: Visit) => data.gifts.find((gift) => gift.id === query.get('giftId'))?.name;
const couponName = ({ data, query }: Visit) => data.coupons[query.get('couponId') ?? '']?.title;

const welcome = html`<p>ご来店ありがとうございます。</p>
  <a class="button quiet" href="/customer/quarvel/qr">店舗のQRコードを読み取る</a>`;

export const shopRoutes: SiteRoute[] = [
  { method: 'GET', path: '/customer/views/shopping/products', answer: shop },
  { method: 'POST', path: '/customer/views/shopping/order', answer: order },
  { method: 'GET', path: '/customer/views/shopping/creditCard', answer: payment },
  { method: 'GET', path: '/customer/views/shopping/payment', answer: payment },
  { method: 'POST', path: '/customer/views/shopping/payment', answer: pay },
  { method: 'GET', path: '/customer/views/shopping/:kind', answer: shop },
  {
    method: 'GET',
    path: '/customer/quarvel/checkIn',
    answer: (visit) => counter(visit, 'チェックイン', welcome, 'チェックインする'),
  },
  { method: 'POST', path: '/customer/quarvel/checkIn', answer: checkIn },
  {
    // The app opens its camera at such an address.
    method: 'GET',
    path: '/customer/quarvel/qr',
    answer: () => ({
      title: 'QRコード読み取り',
      body: html`<p>カメラでQRコードを読み取ってください。</p>
        <a class="button" href="/customer/quarvel/qr">もう一度読み取る</a>`,
    }),
  },
  {
    method: 'GET',
    path: '/customer/quarvel/redeem',
    answer: (visit) => counter(visit, 'ポイント交換', html`<p><b>${giftName(visit)}</b></p>`, '交換する'),
  },
  { method: 'POST', path: '/customer/quarvel/redeem', answer: takeGift },
  {
    method: 'GET',
    path: '/customer/quarvel/useCoupon',
    answer: (visit) => counter(visit, 'クーポンのご利用', html`<p><b>${couponName(visit)}</b></p>`, '利用する'),
  },
  { method: 'POST', path: '/customer/quarvel/useCoupon', answer: takeCoupon },
];
