import { useCallback, useMemo } from 'react';

import type { PlatformStore } from '#/core/api/types/store';
import type { AreaRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { groupByArea } from '#/uikit/stores/areaGroups';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { StoreRow } from '#/uikit/stores/StoreRow';

import { StoreAreaGroups } from './AreaGroupPages';
import { StoreSectionHeader } from './StoreSectionHeader';

interface StoreAreaListProps {
  stores: readonly PlatformStore[];
  query: Fetch;
  onStorePress: (store: PlatformStore) => void;
  /** The platform's order. Areas that are missing here come first. */
  sortedAreas?: readonly AreaRecord[];
  /** The member wants to order, so a store that takes no orders now cannot be chosen. */
  checkOutOfService?: boolean;
}

interface Headed {
  area: string | undefined;
  brand: string | undefined;
}

const idOf = ({ id }: PlatformStore) => id;

/** Every header shows the area too, because the area's first header may have scrolled away. */
function Header({ area, brand }: Headed) {
  return (
    <>
      <StoreSectionHeader text={area} color={R.Colors.storeAreaHeader} />
      {!R.Layout.hiddenBrandInStoreAreaListView && (
        <StoreSectionHeader text={brand} color={R.Colors.storeBrandHeader} />
      )}
    </>
  );
}

/** The stores by area and brand. In some editions, the member chooses an area first. */
export function StoreAreaList(props: StoreAreaListProps) {
  const { stores, sortedAreas, onStorePress, checkOutOfService, query } = props;
  const groups = useMemo(() => groupByArea(stores, sortedAreas), [stores, sortedAreas]);
  const sections = useMemo(
    () =>
      groups.flatMap(({ id, title, brands, stores: inArea }) =>
        R.Layout.hiddenBrandInStoreAreaListView
          ? { key: `${id}`, area: title, brand: undefined, rows: inArea }
          : brands.map(({ brand, stores: rows }) => ({
              key: `${id} ${brand.id}`,
              area: title,
              brand: brand.title,
              rows,
            })),
      ),
    [groups],
  );
  const renderRow = useCallback(
    (store: PlatformStore, index: number) => (
      <StoreRow store={store} index={index} onPress={onStorePress} checkOutOfService={checkOutOfService} />
    ),
    [onStorePress, checkOutOfService],
  );
  if (R.Layout.groupByAreaInCustomeStoreList) {
    return <StoreAreaGroups groups={groups} query={query} onStorePress={onStorePress} />;
  }
  return (
    <FetchedList<PlatformStore, Headed>
      query={query}
      sections={sections}
      keyOf={idOf}
      renderHeader={Header}
      renderRow={renderRow}
      empty={<EmptyStores />}
    />
  );
}
