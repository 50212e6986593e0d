/*
 * Holds the remaining pages of the site: legal texts, menu, stores, booking, news, and the loader
 * that sends the app on to other pages. Each answer is a function that returns a title, a body and
 * sometimes a status, and the table at the end ties it to a method and a path. Some pages are
 * fixed text, while others read stores, tiers or contents from the preview's data at each visit,
 * so changed data shows on the next load. Nothing here writes to that data.
 */
import { japanDate } from '../time';
import { Html, html } from './html';
import { argument, type SiteAnswer, type SiteRoute, type Visit } from './visit';

/**
 * A heading with its paragraphs. They are plain strings and get escaped, so markup in them would
 * show as text.
 */
const section = (title: string, ...paragraphs: string[]): Html =>
  html`<h2>${title}</h2>
    ${paragraphs.map((paragraph) => html`<p>${paragraph}</p>`)}`;

const policy = (): SiteAnswer => ({
  title: '利用規約',
  body: html`<p>
      本規約は、ペロリン株式会社（以下「当社」）が提供する会員アプリ「焼肉
      ペロリン」（以下「本サービス」）の利用条件を定めるものです。
    </p>
    ${section('第1条（会員登録）', '会員登録を希望される方は、本規約に同意のうえ、当社の定める方法で登録してください。登録は無料です。', '登録内容に変更があったときは、アプリのプロフィール画面から速やかに更新してください。')}
    ${section('第2条（アカウントの管理）', 'メールアドレスとパスワードはご自身で管理してください。第三者に貸与、譲渡することはできません。')}
    ${section('第3条（ポイント）', 'お会計の金額に応じてポイントを進呈します。ポイントの有効期限は、最後にポイントが貯まった日から1年間です。', 'ポイントを現金と交換することはできません。')}
    ${section('第4条（クーポン）', 'クーポンは、それぞれに記載された条件の範囲でご利用いただけます。ご利用後の取り消しはできません。')}
    ${section('第5条（禁止事項）', '不正な方法でポイントやクーポンを取得する行為、本サービスの運営を妨げる行為を禁止します。')}
    ${section('第6条（退会）', '会員はいつでもアプリから退会できます。退会と同時に、ポイントとクーポンは失効します。')}
    ${section('第7条（規約の変更）', '当社は、必要に応じて本規約を変更することがあります。重要な変更はアプリでお知らせします。')}
    <p class="small">制定 2024年4月1日</p>`,
});

const privacy = (): SiteAnswer => ({
  title: 'プライバシーポリシー',
  body: html`<p>当社は、お客さまの個人情報を大切にお預かりし、次の方針にそって取り扱います。</p>
    ${section('取得する情報', 'お名前、生年月日、性別、メールアドレス、電話番号、ご住所、ご来店とご注文の履歴、アプリの利用状況を取得します。')}
    ${section('利用の目的', 'ポイントとクーポンの提供、商品の発送、お問い合わせへの対応、サービスの改善のために利用します。')}
    ${section('位置情報', '位置情報は、お近くの店舗を表示するためだけに利用し、保存しません。許可はいつでも端末の設定から取り消せます。')}
    ${section('第三者への提供', '法令に基づく場合を除き、お客さまの同意なく第三者に提供することはありません。')}
    ${section('開示・訂正・削除', 'ご自身の情報の開示、訂正、削除をご希望の方は、お問い合わせ窓口までご連絡ください。')}
    <p class="small">制定 2024年4月1日</p>`,
});

/**
 * Only tells the member what will be lost. Opening this page deletes nothing, and it has no button
 * of its own.
 */
const withdrawal = (): SiteAnswer => ({
  title: '退会のご確認',
  body: html`<p>退会すると、次の情報がすべて削除され、元に戻すことはできません。</p>
    <div class="card">
      <p>・お持ちのポイントと会員ランク</p>
      <p>・未使用のクーポン</p>
      <p>・お気に入りの店舗とお知らせ</p>
      <p>・ご契約中の会員カード</p>
    </div>
    <p>会員カードをご契約中の方は、先に解約のお手続きをしてください。</p>
    <p>最後までお読みのうえ、下のボタンでお手続きください。</p>`,
});

/**
 * The number of stores is counted from the data, so it follows stores that a test adds or removes.
 */
const home = ({ data }: Visit): SiteAnswer => ({
  title: '焼肉 ペロリン',
  body: html`<p><img src="/_media/banner-meat-day.jpg" alt="" /></p>
    <p>首都圏に${Object.keys(data.stores).length}店舗。厳選和牛と自家製だれの焼肉チェーンです。</p>
    <a class="button" href="/customer/p/PELORIN/menu">メニューを見る</a>
    <a class="button quiet" href="/customer/views/shopping/products">オンラインショップ</a>
    <a class="button quiet" href="/customer/p/PELORIN/recruit">採用情報</a>`,
});

/**
 * Name, picture and price in yen. The picture is a name without folder and ending: "dish-tan"
 * becomes `/_media/dish-tan.jpg`. This list is separate from the products of the shop, so a change
 * here does not reach the shop.
 */
