import { api } from '#/core/api/api';
import type { PickUpSchedule } from '#/core/api/types/shopping';
import type { PlatformStore } from '#/core/api/types/store';
import { eventListener } from '#/core/events/appEvents';
import { refusal, unlessRefused } from '#/core/failure';
import { sleep } from '#/core/utils/waiting';
import type { AreaRecord, RetailerRecord, TakeoutSchedule } from '#/database/records/store';
import type { StoreSegmentKey } from '#/resource/enums';
import { R } from '#/resource/registry';
import {
  FetchPartialShoppingStoreAction,
  FetchStoreListAction,
  SaveRetailerMediaAction,
  type StateAction,
} from '#/store/actionTypes';
import { noteMember } from '#/store/signedInMember';
import { optional } from '#/store/thunk';

import { toAreaRecord, toStoreRecords } from './storeRecords';

type StoreListResult = StateAction<'FETCH_STORE_LIST' | 'FETCH_PARTIAL_SHOPPING_STORE' | 'SAVE_RETAILER_MEDIA'>;

const hasSegment = (wanted: StoreSegmentKey): boolean =>
  R.Enums.CUSTOMER_STORE_LIST_SEGMENT.some((segment) =>
    typeof segment === 'string' ? segment === wanted : segment.key === wanted,
  );

export async function getAllAreas(): Promise<AreaRecord[]> {
  return (await api.getAllAreas()).map(toAreaRecord);
}

/** Undefined if the platform refuses. */
export async function getRetailerMediaAction(
  displayType: string,
  retailerId: string,
): Promise<StateAction<'SAVE_RETAILER_MEDIA'> | undefined> {
  const medias = await unlessRefused(api.getRetailerMedia(displayType, retailerId));
  return medias && SaveRetailerMediaAction.of({ medias, retailerId, displayType });
}

/**
 * Sends one request at a time, so that pictures do not delay what the member is doing. Stops after the first request
 * without an answer.
 */
export async function fetchRetailerMediaAction(
  retailers: readonly Pick<RetailerRecord, 'id'>[],
  displayTypes: readonly string[],
): Promise<StateAction<'SAVE_RETAILER_MEDIA'>[]> {
  const actions: StateAction<'SAVE_RETAILER_MEDIA'>[] = [];
  for (const { id } of retailers) {
    for (const displayType of displayTypes) {
      const answer = getRetailerMediaAction(displayType, id).then((action) => ({ action }));
      const answered = await optional('Pictures of a retailer', answer);
      if (!answered) return actions;
      if (answered.action) actions.push(answered.action);
    }
  }
  return actions;
}

/** Fetches the backgrounds, and the other retailer pictures that the edition shows. */
export function fetchStartMediaAction(retailers: readonly RetailerRecord[]) {
  const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  const displayTypes = new Set([NATIVE_APP_BACKGROUND, ...R.Constants.retailerMediaDisplayTypes]);
  return fetchRetailerMediaAction(retailers, [...displayTypes]);
}

/** Fetches store details that only the search has: for all stores, or for those of the only retailer. */
async function searchStoreDetails(retailerIds: string[]): Promise<PlatformStore[] | undefined> {
  const onlyRetailerId = retailerIds.length === 1 ? retailerIds[0] : undefined;
  const search = api.searchStores('', R.Constants.enableTakeOutByStore, onlyRetailerId);
  // Takeout screens can use the plain list.
  return R.Constants.useMultipleTakeout ? unlessRefused(search) : search;
}

