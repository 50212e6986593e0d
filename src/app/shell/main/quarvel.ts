/*
 * Looks up a web address for a retailer and shows it in a WebPage that gets a command, cookies and
 * two callbacks. The address is fetched before any page opens, so a missing retailer, a failed
 * lookup or an empty address leaves the member on the current page.
 */
import { getQuarvelDomain } from '#/action/stores/storeActions';
import { checkConnection } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { tapServicePage } from '#/core/navigation/commonPages';
import { hasTab } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';
import { firstAccount, firstRetailerId } from '#/store/selectors/membership';

import { type MainAccess, openPage } from './mainAccess';

/** Opens the check-in page of the tap service. */
export async function openQuarvel(access: MainAccess, showPin: () => void): Promise<void> {
  const { getState, navigation } = access;
  if (!checkConnection(access)) return;
  const entry = firstAccount(getState());
  // Without an account, the retailer comes from the second selector and `accountId` in the cookies
  // stays undefined.
  const retailerId = entry?.retailer.id ?? firstRetailerId(getState());
  if (!retailerId) return;
  let url: string | null;
  try {
    url = await getQuarvelDomain(retailerId);
  } catch {
    return;
  }
  if (!url) {
    Toast.tell('error_no_url');
    return;
  }
  const { earnPointQuarvelTitle, webviewQuarvelCheckInCmd: command } = R.Constants;
  const cookies = { retailerId, accountId: entry?.account.id };
  // The spread comes first, so the two callbacks below win over keys of the same name in it.
  openPage(access, 'WebPage', {
    ...(await tapServicePage(earnPointQuarvelTitle, { url, command, cookies })),
    showPinCallback: showPin,
    onCallback() {
      const tab = R.Constants.quarvelSuccessNavigateTab;
      // The scan screen may be open above the page.
      if (!hasTab(tab)) navigation.popToTop();
      else navigation.navigate(tab, undefined, { pop: true });
    },
  });
}
