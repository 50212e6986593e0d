/*
 * Supplies the articles, ranking charts, staff and photo folders of the sample chain. Articles,
 * staff and folders are constants built at load time, in an order that matters: the galleries are
 * derived from the finished staff record. The charts come from a function instead, because their
 * periods are counted from the moment passed in. Ids tie this data to other seed modules:
 * members.ts refers to two articles and to one staff member, and a gallery belongs to one of its
 * accounts.
 */
import type { Chart, Content, PhotoFolder, Staff } from '../data';
import { DAY, japanDate } from '../time';
import { POINT_ID, VISIT_ID } from './chain';

const news = { id: 'content-news', name: 'お知らせ', priority: 1, logoUrl: '/_media/brand-yakiniku.png' };
const campaign = { id: 'content-campaign', name: 'キャンペーン', priority: 2, logoUrl: '/_media/brand-sumibi.png' };

/**
 * Fills every field that an entry leaves out, so empty text or a null category means "not given".
 * The given values are spread last and win over these defaults.
 */
const content = (id: string, sectionKey: string, priority: number, given: Partial<Content>): Content => ({
  id: `content-${id}`,
  sectionKey,
  priority,
  title: '',
  summary: '',
  html: '',
  mediaUrl: '',
  externalUrl: '',
  category: null,
  ...given,
});

/**
 * Priorities count within a sectionKey, so each section starts again at 1. Ids must be unique over
 * all sections, as the later of two equal ones would replace the earlier. members.ts uses
 * content-points as the reason for bonus points and content-meat-day in a letter. The external
 * links take their id from the key, so EXTERNAL_HOME becomes content-external_home.
 */
