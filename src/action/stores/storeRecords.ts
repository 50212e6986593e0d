/*
 * Turns the platform's answers about retailers, stores and areas into the records that the app
 * keeps. For the store list it walks through the nested retailers and joins each store by its id
 * with the details of the search and with its takeout entry. It sends no requests and keeps no
 * state, so callers fetch first and pass the answers in.
 */
import type { Area, PlatformRetailer, PlatformStore } from '#/core/api/types/store';
import type { AreaRecord, RetailerRecord, StoreRecord, TakeoutSchedule } from '#/database/records/store';
import { parseToRetailerModel, parseToStoreModel } from '#/database/storeParser';

/** Store data from three requests, which become one list. */
interface StoreSources {
  retailers: readonly PlatformRetailer[];
  /** The search results with their extra details; absent if there was no search. */
  found?: readonly PlatformStore[];
  schedules: readonly TakeoutSchedule[];
}

export function toStoreRecords({ retailers, found, schedules }: StoreSources) {
  // Stays undefined without a search, so that the detail fields are then left out of the records.
  // After a search, a store that it did not return gets these fields as undefined.
  const details = found && new Map(found.map((store) => [store.id, store]));
  const takeout = schedules.find(({ type }) => type === 'TAKE_OUT')?.data ?? [];
  // Asked with `has` below, because false is a real value: an entry with receiving false gives the
  // store false, and a store without an entry gets no such field.
  const receiving = new Map(takeout.map((entry) => [entry.storeId, entry.receiving]));
  const records: { retailers: RetailerRecord[]; stores: StoreRecord[] } = { retailers: [], stores: [] };
  for (const retailer of retailers) {
    const record = parseToRetailerModel(retailer);
    records.retailers.push({ ...record, retailerId: '' });
    for (const store of retailer.stores ?? []) {
      const { area, brands, systemSettings, banner1Url, banner2Url, headline } = details?.get(store.id) ?? {};
      records.stores.push({
        ...parseToStoreModel(store, record),
        websiteUrl: store.websiteUrl,
        ...(details && { area, brands, systemSettings, banner1Url, banner2Url, headline }),
        ...(receiving.has(store.id) && { receiving: receiving.get(store.id) }),
      });
    }
  }
  return records;
}

/** A retailer found by its name. It has no row in the database, so its id is empty. */
export function toFoundRetailer(retailer: PlatformRetailer): RetailerRecord {
  return {
    ...parseToRetailerModel(retailer),
    id: '',
    logoUrl: retailer.logoUrl || 'empty',
    hexColor: retailer.hexColor || 'empty',
    tierInfoUrl: retailer.tierInfoUrl || 'empty',
    welcomeGiftUrl: retailer.welcomeGiftUrl || 'empty',
  };
}

export const toAreaRecord = ({ id, name, children, description }: Area): AreaRecord => ({
  id,
  name,
  data: children ?? [],
  description: description ?? '',
});
