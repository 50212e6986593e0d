import type { Brand, PlatformStore } from '#/core/api/types/store';
import type { AreaRecord } from '#/database/records/store';
import { groupStoresByArea, groupStoresByBrand } from '#/store/selectors/StoreUtils';

export interface AreaGroup<Store> {
  id: string;
  title?: string;
  /** The platform's words for what lies in the area. */
  description: string;
  /** Each once. */
  stores: Store[];
  /** A store stands under each of its brands. */
  brands: { brand: Brand; stores: Store[] }[];
}

/** The areas in the platform's order, also within regions. One that it does not list comes before all that it lists. */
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
