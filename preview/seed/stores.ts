/*
 * Builds the stores of the preview with their areas, brands, genres and scannable keys. A row in
 * `rows` holds only what is particular to one store; `stores` adds the texts and colours of its
 * brand and varies the remaining fields by the row's position. createStoreKeys then derives the
 * keys from the finished store ids. The order of the rows is therefore part of the data: it
 * decides ids, addresses and which services a store offers.
 */
import type { Area, Brand, Genre, Store, StoreKey } from '../data';
import { MINUTE } from '../time';

export const RETAILER_ID = 'retailer-pelorin';

/**
 * Two levels: stores belong to the children, not to the outer areas. A row names the child without
 * its prefix, so 'shinjuku' leads to 'area-shinjuku'. The row's type is a plain string, so a
 * misspelt area compiles and leaves the store pointing to an area that does not exist.
 */
export const areas: Area[] = [
  {
    id: 'area-tokyo-center',
    name: '東京・都心',
    description: '新宿、渋谷、銀座、池袋、上野',
    children: [
      { id: 'area-shinjuku', name: '新宿・渋谷・原宿' },
      { id: 'area-ginza', name: '銀座・東京・新橋' },
      { id: 'area-ikebukuro', name: '池袋・上野・浅草' },
      { id: 'area-shinagawa', name: '品川・恵比寿・目黒' },
    ],
  },
  {
    id: 'area-tokyo-west',
    name: '東京・西部',
    description: '中野、吉祥寺、立川、町田',
    children: [
      { id: 'area-nakano', name: '中野・吉祥寺' },
      { id: 'area-tachikawa', name: '立川・八王子・町田' },
    ],
  },
  {
    id: 'area-kanagawa',
    name: '神奈川',
    description: '横浜、川崎、藤沢',
    children: [
      { id: 'area-yokohama', name: '横浜・みなとみらい' },
      { id: 'area-kawasaki', name: '川崎・武蔵小杉・藤沢' },
    ],
  },
  {
    id: 'area-saitama-chiba',
    name: '埼玉・千葉',
    description: '大宮、浦和、船橋、千葉',
    children: [
      { id: 'area-omiya', name: '大宮・浦和・川越' },
      { id: 'area-chiba', name: '船橋・千葉・柏' },
    ],
  },
];

/**
 * Each id is 'brand-' plus a BrandKey, and `stores` builds `brandId` and `logoUrl` by the same
 * pattern. The titles are repeated in NAMES, so change both together.
 */
export const brands: Brand[] = [
  {
    id: 'brand-yakiniku',
    retailerId: RETAILER_ID,
    title: '焼肉 ペロリン',
    description: '厳選した和牛を手切りで。家族みんなの焼肉店',
    logoUrl: '/_media/brand-yakiniku.png',
  },
  {
    id: 'brand-sumibi',
    retailerId: RETAILER_ID,
    title: '炭火 ペロリン',
    description: '紀州備長炭で焼き上げる、大人の隠れ家',
    logoUrl: '/_media/brand-sumibi.png',
  },
  {
    id: 'brand-shokudo',
    retailerId: RETAILER_ID,
    title: 'ペロリン食堂',
    description: '焼肉定食と冷麺を気軽に楽しめる食堂',
    logoUrl: '/_media/brand-shokudo.png',
  },
];

/**
 * The mapping in `stores` names these ids literally. A shokudo store gets only 'genre-reimen'; the
 * others get 'genre-yakiniku', and those at an odd index also 'genre-horumon'.
 */
export const genres: Genre[] = [
  { id: 'genre-yakiniku', retailerId: RETAILER_ID, title: '焼肉', logoUrl: '/_media/dish-karubi.jpg' },
  { id: 'genre-horumon', retailerId: RETAILER_ID, title: 'ホルモン', logoUrl: '/_media/dish-horumon.jpg' },
  { id: 'genre-reimen', retailerId: RETAILER_ID, title: '冷麺・定食', logoUrl: '/_media/dish-reimen.jpg' },
];

/**
 * The lookup tables below are mapped over this type, so the compiler demands an entry in each of
 * them for a new key. It does not check `brands`, which needs its entry by hand.
 */
type BrandKey = 'yakiniku' | 'sumibi' | 'shokudo';
/**
 * The labels are only for reading. Two swapped strings, or latitude and longitude in the wrong
 * order, still compile if the types agree.
 */
type Row = [
  name: string,
  area: string,
  brand: BrandKey,
  station: string,
  address: string,
  latitude: number,
  longitude: number,
];

/**
 * Add new stores at the end. A row inserted earlier shifts the index of all rows after it, and
 * with it their ids, phone numbers, keys and services.
 */
