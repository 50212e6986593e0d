import type { SubscriptionCategory, SubscriptionProduct } from '#/core/api/types/shopping';
import { R } from '#/resource/registry';

interface TitleSource {
  title?: string;
  item?: SubscriptionProduct;
  category?: SubscriptionCategory;
}

/** Title of the catalogue's pages: the opener's title, or the name of the card. */
export function cardTitle(page: TitleSource = {}, opener: TitleSource = {}): string {
  const item = page.item ?? opener.item;
  const named = item?.data?.find(({ tag }) => tag === R.Enums.PRODUCT_KEY.TITLE)?.value;
  return page.title || opener.title || named || item?.title || R.I18n.t('tab_member_card');
}

/** Title of the pages with the cards of one brand. */
export const brandTitle = ({ title, category }: TitleSource = {}): string =>
  title || category?.name || R.I18n.t('subscription_nav_title');
