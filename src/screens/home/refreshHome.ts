/*
 * Refreshes the home through the store: contents first, then the session of a signed-in member,
 * and last the retailer pictures, if the configuration names a type of them.
 */
import { fetchCMSContent } from '#/action/cms/cmsActions';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { forceFetchMediaInNextSessionInfo } from '#/action/session/tierThemes';
import { fetchRetailerMediaAction } from '#/action/stores/storeList';
import { R } from '#/resource/registry';
import type { StoreAccess } from '#/store/thunk';

import { homeSections } from './homeContents';

function pictureTypes(): readonly string[] {
  const { enableRetailerBackground, retailerMediaDisplayTypes } = R.Constants;
  if (enableRetailerBackground) return retailerMediaDisplayTypes;
  const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  return R.Layout.placesToUseRemoteBackground.includes('home') ? [NATIVE_APP_BACKGROUND] : [];
}

/** Fetches everything that the home shows, step by step. If a step fails, the steps after it are skipped. */
export async function refreshHome({ dispatch, getState }: StoreAccess): Promise<void> {
  await dispatch(fetchCMSContent(homeSections(), null));
  // Has to come before `getSessionInfo`, because it applies to the next session info.
  if (R.Constants.isDynamicTier) forceFetchMediaInNextSessionInfo();
  if (getState().user.isLoggedIn) await dispatch(getSessionInfo());
  const types = pictureTypes();
  // The retailers are read only now, so changes made during the steps above count. Without picture
  // types no request is made.
  if (types.length > 0) dispatch(await fetchRetailerMediaAction(getState().store.retailers, types));
}