const rows: Row[] = [
  [
    '新宿東口店',
    'shinjuku',
    'yakiniku',
    'JR新宿駅 東口 徒歩3分',
    '東京都新宿区新宿3-22-11 ペロリンビル5F',
    35.69203,
    139.70251,
  ],
  ['新宿西口店', 'shinjuku', 'yakiniku', 'JR新宿駅 西口 徒歩4分', '東京都新宿区西新宿1-12-6 2F', 35.69012, 139.69741],
  ['歌舞伎町店', 'shinjuku', 'sumibi', '西武新宿駅 徒歩2分', '東京都新宿区歌舞伎町1-17-4 B1F', 35.69487, 139.70189],
  [
    '渋谷道玄坂店',
    'shinjuku',
    'yakiniku',
    'JR渋谷駅 ハチ公口 徒歩5分',
    '東京都渋谷区道玄坂2-10-12 4F',
    35.65823,
    139.69742,
  ],
  ['渋谷宮益坂店', 'shinjuku', 'shokudo', 'JR渋谷駅 東口 徒歩4分', '東京都渋谷区渋谷1-12-8 1F', 35.65985, 139.70438],
  ['原宿店', 'shinjuku', 'shokudo', 'JR原宿駅 徒歩5分', '東京都渋谷区神宮前1-14-30 2F', 35.67045, 139.70471],
  ['高田馬場店', 'shinjuku', 'yakiniku', 'JR高田馬場駅 徒歩2分', '東京都新宿区高田馬場2-17-3 3F', 35.71265, 139.70489],
  ['銀座本店', 'ginza', 'sumibi', '東京メトロ銀座駅 徒歩3分', '東京都中央区銀座5-8-16 7F', 35.67085, 139.76475],
  ['有楽町店', 'ginza', 'yakiniku', 'JR有楽町駅 徒歩2分', '東京都千代田区有楽町2-9-8 B1F', 35.67408, 139.76226],
  [
    '東京八重洲店',
    'ginza',
    'yakiniku',
    'JR東京駅 八重洲北口 徒歩4分',
    '東京都中央区八重洲1-7-10 2F',
    35.68262,
    139.77061,
  ],
  ['新橋店', 'ginza', 'yakiniku', 'JR新橋駅 烏森口 徒歩3分', '東京都港区新橋3-16-12 1F', 35.66548, 139.75718],
  ['神田店', 'ginza', 'shokudo', 'JR神田駅 西口 徒歩2分', '東京都千代田区内神田3-12-9 1F', 35.69188, 139.76973],
  [
    '秋葉原店',
    'ginza',
    'yakiniku',
    'JR秋葉原駅 電気街口 徒歩4分',
    '東京都千代田区外神田1-11-5 6F',
    35.69835,
    139.77113,
  ],
  ['池袋東口店', 'ikebukuro', 'yakiniku', 'JR池袋駅 東口 徒歩4分', '東京都豊島区東池袋1-12-8 5F', 35.73045, 139.71486],
  ['池袋西口店', 'ikebukuro', 'sumibi', 'JR池袋駅 西口 徒歩3分', '東京都豊島区西池袋1-26-5 3F', 35.73157, 139.70852],
  ['上野店', 'ikebukuro', 'yakiniku', 'JR上野駅 広小路口 徒歩4分', '東京都台東区上野6-9-14 2F', 35.71015, 139.77498],
  ['浅草雷門店', 'ikebukuro', 'yakiniku', '東京メトロ浅草駅 徒歩2分', '東京都台東区雷門2-16-9 1F', 35.71042, 139.79593],
  ['錦糸町店', 'ikebukuro', 'yakiniku', 'JR錦糸町駅 南口 徒歩2分', '東京都墨田区江東橋3-9-20 4F', 35.69585, 139.81498],
  ['北千住店', 'ikebukuro', 'shokudo', 'JR北千住駅 西口 徒歩3分', '東京都足立区千住2-58-3 1F', 35.74935, 139.80312],
  ['品川港南口店', 'shinagawa', 'yakiniku', 'JR品川駅 港南口 徒歩3分', '東京都港区港南2-5-12 2F', 35.62935, 139.74195],
  ['恵比寿店', 'shinagawa', 'sumibi', 'JR恵比寿駅 西口 徒歩3分', '東京都渋谷区恵比寿南1-4-12 B1F', 35.64585, 139.70875],
  ['目黒店', 'shinagawa', 'yakiniku', 'JR目黒駅 西口 徒歩2分', '東京都品川区上大崎2-27-3 2F', 35.63345, 139.71425],
  [
    '五反田店',
    'shinagawa',
    'yakiniku',
    'JR五反田駅 東口 徒歩2分',
    '東京都品川区東五反田1-13-9 3F',
    35.62648,
    139.72435,
  ],
  ['蒲田店', 'shinagawa', 'yakiniku', 'JR蒲田駅 東口 徒歩3分', '東京都大田区蒲田5-19-8 1F', 35.56205, 139.71815],
  ['中野サンモール店', 'nakano', 'shokudo', 'JR中野駅 北口 徒歩3分', '東京都中野区中野5-59-12 1F', 35.70795, 139.66565],
  ['荻窪店', 'nakano', 'yakiniku', 'JR荻窪駅 北口 徒歩2分', '東京都杉並区上荻1-7-5 2F', 35.70495, 139.61985],
  [
    '吉祥寺店',
    'nakano',
    'yakiniku',
    'JR吉祥寺駅 公園口 徒歩3分',
    '東京都武蔵野市吉祥寺南町1-5-11 3F',
    35.70215,
    139.58025,
  ],
  ['三鷹店', 'nakano', 'yakiniku', 'JR三鷹駅 南口 徒歩2分', '東京都三鷹市下連雀3-27-13 2F', 35.70165, 139.56095],
  ['立川店', 'tachikawa', 'yakiniku', 'JR立川駅 南口 徒歩3分', '東京都立川市柴崎町3-6-18 4F', 35.69665, 139.41275],
  ['八王子店', 'tachikawa', 'yakiniku', 'JR八王子駅 北口 徒歩4分', '東京都八王子市東町9-7 2F', 35.65715, 139.33855],
  ['町田店', 'tachikawa', 'yakiniku', '小田急町田駅 徒歩3分', '東京都町田市原町田6-11-16 5F', 35.54285, 139.44655],
  [
    '横浜西口店',
    'yokohama',
    'yakiniku',
    'JR横浜駅 西口 徒歩5分',
    '神奈川県横浜市西区南幸2-9-16 3F',
    35.46495,
    139.61865,
  ],
  ['桜木町店', 'yokohama', 'sumibi', 'JR桜木町駅 徒歩3分', '神奈川県横浜市中区花咲町1-18-5 1F', 35.44955, 139.63035],
  [
    '新横浜店',
    'yokohama',
    'yakiniku',
    'JR新横浜駅 徒歩4分',
    '神奈川県横浜市港北区新横浜2-6-20 2F',
    35.50845,
    139.61595,
  ],
  ['川崎店', 'kawasaki', 'yakiniku', 'JR川崎駅 東口 徒歩4分', '神奈川県川崎市川崎区砂子2-3-9 2F', 35.53005, 139.70085],
  [
    '武蔵小杉店',
    'kawasaki',
    'shokudo',
    'JR武蔵小杉駅 徒歩4分',
    '神奈川県川崎市中原区小杉町3-441-7 1F',
    35.57605,
    139.65885,
  ],
  ['藤沢店', 'kawasaki', 'yakiniku', 'JR藤沢駅 南口 徒歩2分', '神奈川県藤沢市南藤沢20-11 3F', 35.33735, 139.48785],
  [
    '大宮店',
    'omiya',
    'yakiniku',
    'JR大宮駅 東口 徒歩3分',
    '埼玉県さいたま市大宮区大門町1-22-4 4F',
    35.90675,
    139.62645,
  ],
  ['浦和店', 'omiya', 'yakiniku', 'JR浦和駅 西口 徒歩4分', '埼玉県さいたま市浦和区高砂2-6-15 2F', 35.85855, 139.65465],
  ['川越店', 'omiya', 'shokudo', '東武川越駅 東口 徒歩5分', '埼玉県川越市脇田町5-14 1F', 35.90865, 139.48485],
  ['船橋店', 'chiba', 'yakiniku', 'JR船橋駅 南口 徒歩3分', '千葉県船橋市本町4-3-17 3F', 35.69985, 139.98545],
  [
    '千葉中央店',
    'chiba',
    'yakiniku',
    '京成千葉中央駅 徒歩4分',
    '千葉県千葉市中央区富士見2-14-8 2F',
    35.60985,
    140.11785,
  ],
];

