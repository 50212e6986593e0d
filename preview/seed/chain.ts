/*
 * Holds the fixed data of a sample restaurant chain: its currencies, tiers, registration form,
 * pictures and places by zip code. Everything is built once when the module loads and does not
 * depend on the time. The records of currencies, tiers and media are keyed by the id of each
 * entry, so a key and its id cannot drift apart. Other seed modules refer to these ids, partly
 * through the exported constants and partly as plain strings, so a renamed id must be followed
 * there.
 */
import type { RegistrationField } from '#/core/api/types/registration';

import type { Currency, Media, Place, PlatformData, Retailer, Tier } from '../data';
import { RETAILER_ID } from './stores';

/**
 * The tierRule goes with the yen targets of the tiers below and with purchaseAmount, which
 * addProfile in members.ts sets on an account. Values in settings are strings, so a switch holds
 * 'true' and not true.
 */
export const retailer: Retailer = {
  id: RETAILER_ID,
  name: '焼肉 ペロリン',
  introduction: '首都圏に42店舗。厳選和牛と自家製だれの焼肉チェーンです。',
  websiteUrl: '/customer',
  logoUrl: '/_media/brand-yakiniku.png',
  hexColor: '#BF0200',
  tierInfoUrl: '/_media/tier-info.png',
  welcomeGiftUrl: '/_media/welcome-gift.png',
  categories: [
    { id: 'category-restaurant', code: 'RESTAURANT', name: 'restaurant', description: '飲食店', priority: 1 },
  ],
  settings: { SHOPPING_ENABLED: 'true', QUARVEL_DOMAIN: '/customer/quarvel' },
  tierRule: 'purchaseAmount',
};

export const POINT_ID = 'currency-point';
export const VISIT_ID = 'currency-visit';
export const COIN_ID = 'currency-coin';

/**
 * Only the points carry rules for giving; the other two currencies have null. textShort repeats
 * the minimum of 10 and the maximum of 1,000 in words, so it must change together with the
 * numbers.
 */
export const currencies: { [id: string]: Currency } = {
  [POINT_ID]: {
    id: POINT_ID,
    priority: 1,
    name: 'ペロリンポイント',
    unitShort: 'P',
    unitLong: 'ポイント',
    displayName: 'ポイント',
    mediaUrl: '/_media/stamp-point.png',
    give: { minimumPerTime: 10, maximumPerTime: 1000, unit: 10, textShort: '1回につき10〜1,000ポイントまで贈れます' },
    earningRate: 1,
  },
  [VISIT_ID]: {
    id: VISIT_ID,
    priority: 2,
    name: '来店スタンプ',
    unitShort: '回',
    unitLong: '回来店',
    displayName: '来店スタンプ',
    mediaUrl: '/_media/stamp-visit.png',
    give: null,
    earningRate: 0,
  },
  [COIN_ID]: {
    id: COIN_ID,
    priority: 3,
    name: 'ペロリンコイン',
    unitShort: 'コイン',
    unitLong: 'コイン',
    displayName: 'コイン',
    mediaUrl: '/_media/stamp-coin.png',
    give: null,
    // Percentage of the charged amount.
    earningRate: 110,
  },
};

/**
 * Derives the id and the picture paths from one short word: 'gold' becomes the id tier-gold and
 * the background bg-tier-gold.jpg, so a new tier needs pictures with matching names. The colors
 * are the same for all tiers except TIER_COLOR. The two targets are both plain numbers, so
 * swapping them would still compile; silver has 30,000 to reach and 20,000 to keep.
 */
const tier = (
  id: string,
  name: string,
  relativeOrder: number,
  hexColor: string,
  target: number,
  keepTarget: number,
): Tier => ({
  id: `tier-${id}`,
  name,
  hexColor,
  iconUrl: `/_media/tier-${id}.png`,
  relativeOrder,
  target,
  keepTarget,
  colors: {
    CUSTOMER_NAME_COLOR: '#FFFFFF',
    CUSTOMER_ID_COLOR: '#FFFFFF',
    VALID_DATE_COLOR: '#FFFFFF',
    TIER_COLOR: hexColor,
    RANK_DESCRIPTION_COLOR: '#5B4636',
    NEXT_RANK_CONDITION_COLOR: '#5B4636',
    EXPIRATION_DATE_COLOR: '#8A7466',
    KEEP_TARGET_COLOR: '#8A7466',
    REDEEMABLE_BALANCE_COLOR: '#BF0200',
    VISITED_COUNT_COLOR: '#BF0200',
  },
  media: {
    BG_POINT: `/_media/bg-tier-${id}.jpg`,
    BG_RANK: `/_media/bg-tier-${id}.jpg`,
    BELT: `/_media/tier-${id}.png`,
  },
});

/** The tier depends on the yen that a member pays within a year. */
export const tiers: { [id: string]: Tier } = Object.fromEntries(
  [
    tier('regular', 'レギュラー', 1, '#A9745B', 0, 0),
    tier('silver', 'シルバー', 2, '#8E9AA6', 30_000, 20_000),
    tier('gold', 'ゴールド', 3, '#C9A227', 80_000, 60_000),
    tier('platinum', 'プラチナ', 4, '#3F4A5A', 200_000, 150_000),
  ].map((entry) => [entry.id, entry]),
);

