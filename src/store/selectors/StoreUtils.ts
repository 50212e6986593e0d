import type { Brand, PlatformStore, StoreSystemSetting } from '#/core/api/types/store';
import { R } from '#/resource/registry';

export interface StoreGroup<Store, Key> {
  stores: Store[];
  /** The area or brand, as the first store of the group carries it. */
  keyRaw: Key;
}
type Groups<Store, Key> = Map<string, StoreGroup<Store, Key>>;

/** The group of stores without a brand. */
const NO_BRAND: Brand = {
  id: '00000000-0000-0000-0000-000000000000',
  title: 'NO BRAND',
  description: '(LOCAL) no brand',
};

function addTo<Store, Key extends { id: string }>(groups: Groups<Store, Key>, keyRaw: Key, store: Store): void {
  const group = groups.get(keyRaw.id);
  if (!group) groups.set(keyRaw.id, { stores: [store], keyRaw });
  // A store may name one brand twice.
  else if (group.stores.at(-1) !== store) group.stores.push(store);
}

/** The groups stand in the order of their first stores. Stores without an area are left out. */
export function groupStoresByArea<Store extends PlatformStore>(stores: readonly Store[] | undefined) {
  const groups: Groups<Store, NonNullable<Store['area']>> = new Map();
  for (const store of new Set(stores)) if (store.area) addTo(groups, store.area, store);
  return groups;
}

/** A store stands under each of its brands. Stores without a brand are left out unless `withNoBrand` is set. */
export function groupStoresByBrand<Store extends PlatformStore>(
  stores: readonly Store[] | undefined,
  withNoBrand = false,
) {
  const groups: Groups<Store, Brand> = new Map();
  for (const store of new Set(stores)) {
    const brands = store.brands?.length ? store.brands : withNoBrand ? [NO_BRAND] : [];
    for (const brand of brands) addTo(groups, brand, store);
  }
  return groups;
}

/** Returns a copy of the store with this setting added or replaced. */
export function putSystemSetting<Store extends PlatformStore>(store: Store, setting: StoreSystemSetting): Store {
  const held = store.systemSettings ?? [];
  const same = held.find(({ key }) => key === setting.key);
  return {
    ...store,
    systemSettings: same ? held.map((each) => (each === same ? setting : each)) : [...held, setting],
  };
}

/** Prepares stores for the takeout screens. In some editions, a store offers takeout only while it takes orders. */
export function mapStores<Store extends PlatformStore>(stores: Store[]): Store[] {
  if (!R.Constants.checkEnableTakeOutUsingStoreReceiving) return stores;
  return stores.map((store) =>
    putSystemSetting(store, {
      key: 'SHOPPING_STORE_ENABLE_TAKEOUT',
      value: String(store.receiving ?? false),
    }),
  );
}

const isOn = ({ systemSettings }: PlatformStore, name: string): boolean =>
  systemSettings?.some(({ key, value }) => key === name && value === 'true') ?? false;

export const shoppingStoreEnableDelivery = (store: PlatformStore) => isOn(store, 'SHOPPING_STORE_ENABLE_DELIVERY');
export const shoppingStoreEnableTakeout = (store: PlatformStore) => isOn(store, 'SHOPPING_STORE_ENABLE_TAKEOUT');

/** The store sells through the app, but takes no orders now. */
export const isOutOfService = (store: PlatformStore): boolean => shoppingStoreEnableTakeout(store) && !store.receiving;