/**
 * A line break separates the lines within one text. Closing times after midnight are marked with
 * 翌, the following day.
 */
const HOURS: { [brand in BrandKey]: string } = {
  yakiniku: '平日 17:00〜24:00（L.O. 23:30）\n土日祝 11:30〜24:00（L.O. 23:30）',
  sumibi: '17:00〜翌2:00（L.O. 翌1:00）',
  shokudo: '11:00〜22:00（L.O. 21:30）\nランチ 11:00〜15:00',
};
const NAMES: { [brand in BrandKey]: string } = {
  yakiniku: '焼肉 ペロリン',
  sumibi: '炭火 ペロリン',
  shokudo: 'ペロリン食堂',
};
/** The numbers of the store front pictures that show the brand's sign. */
const FRONTS: { [brand in BrandKey]: number[] } = { yakiniku: [1, 4, 5], sumibi: [2, 6], shokudo: [3] };
const COLORS: { [brand in BrandKey]: string } = { yakiniku: '#BF0200', sumibi: '#3A2A22', shokudo: '#E07A1F' };
const INTRODUCTIONS: { [brand in BrandKey]: string } = {
  yakiniku:
    '毎朝届く和牛を店内で手切りしています。お子さま連れにうれしい座敷と、会社帰りに立ち寄りやすいカウンターをご用意しました。',
  sumibi: '紀州備長炭の香りとともに、希少部位を一枚ずつ。落ち着いた個室で、大切な方とのお食事をお楽しみください。',
  shokudo: '炭火で焼いたカルビ定食と、自家製スープの冷麺が自慢です。おひとりさまもお気軽にどうぞ。',
};

