/*
 * Finds the member's order of one fixed product and turns its state into texts. `findSpecialOrder`
 * flattens the purchase, its first item and the product's picture into a `SpecialOrder`, whose
 * fields may each be missing. `statusTexts` then needs just the shipping type, the status and the
 * name of the store.
 */
import { api } from '#/core/api/api';
import { Failure, refusedAs } from '#/core/failure';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { entryOf } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';

const PRODUCT_CODE = 'GOLD_TONG';

/** The order of the tongs that the chain gives to members of a high rank. */
export interface SpecialOrder {
  image?: string;
  shippingType?: string;
  status?: string;
  storeName?: string;
  /** The name that was engraved. */
  input?: string;
}

/** The newest order; empty for a member who has none. */
export async function findSpecialOrder({ user }: Pick<RootState, 'user'>): Promise<SpecialOrder> {
  const entry = entryOf({ user });
  if (!entry) throw new Failure('unexpected', 'UNSPECIFIED_ERROR');
  const orders = api.fetchPurchaseHistory(entry.account.id, [PRODUCT_CODE]);
  const [order] = await refusedAs('error_has_occurred', orders);
  const item = order?.items?.[0];
  // No order, no item and an item without a product are treated alike, and `statusTexts` words the
  // empty result as 'not ordered'.
  if (!order || !item?.product) return {};
  const { id } = item.product;
  // A product already in the state saves a request; otherwise the first search result is used.
  const known = Object.values(user.couponProductMapping).find((product) => product.id === id);
  const product = known ?? (await refusedAs('error_has_occurred', api.searchCouponProduct(entry.retailer.id, id)))[0];
  return {
    image: product?.media?.[0]?.mediaURL,
    shippingType: order.shippingType?.type,
    status: order.status,
    storeName: order.pickupStore?.namePublic,
    input: item.options?.[0]?.optionInput,
  };
}

interface StatusTexts {
  headline: LocaleKey;
  guide?: LocaleKey;
  /** Where the tongs are. */
  label?: string;
}

export function statusTexts({ shippingType, status, storeName }: SpecialOrder): StatusTexts {
  const isDone = status === 'DELIVERED';
  if (status !== 'CANCELED' && shippingType === 'PICK_UP') {
    // For a pickup, arriving in the store is enough. 'ACCEPTED' gives 'pickup_processing', still
    // with the name of the store as the label.
    const isThere = isDone || status === 'ARRIVED_IN_STORE';
    const state = isThere ? 'pickup' : 'pickup_processing';
    return { headline: `setting_menu_rarozi_rava_status_${state}`, label: storeName };
  }
  // Here 'ARRIVED_IN_STORE' is still on the way: the headline is 'delivery_processing' until the
  // status is 'DELIVERED'.
  if (status !== 'CANCELED' && shippingType === 'DELIVERY') {
    const state = isDone ? 'delivery' : 'delivery_processing';
    return { headline: `setting_menu_rarozi_rava_status_${state}`, label: R.I18n.t('rarozi_rava_status_delivered') };
  }
  // Reached by cancelled orders of either type, and by a missing or other shipping type. There is
  // no label, so the view leaves that box out.
  return {
    headline: 'setting_menu_rarozi_rava_status_notorder',
    guide: 'setting_menu_rarozi_rava_status_notorder_guide',
  };
}