/**
 * The priority follows the position in the list, so reordering changes it: family gets 1 and
 * gourmet 2. The id already begins with "group", which makes the first cover
 * tier-group-family.png.
 */
export const tierGroups: PlatformData['tierGroups'] = [
  { id: 'group-family', name: 'ファミリー' },
  { id: 'group-gourmet', name: 'グルメ' },
].map(({ id }, index) => ({
  id,
  priority: index + 1,
  media: {
    TIER_GROUP_COVER: `/_media/tier-${id}.png`,
    TIER_GROUP_RANK_DETAIL: '/_media/tier-info.png',
  },
}));

export const AVATAR_FIELD_ID = 'field-avatar';

/**
 * Answers are stored under these ids, and a dropdown answer is the id of an option, not its label:
 * addProfile in members.ts writes 'female' under field-gender. Name, gender, birthday and phone
 * are required, and addProfile answers all four while it marks the member as registered. A further
 * required field needs an answer there too, or those members would count as registered with a gap
 * in the form.
 */
export const registrationFields: RegistrationField[] = [
  {
    id: 'field-name',
    name: 'お名前',
    displayStyle: 'NAME',
    fieldType: 'STRING',
    inputType: 'TEXTBOX',
    behavior: 'FULL_NAME',
    required: true,
    placeHolder: '例）山田 花子',
  },
  {
    id: 'field-kana',
    name: 'フリガナ',
    displayStyle: 'PLAIN',
    fieldType: 'STRING',
    inputType: 'TEXTBOX',
    behavior: 'NONE',
    required: false,
    placeHolder: '例）ヤマダ ハナコ',
  },
  {
    id: 'field-gender',
    name: '性別',
    displayStyle: 'GENDER',
    fieldType: 'STRING',
    inputType: 'DROPDOWN',
    behavior: 'NONE',
    required: true,
    placeHolder: '',
    values: [
      { id: 'female', optionName: '女性' },
      { id: 'male', optionName: '男性' },
      { id: 'other', optionName: '回答しない' },
    ],
  },
  {
    id: 'field-birthday',
    name: '生年月日',
    displayStyle: 'BIRTHDAY',
    fieldType: 'DATE',
    inputType: 'DATE_FULL',
    behavior: 'NONE',
    required: true,
    placeHolder: '選択してください',
  },
  {
    id: 'field-phone',
    name: '電話番号',
    displayStyle: 'PHONE',
    fieldType: 'STRING',
    inputType: 'TEXTBOX',
    behavior: 'NONE',
    required: true,
    placeHolder: 'ハイフンなしで入力',
  },
  {
    id: 'field-zip',
    name: '郵便番号',
    displayStyle: 'PLAIN',
    fieldType: 'STRING',
    inputType: 'TEXTBOX',
    behavior: 'ZIP_CODE',
    required: false,
    placeHolder: '例）1500001',
  },
  {
    id: 'field-address',
    name: 'ご住所',
    displayStyle: 'ADDRESS',
    fieldType: 'STRING',
    inputType: 'TEXTAREA',
    behavior: 'ADDRESS',
    required: false,
    placeHolder: '郵便番号から入力できます',
  },
  {
    id: 'field-job',
    name: 'ご職業',
    displayStyle: 'PLAIN',
    fieldType: 'STRING',
    inputType: 'DROPDOWN',
    behavior: 'NONE',
    required: false,
    placeHolder: '選択してください',
    values: [
      { id: 'company', optionName: '会社員' },
      { id: 'self', optionName: '自営業' },
      { id: 'home', optionName: '主婦・主夫' },
      { id: 'student', optionName: '学生' },
      { id: 'other', optionName: 'その他' },
    ],
  },
  {
    id: 'field-anniversary',
    name: '記念日',
    displayStyle: 'PLAIN',
    fieldType: 'DATE',
    inputType: 'DATE_MONTHDAY',
    behavior: 'NONE',
    required: false,
    placeHolder: '結婚記念日など',
  },
  {
    id: 'field-family-month',
    name: 'ご家族のお誕生月',
    displayStyle: 'PLAIN',
    fieldType: 'DATE',
    inputType: 'DATE_MONTH',
    behavior: 'NONE',
    required: false,
    placeHolder: '選択してください',
  },
  {
    id: 'field-kid',
    name: 'お子さまの生まれ年月',
    displayStyle: 'PLAIN',
    fieldType: 'DATE',
    inputType: 'DATE_YEARMONTH',
    behavior: 'NONE',
    required: false,
    placeHolder: '選択してください',
    tag: 'KID_BIRTHDAY',
  },
  {
    id: 'field-card',
    name: '会員カード番号（お持ちの方）',
    displayStyle: 'PLAIN',
    fieldType: 'STRING',
    inputType: 'TEXTBOX',
    behavior: 'NONE',
    required: false,
    placeHolder: '',
    integrationKey: 'CARD_SERIAL',
  },
  {
    id: AVATAR_FIELD_ID,
    name: 'プロフィール写真',
    displayStyle: 'PLAIN',
    fieldType: 'STRING',
    inputType: 'IMAGE',
    behavior: 'AVATAR',
    required: false,
    placeHolder: '',
    integrationKey: 'SUBSCRIPTION_OWNER_PIC',
  },
];