/**
 * The remainders of the index spread the optional fields, so that stores with and without each one
 * exist. For example, 渋谷道玄坂店 at index 3 has phone 03-0129-1003, no email address (3 % 4 is 3), a
 * headline and delivery (3 % 3 is 0), but no takeout (3 is odd). Its banner is FRONTS.yakiniku[3 %
 * 3], so store-1.jpg. `takeoutUrl` and `takeout` share one condition, as do `deliveryUrl` and
 * `delivery`; keep each pair in step. Each FRONTS list needs at least one number, or the banner
 * address would contain 'undefined'.
 */
export const stores: Store[] = rows.map(([place, area, brand, station, address, latitude, longitude], index) => {
  // Counts from 1 and pads to three digits: index 0 gives '001'. padStart never shortens, so codes
  // would grow to four digits from the 1000th store.
  const code = String(index + 1).padStart(3, '0');
  // Brand name, space, place, as in '焼肉 ペロリン 新宿東口店'. The same text fills all three name fields.
  const name = `${NAMES[brand]} ${place}`;
  return {
    id: `store-${code}`,
    retailerId: RETAILER_ID,
    name,
    namePublic: name,
    fromName: name,
    address,
    nearestStation: station,
    // No Japanese exchange number begins with 0, so these phone numbers do not exist.
    phone: `03-0129-${String(1000 + index)}`,
    emailAddressPublic: index % 4 === 3 ? '' : `shop${code}@pelorin.example`,
    latitude,
    longitude,
    businessHours: HOURS[brand],
    businessHoliday: index % 5 === 0 ? '年末年始' : '不定休',
    introduction: INTRODUCTIONS[brand],
    headline: index % 3 === 0 ? '平日限定 生ビール1杯サービス' : '',
    logoUrl: `/_media/brand-${brand}.png`,
    bannerUrl: `/_media/store-${FRONTS[brand][index % FRONTS[brand].length]}.jpg`,
    hexColor: COLORS[brand],
    websiteUrl: `/customer/p/PELORIN/stores/${code}`,
    reservationUrl: brand === 'shokudo' ? '' : `/customer/p/PELORIN/reserve/${code}`,
    takeoutUrl: index % 2 === 0 ? `/customer/views/shopping/takeout?store=${code}` : '',
    deliveryUrl: index % 3 === 0 ? `/customer/views/shopping/delivery?store=${code}` : '',
    areaId: `area-${area}`,
    brandId: `brand-${brand}`,
    genreIds: brand === 'shokudo' ? ['genre-reimen'] : ['genre-yakiniku', ...(index % 2 ? ['genre-horumon'] : [])],
    takeout: index % 2 === 0,
    delivery: index % 3 === 0,
    receiving: index % 8 !== 0,
    memberCards: brand !== 'sumibi',
  };
});

/**
 * Counted from the `now` of the seed, in milliseconds: 30 * 60,000 is 1,800,000. The expiry is
 * fixed when the keys are built, and a reset builds new ones. Poster keys carry no expiry.
 */
const TILL_KEY_LIFETIME = 30 * MINUTE;

/** Each store has a poster with a code and, for members who cannot scan it, a number. Its till shows another code. */
export const createStoreKeys = (now: number): { [key: string]: StoreKey } =>
  Object.fromEntries(
    stores.flatMap(({ id }): [string, StoreKey][] => {
      // 'store-007' gives '007' and so the keys 'PLRSHOP007', '1007' and 'PLRTILL007'. flatMap
      // joins the three entries of each store into one flat list for Object.fromEntries. The keys
      // stay distinct because the codes are.
      const code = id.replace('store-', '');
      return [
        [`PLRSHOP${code}`, { storeId: id, kind: 'poster' }],
        [`1${code}`, { storeId: id, kind: 'poster' }],
        [`PLRTILL${code}`, { storeId: id, kind: 'till', expiresAt: now + TILL_KEY_LIFETIME }],
      ];
    }),
  );
