/*
 * Sample categories, products and held cards that build on one another. The drink product is a
 * copy of the lunch product with some fields replaced, and both held cards carry the lunch
 * product. The copies are shallow, so a change to a nested value of lunch shows up in the others
 * too.
 */
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';

/** Sample data for the gallery. */
export const categories = [
  { id: 'pass', name: '定額パス', description: 'お得に通える会員カード', mediaURL: '/_media/category-pass.png' },
  { id: 'drink', name: 'ドリンクパス', description: '毎日1杯が無料になるカード' },
];

/**
 * Shared by the relations of lunch and the counters of held, so that both speak of the same
 * product id.
 */
const salad = { id: 'salad', title: 'サラダ無料オプション' };

/**
 * The description is repeated four times to give a long text, and the first relation points back
 * to the product itself.
 */
export const lunch: ProductRecord = {
  id: 'lunch',
  title: 'ランチ定期券',
  subtitle: '平日のランチが毎回300円引き',
  description: '1か月に20回まで、全店舗のランチでご利用いただけます。'.repeat(4),
  price: 1980,
  categories: [{ id: 'pass' }],
  background: '/_media/card-1.jpg',
  backgroundActive: '/_media/card-2.jpg',
  useImage: '/_media/card-3.jpg',
  color: '#FFFFFF',
  backgroundColor: '#BF0200',
  textColor: '#FFFFFF',
  customName: 'ランチ券',
  option: 'ほかの割引とは併用できません。',
  relations: [{ product: { id: 'lunch', title: 'ランチ定期券' } }, { product: salad }],
  promotions: [
    { id: 'large', tag: 'PROMOTION-L', value: '何度でも300円引き', sub: '7回で元が取れる' },
    { id: 'small', tag: 'PROMOTION-S', sub: '全店舗で使えます' },
  ],
};

/**
 * The explicit undefined matters: without it, the spread would keep the white of lunch.
 */
export const drink: ProductRecord = {
  ...lunch,
  id: 'drink',
  title: '毎日一杯パス',
  categories: [{ id: 'drink' }],
  color: undefined,
  backgroundColor: '#3A2A22',
  relations: [],
};

const counted = (product: { id: string; title?: string }, remainingUsesOnDuration: number) => ({
  relation: { product },
  posModeInfo: { remainingUsesOnDuration },
});

/** One of its products is used up. */
export const held: SubscriptionRecord = {
  id: 'held',
  product: lunch,
  validFrom: '2026-12-07T00:00:00',
  validTo: '2027-01-06T23:59:59',
  relatedProductsPosModeInfo: [counted(lunch, 20), counted(salad, 0)],
  countDownList: [],
};

/**
 * The offset fixes the instant at 03:03 UTC, whatever the time zone of the device.
 */
export const inUse: SubscriptionRecord = {
  ...held,
  countDownList: [{ productId: 'lunch', beginCountDownTime: Date.parse('2026-12-24T12:03:00+09:00') }],
};