/**
 * The numbers start at 1 and the list of names at 0, so frame 2 takes index 1, 記念日フレーム. The
 * fallback serves the type of an indexed read and is not reached with these three numbers.
 */
const frames: Media[] = [1, 2, 3].map((number) => ({
  id: `media-frame-${number}`,
  url: `/_media/frame-${number}.png`,
  name: ['ペロリンくん', '記念日フレーム', '炭火フレーム'][number - 1] ?? '',
  displayType: 'CAMERA_FRAME',
  retailerId: RETAILER_ID,
}));

/**
 * The theme background and the avatars have no retailerId. addMembers points to media-avatar-1 by
 * its id. If two entries shared an id, Object.fromEntries would keep the later one.
 */
export const media: { [id: string]: Media } = Object.fromEntries(
  [
    ...frames,
    {
      id: 'media-background',
      url: '/_media/bg-app.jpg',
      name: '背景',
      displayType: 'NATIVE_APP_BACKGROUND',
      retailerId: RETAILER_ID,
    },
    {
      id: 'media-condition',
      url: '/_media/tier-info.png',
      name: 'ランク条件',
      displayType: 'POINT_VIEW_CONDITION_IMAGE',
      retailerId: RETAILER_ID,
    },
    {
      id: 'media-kids',
      url: '/_media/kids-club.png',
      name: 'キッズクラブ特典',
      displayType: 'KIDSCLUB_BENEFIT',
      retailerId: RETAILER_ID,
    },
    { id: 'media-theme', url: '/_media/bg-app.jpg', name: 'テーマ背景', displayType: 'NATIVE_APP_BACKGROUND' },
    { id: 'media-avatar-1', url: '/_media/avatar-1.png', name: '', displayType: 'AVATAR' },
    { id: 'media-avatar-2', url: '/_media/avatar-2.png', name: '', displayType: 'AVATAR' },
  ].map((entry) => [entry.id, entry]),
);

/**
 * The rest must not repeat the prefecture, as the address joins both: 東京都 and 渋谷区神宮前 become
 * 東京都渋谷区神宮前. The zip code is a string without a hyphen; a number would lose a leading zero.
 */
const place = (zipCode: string, prefecture: string, rest: string, latitude: number, longitude: number): Place => ({
  zipCode,
  prefecture,
  address: `${prefecture}${rest}`,
  latitude,
  longitude,
});

/**
 * Not sorted by zip code, as 2200005 stands before 2100006, so a lookup cannot rely on the order.
 * Latitude comes first, near 35 here, then longitude, near 139 or 140.
 */
export const places: Place[] = [
  place('1000001', '東京都', '千代田区千代田', 35.6839, 139.7539),
  place('1000005', '東京都', '千代田区丸の内', 35.6814, 139.7655),
  place('1040061', '東京都', '中央区銀座', 35.6712, 139.7651),
  place('1060032', '東京都', '港区六本木', 35.6627, 139.7313),
  place('1080075', '東京都', '港区港南', 35.6298, 139.7472),
  place('1100005', '東京都', '台東区上野', 35.7096, 139.7747),
  place('1500001', '東京都', '渋谷区神宮前', 35.6697, 139.7069),
  place('1500002', '東京都', '渋谷区渋谷', 35.6595, 139.7056),
  place('1500043', '東京都', '渋谷区道玄坂', 35.6573, 139.6967),
  place('1600022', '東京都', '新宿区新宿', 35.6917, 139.7069),
  place('1600023', '東京都', '新宿区西新宿', 35.6917, 139.6925),
  place('1640001', '東京都', '中野区中野', 35.7069, 139.6653),
  place('1700013', '東京都', '豊島区東池袋', 35.7301, 139.7183),
  place('1800003', '東京都', '武蔵野市吉祥寺南町', 35.7017, 139.5812),
  place('1900023', '東京都', '立川市柴崎町', 35.6944, 139.4098),
  place('1940013', '東京都', '町田市原町田', 35.5433, 139.4461),
  place('2200005', '神奈川県', '横浜市西区南幸', 35.4655, 139.6189),
  place('2100006', '神奈川県', '川崎市川崎区砂子', 35.5305, 139.7003),
  place('2600015', '千葉県', '千葉市中央区富士見', 35.6103, 140.1183),
  place('2730005', '千葉県', '船橋市本町', 35.6972, 139.9854),
  place('3300846', '埼玉県', 'さいたま市大宮区大門町', 35.9064, 139.6277),
  place('3300063', '埼玉県', 'さいたま市浦和区高砂', 35.8589, 139.6492),
];