export const contents: { [id: string]: Content } = Object.fromEntries(
  [
    content('meat-day', 'ADVERTISE', 1, {
      title: '毎月29日は肉の日',
      summary: '全店舗で和牛カルビが半額',
      html: '<p>毎月29日は、全店舗で和牛カルビを半額でご提供します。ご予約はお早めにどうぞ。</p>',
      mediaUrl: '/_media/banner-meat-day.jpg',
    }),
    content('summer', 'ADVERTISE', 2, {
      title: '季節の冷麺はじめました',
      summary: '柚子の香るさっぱりスープ',
      html: '<p>国産柚子を使った、季節限定の冷麺をご用意しました。</p>',
      mediaUrl: '/_media/banner-reimen.jpg',
    }),
    content('points', 'ADVERTISE', 3, {
      title: 'ポイント2倍ウィーク',
      summary: '平日のご来店でポイントが2倍',
      html: '<p>今週の平日は、お会計のポイントが2倍になります。</p>',
      mediaUrl: '/_media/banner-points.jpg',
    }),
    content('autumn', 'HOME', 1, {
      title: '秋の味覚フェア',
      summary: '松茸ごはんと和牛のセット',
      html: '<p>松茸ごはんと和牛の焼肉セットを、10月末まで全店舗でご用意しています。</p>',
    }),
    content('course', 'SNS', 1, {
      title: '4名さまからの宴会コース',
      summary: '2時間飲み放題付き 5,000円',
      html: '<p>歓送迎会やご家族のお集まりに。前日までにご予約ください。</p>',
      mediaUrl: '/_media/dish-moriawase.jpg',
      category: campaign,
    }),
    content('new-store', 'SNS', 2, {
      title: '新横浜店がオープンしました',
      summary: 'オープン記念で生ビール1杯サービス',
      html: '<p>新横浜駅から徒歩4分。テーブル席と個室をご用意してお待ちしております。</p>',
      mediaUrl: '/_media/store-2.jpg',
      category: news,
    }),
    content('kids', 'SNS', 3, {
      title: 'キッズクラブのご案内',
      summary: '6歳までのお子さまにデザートをプレゼント',
      html: '<p>お子さまの生まれ年月をご登録いただくと、ご来店のたびにデザートを1つプレゼントします。</p>',
      mediaUrl: '/_media/dish-dessert.jpg',
      category: campaign,
    }),
    content('takeout', 'SNS', 4, {
      title: 'テイクアウト焼肉弁当',
      summary: 'アプリからのご注文で待たずに受け取り',
      html: '<p>炭火で焼き上げたお弁当を、ご指定の時間にご用意します。</p>',
      mediaUrl: '/_media/dish-bento.jpg',
      category: news,
    }),
    content('holiday', 'NEWS', 1, {
      title: '年末年始の営業時間について',
      summary: '店舗ごとに異なります',
      html: '<p>年末年始の営業時間は、店舗情報のページでご確認ください。</p>',
      category: news,
    }),
    content('allergy', 'RETAILER_NEWS', 1, {
      title: 'アレルギー情報を更新しました',
      summary: '2つの新メニューを追加',
      html: '<p>アレルギー情報は店舗スタッフにもお気軽にお尋ねください。</p>',
      category: news,
    }),
    content('qa-points', 'RETAILER_QA', 1, {
      title: 'ポイントの有効期限はいつまでですか？',
      html: '<p>最後にポイントが貯まった日から1年間です。ご来店のたびに延長されます。</p>',
    }),
    content('qa-phone', 'RETAILER_QA', 2, {
      title: '機種変更をしても使えますか？',
      html: '<p>同じメールアドレスでログインすると、ポイントもクーポンもそのままお使いいただけます。</p>',
    }),
    content('qa-coupon', 'RETAILER_QA', 3, {
      title: 'クーポンは何枚まで使えますか？',
      html: '<p>1回のお会計につき1枚までです。まとめて使えるクーポンには、その旨を記載しています。</p>',
    }),
    content('menu', 'MENU', 1, {
      title: 'グランドメニュー',
      summary: '和牛、ホルモン、一品料理',
      html: '<p>和牛カルビ 980円／タン塩 880円／ホルモン 580円／冷麺 780円</p>',
      mediaUrl: '/_media/dish-karubi.jpg',
    }),
    content('staff', 'STORE_STAFF_INTRODUCTION', 1, {
      title: 'スタッフ紹介',
      html: '<p>笑顔でお迎えします。</p>',
      mediaUrl: '/_media/avatar-1.png',
    }),
    ...[
      ['EXTERNAL_POINT_INFO', 'ポイントについて', '/customer/p/PELORIN/points'],
      ['EXTERNAL_HOME_MENU', 'メニュー', '/customer/p/PELORIN/menu'],
      ['EXTERNAL_ONLINE_SHOPPING', 'オンラインショップ', '/customer/views/shopping/products'],
      ['EXTERNAL_RECRUITMENT', '採用情報', '/customer/p/PELORIN/recruit'],
      ['EXTERNAL_HOME', '公式サイト', '/customer'],
    ].map(([key = '', title = '', externalUrl = '']) => content(key.toLowerCase(), key, 1, { title, externalUrl })),
  ].map((entry) => [entry.id, entry]),
);

const names = ['S.T', '焼肉太郎', 'M.K', 'にくまる', 'Y.N', 'ハラミ姫', 'K.O', 'A.I', 'たんたん', 'R.S', 'H.M', 'T.W'];

/**
 * Amounts fall by one step per name, which leaves the list sorted from highest to lowest. With 28
 * and 2 the twelve names get 28, 26 and so on down to 6. The lower limit of 1 guards against a
 * step too large for the number of names.
 */
const others = (top: number, step: number) =>
  names.map((name, index) => ({ name, amount: Math.max(top - step * index, 1) }));

/**
 * The currencyId of a chart must be a key of currencies in chain.ts.
 */
