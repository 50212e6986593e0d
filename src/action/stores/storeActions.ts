import { anyStatus, api } from '#/core/api/api';
import type { ApiResponse } from '#/core/api/types/response';
import type { AccountEntry } from '#/core/api/types/session';
import type { PlatformStore, StoreEvent } from '#/core/api/types/store';
import { requireConnection } from '#/core/connectionCheck';
import { Failure, unlessRefused } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import type { Coordinates } from '#/platform/position.types';
import {
  type PlainAction,
  type StateAction,
  UserRefreshOnlineShoppingStatusAction,
  UserSaveRewardListAction,
} from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { currentAccountId } from '#/store/selectors/membership';
import { parseStoresToData } from '#/store/selectors/parseStoresToData';
import { appAction, logFailure, memberAction } from '#/store/thunk';

import { toFoundRetailer } from './storeRecords';

/** In groups of one store, or of two at the same place on the map. */
export async function getStoresByArea(areaId: string) {
  return parseStoresToData(await api.getStoreByArea(areaId));
}

/** Null if the platform refuses. */
export async function searchStore(keyword: string): Promise<PlatformStore[] | null> {
  return (await unlessRefused(api.searchStores(keyword))) ?? null;
}

export const searchRetailer = appAction('searchRetailer', async (_store, keyword: string) => {
  const retailers = await api.searchRetailer(keyword);
  return { type: 'SEARCH_RETAILER', retailers: retailers.map(toFoundRetailer) } satisfies PlainAction;
});

export const findNearestStores = appAction(
  'findNearestStores',
  async ({ getState }, position?: Partial<Coordinates>, onlyNearStores?: boolean) => {
    const { sessionId } = getState().user;
    if (!sessionId) throw new Failure('unexpected', 'User not logged in');
    const { latitude = 0, longitude = 0 } = position ?? {};
    const centre = { mapX: latitude, mapY: longitude };
    const { stores, data } = await api.findNearestStores(sessionId, centre, onlyNearStores);
    return { type: 'FIND_NEAREST_STORE', stores: stores ?? data ?? [] } satisfies PlainAction;
  },
);

/**
 * Fetches which retailers have their online shop open. A retailer whose setting the platform refuses is left out. If a
 * request fails otherwise, the stored answers stay.
 */
export const fetchOnlineShoppingStatus = memberAction(
  'fetchOnlineShoppingStatus',
  async ({ getState }, accounts: readonly AccountEntry[] = getState().user.accounts ?? []) => {
    try {
      const answers = await Promise.all(
        accounts.map(async ({ retailer }) => {
          const setting = await unlessRefused(api.getOnlineShoppingStatus(retailer.id));
          return setting ? [[retailer.id, Boolean(JSON.parse(setting.value ?? 'false'))] as const] : [];
        }),
      );
      return UserRefreshOnlineShoppingStatusAction.of({
        retailerOnlineShoppingStatus: Object.fromEntries(answers.flat()),
      });
    } catch (error) {
      return logFailure('fetchOnlineShoppingStatus', error);
    }
  },
);

/** URL of the retailer's web page for check-in and redemption; null if it has none. */
export async function getQuarvelDomain(retailerId: string): Promise<string | null> {
  return (await unlessRefused(api.getQuarvelDomain(retailerId)))?.value ?? null;
}

/** Fetches the gifts that members can get for points of this currency. */
export async function getRewardListAction(currencyId: string): Promise<StateAction<'SAVE_REWARD_LIST'>> {
  const { redeeming } = await api.getRewardList(currencyId);
  return UserSaveRewardListAction.of({ rewards: redeeming?.gifts ?? [] });
}

/**
 * Tells the platform what the member did with a store. Never throws: the reply may be a refusal, and without a reply
 * the event was not sent. The member hears of that only with `showToast`.
 */
export const sendEventTrackingAction =
  (event: StoreEvent, showToast = false): Thunk<Promise<ApiResponse | undefined>> =>
  async (_dispatch, getState) => {
    const accountId = currentAccountId(getState());
    if (!accountId) return undefined;
    try {
      requireConnection({ getState });
      return await anyStatus.sendEventTrack(accountId, event);
    } catch (error) {
      logFailure('sendEventTracking', error);
      if (showToast) Toast.tellFailure(error);
      return undefined;
    }
  };
