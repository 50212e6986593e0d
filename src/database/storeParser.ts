import type { PlatformRetailer, PlatformStore } from '#/core/api/types/store';

import type { RetailerRecord, StoreRecord, StoreTableRow } from './records/store';

export function parseToRetailerModel(retailer: Partial<PlatformRetailer>): RetailerRecord {
  return {
    type: 'RETAILER',
    id: retailer.id ?? '',
    retailerId: retailer.id ?? '',
    address: '',
    nearestStation: '',
    phone: '',
    reservationUrl: '',
    businessHours: '',
    businessHoliday: '',
    mapX: '',
    mapY: '',
    bannerUrl: '',
    logoUrl: retailer.logoUrl || '',
    fromName: retailer.fromName || '',
    namePublic: retailer.namePublic || '',
    introduction: retailer.introduction || '',
    websiteUrl: retailer.websiteUrl || '',
    hexColor: retailer.hexColor || '#aaaaaa',
    tierInfoUrl: retailer.tierInfoUrl || '',
    categories: retailer.categories ?? [],
    welcomeGiftUrl: retailer.welcomeGiftUrl || '',
  };
}

/** Leaves `tierInfoUrl` and `websiteUrl` empty: those pages belong to the retailer. */
export function parseToStoreModel(store: PlatformStore, retailer?: RetailerRecord): StoreRecord {
  return {
    ...store,
    logoUrl: store.logoUrl ?? '',
    hexColor: store.hexColor ?? '',
    retailerId: retailer?.id ?? '',
    tierInfoUrl: '',
    websiteUrl: '',
    type: 'STORE',
    categories: retailer?.categories ?? [],
  };
}

export type StoredStore = Omit<StoreTableRow, 'takeoutUrl' | 'deliveryUrl' | 'area' | 'brands'>;

/**
 * A plain copy of a row without the fields that may be out of date. Only the store list of the current run has those
 * right.
 */
export function parseStoreRealmToObject(row: Readonly<StoreTableRow>): StoredStore {
  const { takeoutUrl, deliveryUrl, area, brands, categories, ...store } = row;
  return { ...store, categories: categories.map((category) => ({ ...category })) };
}