async function getTakeoutScheduleConfig(retailerId: string, accountId?: string): Promise<TakeoutSchedule[]> {
  const types = R.Enums.SHOPPING_TYPES.length > 0 ? R.Enums.SHOPPING_TYPES : ['TAKE_OUT'];
  return Promise.all(
    types.map(async (type) => {
      const request = api.getPickUpScheduleConfig({
        retailerId,
        shoppingTypeIntegrationKey: type,
        fulfillmentType: 'TAKE_OUT',
        ...(accountId && { retrieveLastOrderDatePerStoreOfAccountId: accountId }),
      });
      const schedules = (await unlessRefused(request)) ?? [];
      const seen = new Set<string>();
      const isFirstOfStore = ({ storeId }: PickUpSchedule) => !seen.has(storeId) && seen.add(storeId);
      return { type, data: schedules.filter(isFirstOfStore) };
    }),
  );
}

async function fetchShopping(retailerId: string | undefined, accountId: string | undefined) {
  if (!R.Constants.useMultipleTakeout || !retailerId) return { schedules: [], settings: [] };
  const schedules = await getTakeoutScheduleConfig(retailerId, accountId);
  // Without new settings, the stored ones stay.
  const settings = (await unlessRefused(api.getShoppingStoresSettings(retailerId))) ?? [];
  return { schedules, settings };
}

/** The brands of all retailers that the platform does not refuse. Undefined if it refuses them all. */
async function fetchBrands(retailerIds: string[]) {
  const { getBrands } = api;
  if (!getBrands || retailerIds.length === 0) return [];
  const brands = await Promise.all(retailerIds.map((id) => unlessRefused(getBrands(id))));
  const answered = brands.filter((ofRetailer) => ofRetailer !== undefined);
  return answered.length > 0 ? answered.flat() : undefined;
}

/** How long the store list waits for the brands. Without an answer, the stored brands stay. */
const BRANDS_PATIENCE = 2000;

const needsAreas = (): boolean =>
  R.Constants.fetchAreasForSortedStores ||
  (R.Layout.useCustomStoreListLayout && hasSegment(R.Enums.STORE_SEGMENT_KEY.AREA));

/**
 * Fetches the platform's stores with everything that the edition's store screens need. The action with the stores comes
 * first in the list, or alone. With an account, the schedules say when it ordered last.
 */
export async function fetchStoreListAction(
  withMedia = false,
  accountId?: string,
): Promise<StateAction<'FETCH_STORE_LIST'> | StoreListResult[]> {
  const isStillSignedIn = noteMember();
  const list = await api.getStoreList();
  const retailers = list.retailers ?? [];
  const retailerIds = retailers.map(({ id }) => id);
  const [firstId] = retailerIds;
  const { searchStoreInStoreView, useMultipleTakeout } = R.Constants;
  // Such an edition cannot show an empty list. Throw, so that the stored stores stay.
  if (searchStoreInStoreView && !useMultipleTakeout && !firstId) throw refusal(list);
  const comingBrands = optional('Brands', fetchBrands(retailerIds));
  const found = searchStoreInStoreView && firstId ? await searchStoreDetails(retailerIds) : undefined;
  const hasGenres = firstId && hasSegment(R.Enums.STORE_SEGMENT_KEY.GENRE);
  // If the platform refuses, the stored genres stay.
  const genres = hasGenres && api.getGenres ? await unlessRefused(api.getGenres(firstId)) : [];
  const { schedules, settings } = await fetchShopping(firstId, accountId);
  const records = toStoreRecords({ retailers, found, schedules });
  const areas = needsAreas() ? await getAllAreas() : [];
  const brands = (await Promise.race([comingBrands, sleep(BRANDS_PATIENCE)])) ?? undefined;

  const stores = FetchStoreListAction.of({ ...records, brands, genres, areas });
  const others: StoreListResult[] = [];
  if (settings.length > 0 && (!accountId || isStillSignedIn())) {
    others.push(FetchPartialShoppingStoreAction.of({ shoppingStoreSettings: settings, takeoutSchedules: schedules }));
  }
  if (withMedia) others.push(...(await fetchStartMediaAction(records.retailers)));
  eventListener.emitEvent('FINISH_LOADING_REQUIRED_API', true);
  return others.length > 0 ? [stores, ...others] : stores;
}
