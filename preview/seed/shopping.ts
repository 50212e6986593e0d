/*
 * Defines the product categories and the products of the preview shop. Small builders fill in
 * defaults, card colours and pictures, so each entry in `products` states only what is special
 * about it. The result is keyed by the full product id, and createSeed copies it into the platform
 * data.
 */
import type { PlatformData, Product } from '../data';

/**
 * Products refer to these ids in `categoryId`, and `product` uses 'products-goods' as its default.
 * Rename an id in all these places together.
 */
export const productCategories: PlatformData['productCategories'] = [
  {
    id: 'products-pass',
    name: '定額パス',
    description: 'お得に通える会員カード',
    mediaURL: '/_media/category-pass.png',
    shoppingType: 'SUBSCRIPTION',
  },
  {
    id: 'products-drink',
    name: 'ドリンクパス',
    description: '毎日1杯が無料になるカード',
    mediaURL: '/_media/category-drink.png',
    shoppingType: 'SUBSCRIPTION',
  },
  {
    id: 'products-goods',
    name: 'お取り寄せ・グッズ',
    description: 'ご家庭で楽しむペロリンの味',
    mediaURL: '/_media/category-goods.png',
    shoppingType: 'ONLINE_SHOP',
  },
];

/**
 * Fills in the fields of a plain article, then spreads `given` last so that its values win. The
 * type demands a title and a price, because no default would make sense for them. The id gets a
 * prefix: 'tongs' becomes 'product-tongs'. References such as `relatedProductIds` therefore need
 * the full form, as in 'product-pass-salad'.
 */
const product = (id: string, given: Partial<Product> & Pick<Product, 'title' | 'price'>): Product => ({
  id: `product-${id}`,
  type: 'GOODS',
  code: '',
  subtitle: '',
  description: '',
  priority: 1,
  categoryId: 'products-goods',
  media: [],
  data: [],
  options: [],
  shoppingType: 'COUPON_EXCHANGE',
  relatedProductIds: [],
  usesPerPeriod: 0,
  ...given,
});

const picture = (tag: string, mediaURL: string) => ({ tag, displayName: tag, mediaURL });

/**
 * The prefix keeps the entry ids of different cards apart: 'lunch' gives 'lunch-color',
 * 'lunch-text' and so on. The text is white on each card, so choose a background on which white is
 * readable.
 */
const cardLook = (id: string, background: string, promotion: string, small: string): Product['data'] => [
  { id: `${id}-color`, name: 'PRODUCT_COLOR', tag: 'PRODUCT-BG-COLOR', value: background },
  { id: `${id}-text`, name: 'PRODUCT_TEXT', tag: 'PRODUCT-TEXT-COLOR', value: '#FFFFFF' },
  { id: `${id}-large`, name: 'PROMOTION_LARGE', tag: 'PROMOTION-L', value: promotion },
  { id: `${id}-small`, name: 'PROMOTION_SMALL', tag: 'PROMOTION-S', value: small },
];

/**
 * One file serves all four tags: number 1 gives /_media/card-1.jpg each time. A card that needs a
 * different active picture must stop using this helper or extend it.
 */
const cardPictures = (number: number): Product['media'] => [
  picture('PRODUCT_BACKGROUND', `/_media/card-${number}.jpg`),
  picture('PRODUCT_BACKGROUND_ACTIVE', `/_media/card-${number}.jpg`),
  picture('PRODUCT_USE_IMAGE', `/_media/card-${number}.jpg`),
  picture('PRODUCT_IMAGE', `/_media/card-${number}.jpg`),
];

const engraving = [{ required: true, items: [{ id: 'option-engraving', title: '刻印するお名前' }] }];

/**
 * Object.fromEntries keeps the last of two entries with the same id, without an error, so ids must
 * be unique. The fixed charges derive id, title and priority from the price and its position: 3000
 * at index 1 becomes 'product-charge-3000' with priority 2. Pass prices are also written by hand
 * in the card texts, such as 980 and '月額 980円', so change both together.
 */
export const products: { [id: string]: Product } = Object.fromEntries(
  [
    product('pass-lunch', {
      type: 'SERVICE',
      title: 'ランチ定期券',
      subtitle: '平日のランチが毎回300円引き',
      description: '1か月に20回まで、全店舗のランチでご利用いただけます。',
      price: 980,
      priority: 1,
      categoryId: 'products-pass',
      media: cardPictures(1),
      data: cardLook('lunch', '#BF0200', '月額 980円', '2回で元が取れる'),
      shoppingType: 'SUBSCRIPTION',
      relatedProductIds: ['product-pass-salad'],
      usesPerPeriod: 20,
    }),
    product('pass-salad', {
      type: 'SERVICE',
      title: 'サラダ無料オプション',
      subtitle: 'ランチ定期券の方に',
      description: 'ランチにサラダが1皿付きます。',
      price: 200,
      priority: 3,
      categoryId: 'products-pass',
      media: cardPictures(3),
      data: cardLook('salad', '#5E7D3A', '月額 200円', 'ランチ定期券とご一緒に'),
      shoppingType: 'SUBSCRIPTION',
      usesPerPeriod: 20,
    }),
    product('pass-drink', {
      type: 'SERVICE',
      title: '毎日一杯パス',
      subtitle: '1日1杯、お好きなドリンクが無料',
      description: '生ビール、ハイボール、ソフトドリンクからお選びいただけます。',
      price: 1480,
      priority: 2,
      categoryId: 'products-drink',
      media: cardPictures(2),
      data: cardLook('drink', '#3A2A22', '月額 1,480円', '3杯で元が取れる'),
      shoppingType: 'SUBSCRIPTION',
      usesPerPeriod: 30,
    }),
    ...[1000, 3000, 5000, 10000].map((price, index) =>
      product(`charge-${price}`, {
        type: 'CHARGE',
        title: `${price.toLocaleString('ja-JP')}円チャージ`,
        description: 'ペロリンコインにチャージします。',
        price,
        priority: index + 1,
        shoppingType: 'CHARGE',
      }),
    ),
    product('charge-free', {
      type: 'CHARGE',
      code: 'amount-specification',
      title: '金額を指定してチャージ',
      price: 1,
      priority: 9,
      shoppingType: 'CHARGE',
    }),
    product('tongs', {
      code: 'GOLD_TONG',
      title: '名入れマイトング',
      description: '職人が一本ずつ磨き上げたステンレス製のトングです。',
      price: 2800,
      media: [picture('PRODUCT_IMAGE', '/_media/goods-tongs.jpg')],
      options: engraving,
    }),
    product('sauce', {
      code: 'SAUCE',
      title: '秘伝のもみだれ（300ml）',
      description: 'りんごと玉ねぎをたっぷり使った、創業以来の味です。',
      price: 680,
      priority: 2,
      media: [picture('PRODUCT_IMAGE', '/_media/goods-sauce.jpg')],
    }),
    product('towel', {
      code: 'TOWEL',
      title: 'ペロリンくんタオル',
      description: '今治産の綿100％。おしぼりサイズです。',
      price: 1200,
      priority: 3,
      media: [picture('PRODUCT_IMAGE', '/_media/goods-towel.jpg')],
    }),
  ].map((entry) => [entry.id, entry]),
);