const dishes: [string, string, number][] = [
  ['和牛カルビ', 'dish-karubi', 980],
  ['厚切りタン塩', 'dish-tan', 880],
  ['ホルモン盛り', 'dish-horumon', 580],
  ['特選盛り合わせ', 'dish-moriawase', 3980],
  ['盛岡冷麺', 'dish-reimen', 780],
  ['生ビール（中）', 'dish-beer', 550],
];

/**
 * Prices get separators for thousands: 3980 is shown as 3,980円.
 */
const menu = (): SiteAnswer => ({
  title: 'グランドメニュー',
  body: html`${dishes.map(
    ([name, picture, price]) =>
      html`<div class="card row">
        <img src="/_media/${picture}.jpg" alt="" />
        <div>
          ${name}<br />
          <span class="price">${price.toLocaleString('ja-JP')}円</span> <small>税込</small>
        </div>
      </div>`,
  )}`,
});

/**
 * The rate in this text is fixed. It matches the till in preview/control.ts, which gives one point
 * per full 100 yen; whoever changes one has to change the other. The tiers come from the data, in
 * the order in which they are stored there.
 */
const points = ({ data }: Visit): SiteAnswer => ({
  title: 'ポイントと会員ランク',
  body: html`<p>お会計100円（税込）ごとに1ポイントが貯まります。</p>
    ${Object.values(data.tiers).map(
      (tier) =>
        html`<div class="card row">
          <img src="${tier.iconUrl}" alt="" />
          <div>
            <b>${tier.name}</b><br />
            <small>年間のお支払い ${tier.target.toLocaleString('ja-JP')}円から</small>
          </div>
        </div>`,
    )}`,
});

const recruit = (): SiteAnswer => ({
  title: '採用情報',
  body: html`<p>ホールスタッフ、キッチンスタッフを募集しています。未経験の方も歓迎です。</p>
    <div class="card"><p>時給 1,250円〜／まかない付き／週2日から</p></div>`,
});

/** Replaces the site of a company that the app's menu links to. */
const company = (title: string) => (): SiteAnswer => ({
  title,
  body: html`<p>飲食店の会員アプリを企画・開発しています。</p>
    <div class="card">
      <p>ポイント、クーポン、お知らせ、ご予約。お店とお客さまをつなぐ仕組みを、ひとつのアプリにまとめます。</p>
    </div>`,
});

function store({ data, params }: Visit): SiteAnswer {
  // Addresses carry the store's id without its prefix: the code "012" looks up "store-012".
  const found = data.stores[`store-${params.code}`];
  // `notFound` is declared further down. That works because this runs at a visit, when the whole
  // module has been loaded.
  if (!found) return notFound();
  // The button for booking appears only for stores that have an address for it.
  return {
    title: found.namePublic,
    body: html`<p><img src="${found.bannerUrl}" alt="" /></p>
      <p>${found.introduction}</p>
      <div class="card">
        <p>${found.address}</p>
        <p>${found.nearestStation}</p>
        <p>${found.businessHours}</p>
        <p>電話 ${found.phone}</p>
      </div>
      ${found.reservationUrl && html`<a class="button" href="${found.reservationUrl}">この店舗を予約する</a>`}`,
  };
}

/** Encrypted data about the member, which the app adds to booking addresses. */
const bookerNote = (visit: Visit): Html =>
  visit.query.get('c')
    ? html`<p class="small">会員情報を受け取りました。お名前とお電話番号の入力は不要です。</p>`
    : html`<label><span>お名前</span><input name="name" required /></label>
        <label><span>電話番号</span><input name="phone" inputmode="tel" required /></label>`;

/**
 * Shows the booking form for one store. What it asks for depends on `bookerNote`: with the query
 * value `c`, the inputs for name and phone are left out.
 */
function reserve(visit: Visit): SiteAnswer {
  const found = visit.data.stores[`store-${visit.params.code}`];
  if (!found) return notFound();
  // The form has no action, so the browser posts it to the address of this page, where the POST
  // route answers with `reserved`. The earliest day comes from `visit.now` through `japanDate`,
  // not from the clock of the browser.
  return {
    title: 'ご予約',
    body: html`<p><b>${found.namePublic}</b></p>
      <form method="post">
        ${bookerNote(visit)}
        <label><span>ご来店日</span><input type="date" name="date" min="${japanDate(visit.now)}" required /></label>
        <label
          ><span>人数</span
          ><select name="people">
            ${[1, 2, 3, 4, 5, 6, 7, 8].map((count) => html`<option value="${count}">${count}名</option>`)}
          </select></label
        >
        <button>予約する</button>
      </form>`,
  };
}

/**
 * Repeats the date and the number of people from the form but stores no booking. For an unknown
 * store the name stays empty and the page still appears.
 */
const reserved = (visit: Visit): SiteAnswer => ({
  title: 'ご予約を承りました',
  body: html`<p>${visit.data.stores[`store-${visit.params.code}`]?.namePublic}</p>
    <p>${argument(visit, 'date')}　${argument(visit, 'people')}名さま</p>
    <p>ご来店をお待ちしております。</p>`,
});

