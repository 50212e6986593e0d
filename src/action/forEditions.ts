import { api } from '#/core/api/api';
import type { FoundAccount } from '#/core/api/types/account';
import type { RegistrationField } from '#/core/api/types/registration';
import type { AccountEntry } from '#/core/api/types/session';
import type { SubscriptionContract } from '#/core/api/types/shopping';
import { isRefusal, nameOfError, unlessRefused } from '#/core/failure';
import {
  FetchStoreSubscriptionSettingAction,
  type StateAction,
  UserRefreshCustomerDataAction,
  UserSkipRegistrationAction,
} from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import type { TierMediaEntry, TierPropertiesEntry } from '#/store/memberRecords';
import { selectedRetailerId } from '#/store/selectors/membership';
import { optional, required } from '#/store/thunk';

import { fetchBoards, fetchSchedules, type RankingBoard, type RankingSchedule } from './ranking';
import { fetchMember } from './session/sessionInfo';
import { fetchSavedAddresses } from './shopping/shippingActions';
import { fetchAcceptingStores, sendCardUse } from './subscriptions/subscriptionActions';

// What only editions call, through `Action`. The app has its own forms of most of these: they take named arguments, and
// fail if the platform does not answer.

/** Fetches the member's current data. The saved values tell what has changed. */
export const getSessionInfoAction = (
  sessionId: string,
  accounts?: readonly AccountEntry[],
  tierMediaInfo?: TierMediaEntry[],
  tierProperties?: TierPropertiesEntry[],
  retailers?: readonly { id: string }[],
  personId?: string,
) => fetchMember({ sessionId, accounts, tierMediaInfo, tierProperties, retailers, personId });

export const skipRegister = () => UserSkipRegistrationAction.of({ skipRegistration: true });

export const refreshCustomerInfo =
  (customerData: RegistrationField[]): Thunk<void> =>
  (dispatch) =>
    void dispatch(UserRefreshCustomerDataAction.of({ customerData }));

/** The member's answers to the platform's own form. Null if the platform refuses. */
export async function getPersionInfoInPlatform(personId: string): Promise<RegistrationField[] | null> {
  const reply = await unlessRefused(api.getPersionInfoInPlatform(personId));
  return reply?.person?.registrationData ?? null;
}

/** The staff of a store, by the key of their group. Null if the platform refuses. */
export async function searchAccount(
  retailerId: string,
  storeId: string,
  integrationKey: string,
): Promise<FoundAccount[] | null> {
  return (await unlessRefused(api.searchAccountStaff(retailerId, storeId, integrationKey))) ?? null;
}

/** One account, by its member number or its id. */
export async function searchAccountSimple(
  retailerId: string,
  logicalId?: string,
  accountId?: string,
): Promise<FoundAccount[] | null> {
  return (await unlessRefused(api.searchAccountSimple(retailerId, logicalId, accountId))) ?? null;
}

async function listOrNull<Entry>(name: string, fetching: Promise<Entry[]>): Promise<Entry[] | null> {
  const list = await optional(name, fetching);
  return list?.length ? list : null;
}

/** Null if there is no ranking or the platform does not answer. */
export const getTopRanking = (...wanted: Parameters<typeof fetchBoards>): Promise<RankingBoard[] | null> =>
  listOrNull('getTopRanking', fetchBoards(...wanted));

/** Null if nothing is scheduled or the platform does not answer. */
export const getScheduleRanking = (...wanted: Parameters<typeof fetchSchedules>): Promise<RankingSchedule[] | null> =>
  listOrNull('getScheduleRanking', fetchSchedules(...wanted));

/** Books one use of a member card. */
export const useSubscription = (contract: SubscriptionContract, qrKey?: string, storeId?: string, productId?: string) =>
  sendCardUse(contract, { qrKey, storeId, productId });

/**
 * Fetches the stores where member cards can be used. After a failure there are none, and the result is the error's
 * name.
 */
export const fetchStoreSubscriptionSetting =
  (): Thunk<Promise<StateAction<'FETCH_STORE_SUBSCRIPTION_SETTING'> | string>> => async (dispatch, getState) => {
    required(selectedRetailerId(getState()), 'RETAILER_NOT_FOUND');
    try {
      return await dispatch(fetchAcceptingStores());
    } catch (error) {
      dispatch(FetchStoreSubscriptionSettingAction.of({ listStoreEnable: [] }));
      return nameOfError(error);
    }
  };

/** Fetches the addresses that the member saved on the platform. If it refuses, the stored ones stay. */
export const fetchMineShippingAddresses = (): Thunk<Promise<void>> => async (dispatch) => {
  try {
    await dispatch(fetchSavedAddresses());
  } catch (error) {
    if (!isRefusal(error)) throw error;
  }
};
