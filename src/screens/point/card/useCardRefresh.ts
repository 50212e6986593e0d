/*
 * Lets members reload the card by pulling it down, and tells the screen whether a reload is
 * running. A pull first checks the connection, then whether an earlier reload is still going on,
 * and only then starts the chain of requests. A failure ends in a message, and in either case the
 * hook is ready for the next pull.
 */
import { useCallback, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchCMSContent } from '#/action/cms/cmsActions';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { forceFetchMediaInNextSessionInfo } from '#/action/session/tierThemes';
import { fetchOnlineShoppingStatus } from '#/action/stores/storeActions';
import { fetchRetailerMediaAction } from '#/action/stores/storeList';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';
import { T } from '#/template/registry';

/** All that the card shows, asked for anew. The first failure ends it. */
async function refreshCard({ dispatch, getState }: AppStore): Promise<void> {
  const { isDynamicTier, enableCallingOnlineShoppingAPI, dynamicSectionKeys } = R.Constants;
  // Affects the next session request, so it must stay above getSessionInfo.
  if (isDynamicTier) forceFetchMediaInNextSessionInfo();
  if (getState().user.isLoggedIn) await dispatch(getSessionInfo());
  const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  // Reads the retailers only now, after the session request may have changed them.
  dispatch(await fetchRetailerMediaAction(getState().store.retailers, [NATIVE_APP_BACKGROUND]));
  if (enableCallingOnlineShoppingAPI) await dispatch(fetchOnlineShoppingStatus());
  if (T.Point.Template.ShowDefaultOnlineShopButton) await dispatch(fetchCMSContent(dynamicSectionKeys, null));
}

/** Pulling the card down. */
export function useCardRefresh(): { refreshing: boolean; refresh: () => void } {
  const store = useStore() as AppStore;
  const [refreshing, setRefreshing] = useState(false);
  // A ref changes at once, while the refreshing value seen by the memoized callback would stay the
  // one from its first render. Two quick pulls therefore start one reload.
  const isRunning = useRef(false);
  const refresh = useCallback(() => {
    if (!store.getState().connection.isConnected) {
      Toast.show({ message: R.I18n.t('error_no_internet_connection') });
      return;
    }
    if (isRunning.current) return;
    isRunning.current = true;
    setRefreshing(true);
    refreshCard(store)
      .catch((error: unknown) => Toast.show({ message: ErrorMessageFactory.get(error) }))
      .finally(() => {
        // Runs after success and failure alike. Without it, one failed reload would block all
        // later ones.
        isRunning.current = false;
        setRefreshing(false);
      });
  }, [store]);
  return { refreshing, refresh };
}
