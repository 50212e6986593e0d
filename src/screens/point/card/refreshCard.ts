/*
 * Reloads the data behind the point card in a fixed order: session, retailer media, shop status,
 * CMS content. Each request is awaited before the next one starts, and the edition's constants and
 * template decide which optional ones run.
 */
import { fetchCMSContent } from '#/action/cms/cmsActions';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { forceFetchMediaInNextSessionInfo } from '#/action/session/tierThemes';
import { fetchOnlineShoppingStatus } from '#/action/stores/storeActions';
import { fetchRetailerMediaAction } from '#/action/stores/storeList';
import { R } from '#/resource/registry';
import type { StoreAccess } from '#/store/thunk';
import { T } from '#/template/registry';

/** Fetches everything that the card shows. Stops at the first failure. */
export async function refreshCard({ dispatch, getState }: StoreAccess): Promise<void> {
  const { isDynamicTier, enableCallingOnlineShoppingAPI, dynamicSectionKeys } = R.Constants;
  // Has to come before getSessionInfo, since it only marks the next session request.
  if (isDynamicTier) forceFetchMediaInNextSessionInfo();
  if (getState().user.isLoggedIn) await dispatch(getSessionInfo());
  const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  // Reads the retailers from the state after the session request, so changes made by that request
  // count here.
  dispatch(await fetchRetailerMediaAction(getState().store.retailers, [NATIVE_APP_BACKGROUND]));
  if (enableCallingOnlineShoppingAPI) await dispatch(fetchOnlineShoppingStatus());
  if (T.Point.Template.ShowDefaultOnlineShopButton) await dispatch(fetchCMSContent(dynamicSectionKeys, null));
}
