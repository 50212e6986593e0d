import type { SubscriptionCategory, SubscriptionProduct } from '#/core/api/types/shopping';
import { R } from '#/resource/registry';

export interface Titled {
  title?: string;
  item?: SubscriptionProduct;
  category?: SubscriptionCategory;
}

/** Over the pages of the catalogue: what the opener says, else the name of the card. */
export function cardTitle(page: Titled = {}, opener: Titled = {}): string {
  const item = page.item ?? opener.item;
  const named = item?.data?.find(({ tag }) => tag === R.Enums.PRODUCT_KEY.TITLE)?.value;
  return page.title || opener.title || named || item?.title || R.I18n.t('tab_member_card');
}

/** Over those that lead from a brand to its cards. */
export const brandTitle = ({ title, category }: Titled = {}): string =>
  title || category?.name || R.I18n.t('subscription_nav_title');
