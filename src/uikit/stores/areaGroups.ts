import type { Brand, PlatformStore } from '#/core/api/types/store';
import type { AreaRecord } from '#/database/records/store';
import { groupStoresByArea, groupStoresByBrand } from '#/store/selectors/StoreUtils';

export interface AreaGroup<Store> {
  id: string;
  title?: string;
  description: string;
  /** Each store occurs once. */
  stores: Store[];
  /** A store occurs under each of its brands. */
  brands: { brand: Brand; stores: Store[] }[];
}

/** Groups stores by area, in the platform's order of regions and areas. Areas that it does not list come first. */
export function groupByArea<Store extends PlatformStore>(
  stores: readonly Store[],
  sortedAreas: readonly AreaRecord[] = [],
): AreaGroup<Store>[] {
  const listed = sortedAreas.flatMap((region) => [region, ...region.data]);
  const placeOf = ({ id }: { id: string }) => listed.findIndex((area) => area.id === id);
  return [...groupStoresByArea(stores).values()]
    .map(({ keyRaw: { id, name }, stores: inArea }) => ({
      id,
      title: name,
      description: listed.find((area) => area.id === id)?.description ?? '',
      stores: inArea,
      brands: [...groupStoresByBrand(inArea, true).values()].map(({ keyRaw, stores: ofBrand }) => ({
        brand: keyRaw,
        stores: ofBrand,
      })),
    }))
    .sort((a, b) => placeOf(a) - placeOf(b));
}
