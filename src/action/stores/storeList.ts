import { ApiService } from '#/core/api/ApiService';
import type { PickUpSchedule } from '#/core/api/types/shopping';
import type { PlatformStore } from '#/core/api/types/store';
import { eventListener } from '#/core/events/appEvents';
import { accepted, refusal } from '#/core/failure';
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

import { optional } from '../optional';
import { toAreaRecord, toStoreRecords } from './storeRecords';

type StoreListResult = StateAction<'FETCH_STORE_LIST' | 'FETCH_PARTIAL_SHOPPING_STORE' | 'SAVE_RETAILER_MEDIA'>;

const hasSegment = (wanted: StoreSegmentKey): boolean =>
  R.Enums.CUSTOMER_STORE_LIST_SEGMENT.some((segment) =>
    typeof segment === 'string' ? segment === wanted : segment.key === wanted,
  );

export async function getAllAreas(): Promise<AreaRecord[]> {
  const { data } = accepted(await ApiService.getAllAreas());
  return (data ?? []).map(toAreaRecord);
}

/** Undefined if the platform refuses. */
export async function getRetailerMediaAction(
  displayType: string,
  retailerId: string,
): Promise<StateAction<'SAVE_RETAILER_MEDIA'> | undefined> {
  const { status, media } = await ApiService.getRetailerMedia(displayType, retailerId);
  return status === 0 ? SaveRetailerMediaAction.of({ medias: media, retailerId, displayType }) : undefined;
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
  const reply = await ApiService.searchStores('', R.Constants.enableTakeOutByStore, onlyRetailerId);
  // Takeout screens can use the plain list.
  if (reply.status !== 0 && R.Constants.useMultipleTakeout) return undefined;
  return accepted(reply).data ?? [];
}

async function getTakeoutScheduleConfig(retailerId: string, accountId?: string): Promise<TakeoutSchedule[]> {
  const types = R.Enums.SHOPPING_TYPES.length > 0 ? R.Enums.SHOPPING_TYPES : ['TAKE_OUT'];
  return Promise.all(
    types.map(async (type) => {
      const { status, data } = await ApiService.getPickUpScheduleConfig({
        retailerId,
        shoppingTypeIntegrationKey: type,
        fulfillmentType: 'TAKE_OUT',
        ...(accountId && { retrieveLastOrderDatePerStoreOfAccountId: accountId }),
      });
      const seen = new Set<string>();
      const isFirstOfStore = ({ storeId }: PickUpSchedule) => !seen.has(storeId) && seen.add(storeId);
      return { type, data: (status === 0 && data?.filter(isFirstOfStore)) || [] };
    }),
  );
}

async function fetchShopping(retailerId: string | undefined, accountId: string | undefined) {
  if (!R.Constants.useMultipleTakeout || !retailerId) return { schedules: [], settings: [] };
  const schedules = await getTakeoutScheduleConfig(retailerId, accountId);
  const { storesSettings } = await ApiService.getShoppingStoresSettings(retailerId);
  return { schedules, settings: storesSettings ?? [] };
}

async function fetchBrands(retailerIds: string[]) {
  const replies = await Promise.all(retailerIds.map((id) => ApiService.getBrands?.(id)));
  return replies.flatMap((reply) => (reply?.status === 0 ? (reply.data ?? []) : []));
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
  const list = accepted(await ApiService.getStoreList());
  const retailers = list.retailers ?? [];
  const retailerIds = retailers.map(({ id }) => id);
  const [firstId] = retailerIds;
  const { searchStoreInStoreView, useMultipleTakeout } = R.Constants;
  // Such an edition cannot show an empty list. Throw, so that the stored stores stay.
  if (searchStoreInStoreView && !useMultipleTakeout && !firstId) throw refusal(list);
  const comingBrands = optional('Brands', fetchBrands(retailerIds));
  const found = searchStoreInStoreView && firstId ? await searchStoreDetails(retailerIds) : undefined;
  const genres =
    firstId && hasSegment(R.Enums.STORE_SEGMENT_KEY.GENRE) ? await ApiService.getGenres?.(firstId) : undefined;
  const { schedules, settings } = await fetchShopping(firstId, accountId);
  const records = toStoreRecords({ retailers, found, schedules });
  const areas = needsAreas() ? await getAllAreas() : [];
  const brands = (await Promise.race([comingBrands, sleep(BRANDS_PATIENCE)])) ?? undefined;

  const stores = FetchStoreListAction.of({ ...records, brands, genres: genres?.data ?? [], areas });
  const others: StoreListResult[] = [];
  if (settings.length > 0 && (!accountId || isStillSignedIn())) {
    others.push(FetchPartialShoppingStoreAction.of({ shoppingStoreSettings: settings, takeoutSchedules: schedules }));
  }
  if (withMedia) others.push(...(await fetchStartMediaAction(records.retailers)));
  eventListener.emitEvent('FINISH_LOADING_REQUIRED_API', true);
  return others.length > 0 ? [stores, ...others] : stores;
}
