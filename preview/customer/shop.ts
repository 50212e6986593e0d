/*
 * Serves the pages on which a member pays for a product, checks in at a store, redeems a gift or
 * uses a coupon. A GET route draws a form, and the POST route on the other side changes the
 * account. Hidden inputs carry the ids along, so the second request finds the same account and
 * item. A finished action tells the app to close the page, by a redirect or a posted message; a
 * refused one answers with a page that says so.
 */
import { randomUUID } from 'node:crypto';

import type { Product } from '../data';
import { number, text } from '../json';
import { findClaim, spendClaim } from '../platform/coupons';
import { bookVisit, mainCurrency, move } from '../platform/members';
import { Refusal } from '../refusal';
import { COIN_ID } from '../seed/chain';
import { endOfJapanDay } from '../time';
import { html, type Html } from './html';
import { orderingRoutes, orderKindRoute } from './ordering';
import {
  argument,
  closePage,
  hidden,
  needsMember,
  visitingAccount,
  yen,
  type SiteAnswer,
  type SiteRoute,
  type Visit,
} from './visit';

/** A fixed price, or the price of as many units as the member chose. */
const chargeAmount = (visit: Visit, product: Product) =>
  product.price * (product.code === 'amount-specification' ? number(argument(visit, 'quantity')) || 1 : 1);

/** The bank refuses this card, like the test cards of payment providers. */
const REFUSED_CARD = '4000000000000002';

/**
 * Also serves as `pay`'s answer for a missing member, an unknown product or a refused card. The
 * login check comes first, so a visitor without an account gets 401 even if the product is unknown
 * too.
 */
function payment(visit: Visit, error = ''): SiteAnswer {
  const product = visit.data.products[argument(visit, 'productId')];
  if (!visitingAccount(visit)) return needsMember();
  if (!product) return { title: 'お支払い', status: 404, body: html`<p>商品が見つかりません。</p>` };
  // A CHARGE may depend on the chosen quantity: at a price of 1000, the code amount-specification
  // and 3 units show 3,000円. Other types show their plain price per month.
  const isCharge = product.type === 'CHARGE';
  return {
    title: 'お支払い',
    body: html`${error && html`<div class="card error">${error}</div>`}
      <div class="card">
        <p><b>${product.title}</b></p>
        <p class="price">${yen(isCharge ? chargeAmount(visit, product) : product.price)}${!isCharge && ' / 月'}</p>
      </div>
      <p class="small">お試し用のページです。実際の請求は発生しません。</p>
      <form method="post" action="/customer/views/shopping/payment">
        ${hidden(visit, 'accountId', 'retailerId', 'productId', 'quantity', 'shoppingType')}
        <input type="hidden" name="paymentId" value="${randomUUID()}" />
        <label><span>カード番号</span><input name="card" inputmode="numeric" value="4242 4242 4242 4242" /></label>
        <button>支払う</button>
        <a class="button quiet" href="/customer/views/close?action=cancel">キャンセル</a>
      </form>`,
  };
}

const CONTRACT_DAYS = 30;

/** Tells the app that the member bought coins. */
const charged = (): SiteAnswer => ({
  title: 'お支払いが完了しました',
  body: html`<p>この画面は自動で閉じます。</p>
    <script>
      document.addEventListener('DOMContentLoaded', function () {
        if (window.ReactNativeWebView) {
          window.ReactNativeWebView.postMessage(JSON.stringify({ command: 'orderPlaced' }));
        }
      });
    </script>`,
});