export function createCharts(now: number): Chart[] {
  const monthStart = `${japanDate(now).slice(0, 7)}-01`;
  // One day before the first of this month is the last day of the previous one, whatever its
  // length. Midnight UTC is nine in the morning in Japan, so taking off a day lands on the right
  // date there too.
  const lastMonthEnd = japanDate(Date.parse(`${monthStart}T00:00:00Z`) - DAY);
  // The current period ends 14 days after now, which may be in the next month, so it is still
  // running whenever the charts are created. The previous period is a whole calendar month with 90
  // percent of the top amount: 28 visits become 25.2, rounded to 25.
  const periods = (top: number, step: number): Chart['periods'] => [
    {
      fromDate: `${monthStart}T00:00:00`,
      toDate: `${japanDate(now + 14 * DAY)}T23:59:59`,
      current: true,
      others: others(top, step),
    },
    {
      fromDate: `${lastMonthEnd.slice(0, 7)}-01T00:00:00`,
      toDate: `${lastMonthEnd}T23:59:59`,
      current: false,
      others: others(Math.round(top * 0.9), step),
    },
  ];
  return [
    {
      id: 'chart-visits',
      name: '来店回数ランキング',
      rankType: 'TRANSACTIONS_COUNT',
      scheduleTime: '05:00',
      currencyId: VISIT_ID,
      periods: periods(28, 2),
    },
    {
      id: 'chart-earned',
      name: '累計ポイントランキング',
      rankType: 'ACCUMULATED_REWARDS',
      scheduleTime: '05:00',
      currencyId: POINT_ID,
      periods: periods(4200, 310),
    },
    {
      id: 'chart-balance',
      name: '保有ポイントランキング',
      rankType: 'CURRENT_REWARDS',
      scheduleTime: '05:00',
      currencyId: POINT_ID,
      periods: periods(3100, 240),
    },
  ];
}

/**
 * Returns a pair of key and value for Object.fromEntries. All ids come from the number: 1 gives
 * staff-1 and the logicalId 90000001, which the history in members.ts names as the receiver of
 * points. The four avatar pictures repeat, so number 4 gets avatar-4 and number 5 would get
 * avatar-1 again.
 */
const person = (
  number: number,
  storeId: string,
  name: string,
  furigana: string,
  introduction: string,
): [string, Staff] => {
  const accountId = `staff-${number}`;
  return [
    accountId,
    {
      accountId,
      logicalId: String(90_000_000 + number),
      name,
      furigana,
      introduction,
      html: `<h3>${name}</h3><p>${introduction}</p><p>おすすめの一皿は「厚切りタン塩」です。</p>`,
      avatarUrl: `/_media/avatar-${((number - 1) % 4) + 1}.png`,
      storeId,
    },
  ];
};

export const staff: { [accountId: string]: Staff } = Object.fromEntries([
  person(1, 'store-001', '佐藤 健', 'サトウ ケン', '焼き加減はおまかせください。炭火歴12年の店長です。'),
  person(2, 'store-001', '鈴木 美咲', 'スズキ ミサキ', 'お子さま連れのお客さまも大歓迎です。'),
  person(3, 'store-008', '高橋 涼', 'タカハシ リョウ', '希少部位のことなら何でもお尋ねください。'),
  person(4, 'store-032', '田中 彩', 'タナカ アヤ', '横浜西口店の元気担当です。'),
]);

/**
 * Photos are given as bare names and become .jpg paths, so a picture of another type does not fit
 * here.
 */
const folder = (id: string, title: string, description: string, photos: string[]): PhotoFolder => ({
  id,
  title,
  description,
  photos: photos.map((name) => `/_media/${name}.jpg`),
});

/**
 * Every staff member gets the same two folders, with ids made distinct by the accountId. The key
 * account-hanako must equal the id that addProfile builds from the profile key.
 */
export const galleries: { [accountId: string]: PhotoFolder[] } = {
  ...Object.fromEntries(
    Object.keys(staff).map((accountId) => [
      accountId,
      [
        folder(`${accountId}-dishes`, 'おすすめの一皿', '自慢の盛り付けをご覧ください', [
          'dish-tan',
          'dish-moriawase',
          'dish-karubi',
        ]),
        folder(`${accountId}-store`, 'お店のようす', '', ['store-1', 'store-3']),
      ],
    ]),
  ),
  'account-hanako': [
    folder('hanako-birthday', 'お誕生日の思い出', 'スタッフが撮影しました', ['dish-dessert', 'store-1']),
  ],
};