/**
 * Fixed text: `reserved` keeps nothing, so there is no booking to list, even right after one was
 * made.
 */
const bookings = (): SiteAnswer => ({
  title: 'ご予約の履歴',
  body: html`<p>現在、ご予約はありません。</p>`,
});

/**
 * One page for two uses: with a known `contentId` it shows that entry, otherwise a list of
 * entries. An unknown id therefore leads to the list and not to a 404.
 */
function contents(visit: Visit): SiteAnswer {
  const { data } = visit;
  const wanted = data.contents[argument(visit, 'contentId')];
  if (wanted) {
    return {
      title: wanted.title,
      // This text is the chain's own HTML, so it is not escaped.
      body: html`${wanted.mediaUrl && html`<p><img src="${wanted.mediaUrl}" alt="" /></p>`}${new Html(wanted.html)}`,
    };
  }
  // Without a section the list covers all sections.
  const sectionKey = argument(visit, 'sectionAppKey');
  // Entries that link to another site are left out, because they have no text to show here. Lower
  // priorities come first.
  const found = Object.values(data.contents)
    .filter((content) => !content.externalUrl && (!sectionKey || content.sectionKey === sectionKey))
    .sort((a, b) => a.priority - b.priority);
  // The section for questions has its own title; every other section, or none, is headed as news.
  // The title does not depend on whether entries were found.
  return {
    title: sectionKey === 'RETAILER_QA' ? 'よくあるご質問' : 'お知らせ',
    body: html`${found.length === 0 && html`<p>お知らせはありません。</p>`}
    ${found.map(
      (content) =>
        html`<div class="card row">
          ${content.mediaUrl && html`<img src="${content.mediaUrl}" alt="" />`}
          <div>
            <a href="/customer/views/cms?contentId=${content.id}"><b>${content.title}</b></a>
            <p class="small">${content.summary}</p>
          </div>
        </div>`,
    )}`,
  };
}

/** After opening this page, the app calls `load` and says which page it wants. It may call more than once. */
const loader = (): SiteAnswer => ({
  title: '読み込んでいます',
  body: html`<p id="state">しばらくお待ちください。</p>
    <script>
      var pages = {
        profile: '/customer/views/profile',
        shopping: '/customer/views/shopping/products',
        'shopping.payment': '/customer/views/shopping/payment',
        'quarvel.checkIn': '/customer/quarvel/checkIn',
        'quarvel.redeem': '/customer/quarvel/redeem',
        'quarvel.useCoupon': '/customer/quarvel/useCoupon',
      };
      var loaded = false;
      window.load = function (view) {
        if (loaded) return;
        loaded = true;
        var page = pages[view.command];
        if (page) location.replace(page + '?' + new URLSearchParams(view.parameters));
        else document.getElementById('state').textContent = 'このページは開けません（' + view.command + '）';
      };
    </script>`,
});

/**
 * Exported for use outside these pages as well. `store` and `reserve` return it for an unknown
 * code, so a wrong store looks like a wrong address.
 */
export const notFound = (): SiteAnswer => ({
  title: 'ページが見つかりません',
  status: 404,
  body: html`<p>お探しのページは移動したか、削除された可能性があります。</p>
    <a class="button" href="/customer">トップへ戻る</a>`,
});

/**
 * `company` is called here, once for each title, and returns the function that answers. The
 * answers in this file do not read `:platformCode`, so any code leads to the same page. Both
 * loader addresses share one answer.
 */
export const pageRoutes: SiteRoute[] = [
  { method: 'GET', path: '/customer', answer: home },
  { method: 'GET', path: '/customer/company', answer: company('Felvane') },
  { method: 'GET', path: '/customer/platform', answer: company('Vantari') },
  { method: 'GET', path: '/customer/p/:platformCode/policy', answer: policy },
  { method: 'GET', path: '/customer/p/:platformCode/privacy', answer: privacy },
  { method: 'GET', path: '/customer/p/:platformCode/withdrawal', answer: withdrawal },
  { method: 'GET', path: '/customer/p/:platformCode/menu', answer: menu },
  { method: 'GET', path: '/customer/p/:platformCode/points', answer: points },
  { method: 'GET', path: '/customer/p/:platformCode/recruit', answer: recruit },
  { method: 'GET', path: '/customer/p/:platformCode/stores/:code', answer: store },
  { method: 'GET', path: '/customer/p/:platformCode/reserve/:code', answer: reserve },
  { method: 'POST', path: '/customer/p/:platformCode/reserve/:code', answer: reserved },
  { method: 'GET', path: '/booker/history', answer: bookings },
  { method: 'GET', path: '/customer/views/cms', answer: contents },
  { method: 'GET', path: '/customer/wv/load', answer: loader },
  { method: 'GET', path: '/customer/quarvel/wv/load', answer: loader },
  {
    method: 'GET',
    path: '/customer/views/close',
    // The page has no script and cannot close itself; that is up to the app that shows it. Links
    // such as the one for leaving the profile without saving lead here. A query like
    // `action=orderPlaced` changes nothing on the page.
    answer: () => ({ title: '完了しました', body: html`<p>この画面は自動で閉じます。</p>` }),
  },
];
