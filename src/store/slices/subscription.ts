/*
 * Turns fetched member cards and products into records that hold what a screen needs. Both card
 * fetches pass each card through `toRecord` with the stored cards at hand, so marks survive, while
 * cards that the answer lacks drop out. Products pass through `toProductRecord`, which picks their
 * pictures, colours and texts and lets `promotionsOf` pair the promotion texts.
 * `UPDATE_SUBSCRIPTION` stores its card as it is, without this conversion.
 */
import type {
  ProductData,
  SubscriptionCategory,
  SubscriptionContract,
  SubscriptionProduct,
  SubscriptionUsage,
} from '#/core/api/types/shopping';
import { readJapanTime } from '#/core/utils/dates';
import { R } from '#/resource/registry';

import { createSlice } from './slice';

/** A member card with what its countdown needs. */
export interface SubscriptionRecord extends SubscriptionContract {
  /** When each product was last used, in milliseconds; 0 when the time cannot be read. */
  countDownList?: { productId: string; beginCountDownTime: number }[];
}

/** `sub` is the small text of a promotion. It stands beside a large text, or alone. */
export type Promotion = ProductData & { sub?: string };

/** A product with the colours, pictures and texts from its media and data. */
export interface ProductRecord extends SubscriptionProduct {
  background?: string;
  backgroundActive?: string;
  useImage?: string;
  color?: string;
  backgroundColor?: string;
  textColor?: string;
  option?: string;
  customName?: string;
  promotions: Promotion[];
}

export interface SubscriptionState {
  listSubscription: SubscriptionRecord[];
  listProduct: ProductRecord[];
  listCategory: SubscriptionCategory[];
  /** Seconds for which a used card shows its countdown. */
  countDownTime: number;
  /** Ids of the stores where member cards can be used. */
  listStoreSubscriptionEnable: string[];
}

const defaults: SubscriptionState = {
  listSubscription: [],
  listProduct: [],
  listCategory: [],
  countDownTime: 0,
  listStoreSubscriptionEnable: [],
};

/**
 * Returns a list of one entry or none, so that callers can spread it and unused products leave no
 * gap. An unreadable date gives NaN, which `|| 0` turns into 0.
 */
function usedAt(usage: SubscriptionUsage | undefined, productId: string | undefined) {
  if (!usage?.lastTransactionDate || !productId) return [];
  return [{ productId, beginCountDownTime: readJapanTime(usage.lastTransactionDate).getTime() || 0 }];
}

/** Fields that only the stored card has stay, such as marks set by screens. */
function toRecord(card: SubscriptionContract, held: readonly SubscriptionRecord[]): SubscriptionRecord {
  const { product, posModeInfoResponse: usage, relatedProductsPosModeInfo } = card;
  // The server may send null for an empty list.
  const related = relatedProductsPosModeInfo ?? [];
  // Gives the card's own product the same shape as a related one, so that readers of the list need
  // no special case for it.
  const first = { relation: { product, priority: product?.priority }, posModeInfo: usage };
  // Later spreads win: fetched values replace stored ones, and the two computed lists replace
  // both. The countdown uses `related`, not the extended list, or the card's own product would
  // appear twice.
  return {
    ...held.find(({ id }) => id === card.id),
    ...card,
    relatedProductsPosModeInfo: usage && product ? [first, ...related] : [...related],
    countDownList: [
      ...usedAt(usage, product?.id),
      ...related.flatMap(({ relation, posModeInfo }) => usedAt(posModeInfo, relation?.product?.id)),
    ],
  };
}

function promotionsOf(data: readonly ProductData[]): Promotion[] {
  // Other data goes first, so a large and a small text count as neighbours even if something else
  // stood between them.
  const entries = data.filter(({ tag }) => tag?.includes('PROMOTION'));
  // At either end of the list the neighbour is undefined, which counts as neither size.
  const is = (entry: ProductData | undefined, size: 'L' | 'S') => entry?.tag?.includes(`PROMOTION-${size}`) ?? false;
  return entries.flatMap((entry, i) => {
    const [before, after] = [entries[i - 1], entries[i + 1]];
    // For L1 L2 S3 S4, L1 stays alone because another large text follows, and L2 takes S3 as its
    // `sub`. S3 then yields nothing, or it would show twice. S4 follows a small text, so it stands
    // alone with its own value as `sub`.
    if (is(entry, 'L')) return is(after, 'S') ? { ...entry, sub: after?.value } : entry;
    return is(entry, 'S') && is(before, 'L') ? [] : { ...entry, sub: entry.value };
  });
}

function toProductRecord(product: SubscriptionProduct): ProductRecord {
  const { BACKGROUND, BACKGROUND_ACTIVE, IMAGE_USE, COLOR, COLOR_BACKGROUND, COLOR_TEXT, OPTION, NAME } =
    R.Enums.PRODUCT_KEY;
  const data = product.data ?? [];
  const media = product.media ?? [];
  // The key may be in the display name or in the tag; the first match in the list wins.
  const picture = (key: string) => media.find(({ displayName, tag }) => displayName === key || tag === key)?.mediaURL;
  // Matches the tag only. `color` is looked up by the entry's name instead.
  const tagged = (key: string) => data.find(({ tag }) => tag === key)?.value;
  return {
    ...product,
    background: picture(BACKGROUND),
    backgroundActive: picture(BACKGROUND_ACTIVE),
    useImage: picture(IMAGE_USE),
    color: data.find(({ name }) => name === COLOR)?.value,
    backgroundColor: tagged(COLOR_BACKGROUND),
    textColor: tagged(COLOR_TEXT),
    option: tagged(OPTION),
    customName: tagged(NAME),
    promotions: promotionsOf(data),
  };
}

/**
 * The initial state is made in a function, so the constant is read when a state is first needed
 * and not when the module loads.
 */
export const subscription = createSlice(() => ({ ...defaults, countDownTime: R.Constants.useSubscriptionCountDown }), {
  // An id that is not in the list adds nothing.
  UPDATE_SUBSCRIPTION: (state, { subscription: news }) => ({
    ...state,
    listSubscription: state.listSubscription.map((card) => (card.id === news.id ? news : card)),
  }),
  FETCH_SUBSCRIPTION: (state, { subscriptions }) => ({
    ...state,
    listSubscription: subscriptions.map((card) => toRecord(card, state.listSubscription)),
  }),
  FETCH_CATEGORY: (state, { categories }) => ({ ...state, listCategory: categories }),
  FETCH_PRODUCT_SUBSCRIPTION: (state, { products, subscriptions, categories }) => ({
    ...state,
    listSubscription: subscriptions.map((card) => toRecord(card, state.listSubscription)),
    listProduct: products.map(toProductRecord),
    listCategory: categories,
  }),
  FETCH_COUNT_DOWN_TIME: (state, { countDownTime }) => ({ ...state, countDownTime }),
  FETCH_STORE_SUBSCRIPTION_SETTING: (state, { listStoreEnable }) => ({
    ...state,
    listStoreSubscriptionEnable: listStoreEnable,
  }),
  LOGGED_OUT: ({ countDownTime }) => ({ ...defaults, countDownTime }),
  CHANGE_APP: () => defaults,
});
