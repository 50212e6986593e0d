import type { Brand, Genre } from '#/core/api/types/store';
import type { TierGroup } from '#/core/api/types/tier';
import { shallowEqual } from '#/core/utils/comparison';
import type { AreaRecord, BrandRecord, RetailerRecord, StoreRecord } from '#/database/records/store';

import { createSlice } from './slice';

/** The platform's store data, in the platform's order. */
export interface StoreState {
  stores: StoreRecord[];
  retailers: RetailerRecord[];
  brands: BrandRecord[];
  genres: Genre[];
  areas: AreaRecord[];
  /** The tier groups that a new member can choose from. */
  tierGroups: TierGroup[];
  /** Id of the retailer that the member has selected; empty for none. */
  retailerSelected: string;
}

const defaults: StoreState = {
  stores: [],
  retailers: [],
  brands: [],
  genres: [],
  areas: [],
  tierGroups: [],
  retailerSelected: '',
};

/** Each brand with the stores that carry it. */
export function withStores(brands: readonly Brand[], stores: readonly StoreRecord[] | undefined): BrandRecord[] {
  const byBrand = new Map<string, StoreRecord[]>(brands.map(({ id }) => [id, []]));
  for (const store of stores ?? []) {
    for (const id of new Set(store.brands?.map((brand) => brand.id))) byBrand.get(id)?.push(store);
  }
  return brands.map((brand) => ({ ...brand, stores: stores && byBrand.get(brand.id) }));
}

export const store = createSlice(() => defaults, {
  CHANGED_RETAILER: (state, { retailerSelected }) => ({ ...state, retailerSelected }),
  FETCH_STORE_LIST: (state, { stores, retailers, brands, genres, areas }) => {
    const fetched = {
      ...state,
      stores: stores ?? [],
      retailers: retailers ?? [],
      brands: brands ? withStores(brands, stores) : state.brands,
      genres: genres ?? state.genres,
      areas: areas ?? state.areas,
    };
    // Most fetches bring nothing new. Another object would draw the point card and all coupons again.
    return shallowEqual(fetched, state) ? state : fetched;
  },
  FETCH_TIER_GROUP: (state, { tierGroups = [] }) => ({ ...state, tierGroups }),
  LOGGED_OUT: (state) => ({ ...state, retailerSelected: '' }),
  CHANGE_APP: () => defaults,
});