function pay(visit: Visit): SiteAnswer {
  const found = visitingAccount(visit);
  const product = visit.data.products[argument(visit, 'productId')];
  // `payment` repeats both lookups and so picks the fitting answer, 401 or 404.
  if (!found || !product) return payment(visit);
  // Spaces and hyphens are dropped first, so the number matches however it was typed. The refusal
  // returns before the payment id is stored, and the new page gets a fresh id.
  if (text(visit.form.card).replace(/\D/g, '') === REFUSED_CARD) {
    return payment(visit, 'カード会社の承認が得られませんでした。別のカードをお試しください。');
  }
  const { account } = found;
  const { now, data } = visit;
  const end = () => (product.type === 'CHARGE' ? charged() : closePage('orderPlaced'));
  const paymentId = text(visit.form.paymentId);
  // Each drawn page has its own payment id. A form sent twice, by a double tap or a reload, finds
  // its id here and gets the same ending without a second purchase.
  if (paymentId && account.paidIds?.includes(paymentId)) return end();
  account.paidIds = [...(account.paidIds ?? []), paymentId];
  if (product.type === 'CHARGE') {
    const amount = chargeAmount(visit, product);
    const coin = data.currencies[COIN_ID];
    // The earning rate is a percentage: 3000 paid at a rate of 5 gives 3000 * 5 / 100 = 150 coins.
    const coins = (amount * (coin?.earningRate ?? 0)) / 100;
    if (coin) move(account, coin, { amount: coins, transactionType: 'GRANT', comments: product.title, now });
    account.chargedAmount += amount;
  } else {
    const id = `contract-${randomUUID()}`;
    // The number of uses is copied from the product, so a later change of the product leaves this
    // contract's number as it is.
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
  return end();
}

/** The store's tablet for check-in and redemption. On this page, the member also presses the staff's button. */
function counter(visit: Visit, title: string, what: Html, button: string): SiteAnswer {
  const found = visitingAccount(visit);
  if (!found) return needsMember();
  // The form has no action, so the browser posts it to the page's own address. The GET and POST
  // routes of such a page must therefore share a path.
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

/**
 * Turns an action on an account into a POST handler. The action succeeds by returning and refuses
 * by throwing a `Refusal`; its return value is ignored.
 */
const tapped = (act: (visit: Visit, found: NonNullable<ReturnType<typeof visitingAccount>>) => void) =>
  function answer(visit: Visit): SiteAnswer {
    const found = visitingAccount(visit);
    if (!found) return needsMember();
    try {
      act(visit, found);
    } catch (error) {
      // Other errors go on to the caller, so that a programming mistake is not shown as a lack of
      // points.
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

/**
 * The price comes from the gift's entry, not from the form, and is passed as a negative amount: a
 * gift of 500 moves -500. An unknown id is refused before the balance is touched.
 */
const takeGift = tapped(({ data, form, now }, { account }) => {
  const gift = data.gifts.find((entry) => entry.id === text(form.giftId));
  if (!gift) throw new Refusal('VALIDATION_ERROR');
  move(account, mainCurrency(data), { amount: -gift.amount, transactionType: 'REDEEM', comments: gift.name, now });
});

/**
 * The claim is looked up first because `spendClaim` takes the claim itself, not its id.
 */
const takeCoupon = tapped(({ data, form, now }, { account }) => {
  const claim = findClaim(account, text(form.couponId), text(form.claimId), now);
  spendClaim(data, account, claim, { quantity: 1, storeId: text(form.storeId), now });
});

/**
 * Reads the id from the query alone, and gives undefined when no gift has it.
 */
const giftName = ({ data, query }: Visit) => data.gifts.find((gift) => gift.id === query.get('giftId'))?.name;
const couponName = ({ data, query }: Visit) => data.coupons[query.get('couponId') ?? '']?.title;

const welcome = html`<p>ご来店ありがとうございます。</p>
  <a class="button quiet" href="/customer/quarvel/qr">店舗のQRコードを読み取る</a>`;

export const shopRoutes: SiteRoute[] = [
  ...orderingRoutes,
  { method: 'GET', path: '/customer/views/shopping/creditCard', answer: (visit) => payment(visit) },
  { method: 'GET', path: '/customer/views/shopping/payment', answer: (visit) => payment(visit) },
  { method: 'POST', path: '/customer/views/shopping/payment', answer: pay },
  orderKindRoute,
  {
    method: 'GET',
    path: '/customer/quarvel/checkIn',
    answer: (visit) => counter(visit, 'チェックイン', welcome, 'チェックインする'),
  },
  { method: 'POST', path: '/customer/quarvel/checkIn', answer: checkIn },
  {
    // When a page links to this address, the app opens its camera.
    method: 'GET',
    path: '/customer/quarvel/qr',
    // The button leads back to this same address, so a tap makes the app open its camera again.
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
    answer: (visit) => counter(visit, 'クーポンの使用', html`<p><b>${couponName(visit)}</b></p>`, '使用する'),
  },
  { method: 'POST', path: '/customer/quarvel/useCoupon', answer: takeCoupon },
];
