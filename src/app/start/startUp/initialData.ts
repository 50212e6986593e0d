/*
 * Loads the data of the first screens in two stages: first the stores, then everything else in
 * requests that nobody waits for. `onReady` marks the moment from which the app can be shown. With
 * stored stores it is called before the fetch and again after a successful one, so it must bear a
 * second call. A failure in the background is only logged.
 */
import { pushNotificationTracking } from '#/action/actionUtils';
import { fetchCMSContent, fetchCMSExternalsFromConfigs } from '#/action/cms/cmsActions';
import { fetchValidationCurrenciesRules } from '#/action/currencyRules';
import { getPlatformTheme } from '#/action/media';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { getTierGroup } from '#/action/session/tierGroups';
import { getAllFavouriteStore } from '#/action/stores/favouriteStores';
import { fetchOnlineShoppingStatus } from '#/action/stores/storeActions';
import { fetchStartMediaAction, fetchStoreListAction } from '#/action/stores/storeList';
import { eventListener } from '#/core/events/appEvents';
import { sleep } from '#/core/utils/waiting';
import type { RetailerRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { FetchStoreListAction, UserSelectTierGroup } from '#/store/actionTypes';
import { firstAccountId } from '#/store/selectors/membership';
import { logFailure, type StoreAccess } from '#/store/thunk';

/** Without a logo, the splash shows its background for at least this time. */
const GLIMPSE = 500;

type Work = () => Promise<unknown>;

/** For data that the first screen does not need. */
function inBackground(name: string, work: Work): void {
  work().catch((error: unknown) => logFailure(name, error));
}

async function fetchTierGroups({ dispatch, getState }: StoreAccess, retailerId: string): Promise<void> {
  // Reset before the fetch. A choice that the member makes during the fetch then stays.
  if (getState().user.selectedTierGroup) dispatch(UserSelectTierGroup.of({ selectedTierGroup: null }));
  dispatch(await getTierGroup(retailerId));
}

async function fetchStores(store: StoreAccess): Promise<RetailerRecord[]> {
  const { dispatch, getState } = store;
  // The creator may give one action or a list of them. `flat` makes one list of both, and its
  // first entry is expected to carry the retailers.
  const actions = [await fetchStoreListAction(false, firstAccountId(getState()))].flat();
  dispatch(actions);
  const [first] = actions;
  // If the first action is of another type or has no retailers, the list is empty, and no tier
  // groups are requested.
  const retailers = (first && FetchStoreListAction.match(first) && first.data.retailers) || [];
  const firstId = retailers[0]?.id;
  if (R.Layout.isHasTierGroup && firstId) {
    inBackground('Tier groups', () => fetchTierGroups(store, firstId));
  }
  return retailers;
}

/**
 * Runs after the stores are in the state. The member is read once, so the checks below use the
 * same snapshot even if a request changes the state meanwhile.
 */
function fetchTheRest({ dispatch, getState }: StoreAccess, retailers: readonly RetailerRecord[]): void {
  const { Constants, Enums } = R;
  const { user } = getState();
  const isMember = user.isLoggedIn;
  const joinsAll = isMember && Constants.enableRegisterAllRetailers;

  inBackground('Pictures', async () => dispatch(await fetchStartMediaAction(retailers)));
  if (Constants.enableCallingOnlineShoppingAPI) {
    inBackground('Online shops', () => dispatch(fetchOnlineShoppingStatus()));
  }
  if (Constants.fetchMediaOfPlatform) inBackground('Theme', () => dispatch(getPlatformTheme()));
  if (Constants.fetchCMSContentInSplash) {
    const sections = ['ADVERTISE', ...Constants.dynamicSectionKeys];
    inBackground('Content', () => dispatch(fetchCMSContent(sections, null)));
  }
  if (Enums.CMS_EXTERNALS.length > 0) {
    inBackground('Links of the content', async () => dispatch(fetchCMSExternalsFromConfigs(Enums.CMS_EXTERNALS)));
  }
  // For example, 3 accounts and 2 retailers lead to a new fetch, 2 and 2 do not. If the stores
  // were not fetched, the list is empty, and a single account is enough.
  if (joinsAll && (user.accounts?.length ?? 0) > retailers.length) {
    inBackground('Accounts', async () => {
      // The order counts: the favourites are fetched after the session info has arrived, and not
      // at all if that request fails.
      await dispatch(getSessionInfo());
      await dispatch(getAllFavouriteStore(true));
    });
  }
  if (isMember) inBackground('Rules', () => dispatch(fetchValidationCurrenciesRules()));
  pushNotificationTracking(user);
}

/**
 * Fetches what the first screens show. If there are stored stores from an earlier run, the app starts with them and
 * updates them later. Only the very first start has to wait for the stores, and only that one can fail.
 */
export async function fetchInitialData(store: StoreAccess, onReady: () => void): Promise<void> {
  const { fetchAllStoresInSplash, splashScreenLoadingType } = R.Constants;
  const hasStores = store.getState().store.retailers.length > 0;
  if (hasStores) {
    if (splashScreenLoadingType === R.Enums.SLASH_SCREEN_LOADING_TYPE.NONE) await sleep(GLIMPSE);
    onReady();
  }
  try {
    const retailers = fetchAllStoresInSplash ? await fetchStores(store) : [];
    onReady();
    fetchTheRest(store, retailers);
  } catch (error) {
    if (!hasStores) throw error;
    logFailure('The stores of the last run stay', error);
  } finally {
    // Sent after success and failure alike, so it tells listeners that the fetch has ended, not
    // that it worked. Background requests may still be running.
    eventListener.emitEvent('FINISH_LOADING_REQUIRED_API', true);
  }
}
