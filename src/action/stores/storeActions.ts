import { ApiService } from '#/core/api/ApiService';
import type { ApiResponse } from '#/core/api/types/response';
import type { AccountEntry } from '#/core/api/types/session';
import type { PlatformStore, StoreEvent } from '#/core/api/types/store';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { accepted, Failure } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import type { Coordinates } from '#/platform/position.types';
import {
  type PlainAction,
  type StateAction,
  UserRefreshOnlineShoppingStatusAction,
  UserSaveRewardListAction,
} from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { parseStoresToData } from '#/store/selectors/parseStoresToData';
import { appAction, logFailure, memberAction } from '#/store/thunk';

import { toFoundRetailer } from './storeRecords';

/** In groups of one store, or of two at the same place on the map. */
export async function getStoresByArea(areaId: string) {
  return parseStoresToData(accepted(await ApiService.getStoreByArea(areaId)).data);
}

/** Null if the platform refuses. */
export async function searchStore(keyword: string): Promise<PlatformStore[] | null> {
  const { status, data } = await ApiService.searchStores(keyword);
  return status === 0 ? (data ?? []) : null;
}

export const searchRetailer = appAction('searchRetailer', async (_store, keyword: string) => {
  const { data } = accepted(await ApiService.searchRetailer(keyword));
  return { type: 'SEARCH_RETAILER', retailers: (data ?? []).map(toFoundRetailer) } satisfies PlainAction;
});

export const findNearestStores = appAction(
  'findNearestStores',
  async ({ getState }, position?: Partial<Coordinates>, onlyNearStores?: boolean) => {
    const { sessionId } = getState().user;
    if (!sessionId) throw new Failure('unexpected', 'User not logged in');
    const { latitude = 0, longitude = 0 } = position ?? {};
    const { stores, data } = accepted(
      await ApiService.findNearestStores(sessionId, { mapX: latitude, mapY: longitude }, onlyNearStores),
    );
    return { type: 'FIND_NEAREST_STORE', stores: stores ?? data ?? [] } satisfies PlainAction;
  },
);

/** Fetches which retailers have their online shop open. If one request fails, the stored answers stay. */
export const fetchOnlineShoppingStatus = memberAction(
  'fetchOnlineShoppingStatus',
  async ({ getState }, accounts: readonly AccountEntry[] = getState().user.accounts ?? []) => {
    try {
      const answers = await Promise.all(
        accounts.map(async ({ retailer }) => {
          const { status, value = 'false' } = await ApiService.getOnlineShoppingStatus(retailer.id);
          return status === 0 ? [[retailer.id, Boolean(JSON.parse(value))] as const] : [];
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

/** Fetches the gifts that members can get for points of this currency. */
export async function getRewardListAction(currencyId: string): Promise<StateAction<'SAVE_REWARD_LIST'>> {
  const { redeeming } = accepted(await ApiService.getRewardList(currencyId));
  return UserSaveRewardListAction.of({ rewards: redeeming?.gifts ?? [] });
}

/**
 * Tells the platform what the member did with a store. Never throws: the reply may be a refusal, and without a reply
 * the event was not sent. The member hears of that only with `showToast`.
 */
export const sendEventTrackingAction =
  (event: StoreEvent, showToast = false): Thunk<Promise<ApiResponse | undefined>> =>
  async (_dispatch, getState) => {
    const { user, connection } = getState();
    if (!user.currentAccountId) return undefined;
    try {
      if (!connection.isConnected) throw new Failure('unreachable', 'error_no_internet_connection');
      return await ApiService.sendEventTrack(user.currentAccountId, event);
    } catch (error) {
      logFailure('sendEventTracking', error);
      if (showToast) Toast.show({ message: ErrorMessageFactory.get(error) });
      return undefined;
    }
  };
