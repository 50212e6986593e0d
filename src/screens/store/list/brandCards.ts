import type { BrandRecord, StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { groupStoresByBrand } from '#/store/selectors/StoreUtils';

/** The brands that have a store, in the platform's order. If the platform lists no brands, the stores name them. */
export function brandsWithStores(brands: readonly BrandRecord[], stores: readonly StoreRecord[]): BrandRecord[] {
  const listed = brands.filter((brand) => brand.stores?.length);
  if (listed.length > 0) return listed;
  return [...groupStoresByBrand(stores).values()].map(({ keyRaw, stores: ofBrand }) => ({
    ...keyRaw,
    stores: ofBrand,
  }));
}

/** Half the space between two cards. */
export const cardSpace = (): number => (R.Dimens.isSemiLongDevice ? 16 : 8);

const LOWEST = 72;
const HIGHEST = 176;

/** A few cards fill the page. With many, each stays high enough for its logo, and the list scrolls. */
export function cardHeight(count: number, pageHeight: number): number {
  const share = (pageHeight - (count + 1) * 2 * cardSpace()) / count;
  return Math.min(HIGHEST, Math.max(LOWEST, share));
}
