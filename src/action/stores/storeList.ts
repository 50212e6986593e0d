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

/** Nothing when the platform refuses. */
export async function getRetailerMediaAction(
  displayType: string,
  retailerId: string,
): Promise<StateAction<'SAVE_RETAILER_MEDIA'> | undefined> {
  const { status, media } = await ApiService.getRetailerMedia(displayType, retailerId);
  return status === 0 ? SaveRetailerMediaAction.of({ medias: media, retailerId, displayType }) : undefined;
}

/**
 * One request at a time: pictures must not hold up what the member does meanwhile. After one that is not answered the
 * others are not waited for either.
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

/** The backgrounds, and what else the edition shows of its retailers. */
export function fetchStartMediaAction(retailers: readonly RetailerRecord[]) {
  const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  const displayTypes = new Set([NATIVE_APP_BACKGROUND, ...R.Constants.retailerMediaDisplayTypes]);
  return fetchRetailerMediaAction(retailers, [...displayTypes]);
}

/** All stores of the platform, or of its one retailer, with what only the search tells. */
async function searchStoreDetails(retailerIds: string[]): Promise<PlatformStore[] | undefined> {
  const onlyRetailerId = retailerIds.length === 1 ? retailerIds[0] : undefined;
  const reply = await ApiService.searchStores('', R.Constants.enableTakeOutByStore, onlyRetailerId);
  // Take-out screens can do with the plain list.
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

/** How long the stores wait for the brands. Those of the last time stay when there is no answer. */
const BRANDS_PATIENCE = 2000;

const needsAreas = (): boolean =>
  R.Constants.fetchAreasForSortedStores ||
  (R.Layout.useCustomStoreListLayout && hasSegment(R.Enums.STORE_SEGMENT_KEY.AREA));

/**
 * The platform's stores with all that the edition's store screens need. The first action of a list, or the only one,
 * is that of the stores. With an account, the schedules tell when it ordered last.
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
  // Such an edition cannot show an empty list, and the stores of the last one may still be good.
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
