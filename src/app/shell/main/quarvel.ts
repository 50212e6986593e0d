import { getQuarvelDomain } from '#/action/booking';
import { checkConnection } from '#/core/connectionCheck';
import { Cookie } from '#/core/cookie';
import { Toast } from '#/core/handles/toast';
import { hasTab } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';
import { firstRetailerId } from '#/store/selectors/membership';

import { type MainAccess, openPage } from './mainAccess';

/** Opens the check-in page of the tap service. */
export async function openQuarvel(access: MainAccess, showPin: () => void): Promise<void> {
  const { getState, navigation } = access;
  if (!checkConnection(access)) return;
  const retailerId = firstRetailerId(getState());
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
  // Removes the cookies of the last visit. The page sets new ones.
  await Cookie.clear().catch(() => undefined);
  const { quarvelCookies, earnPointQuarvelTitle, webviewQuarvelCheckInCmd, usePinInQuarvel } = R.Constants;
  openPage(access)('WebPage', {
    url,
    useTopBar: true,
    topBarTitle: R.Layout.useQuarvelTitle ? earnPointQuarvelTitle : '',
    scrollEnabled: false,
    cookies: { ...quarvelCookies, retailerId, accountId: getState().user.accounts?.[0]?.account.id },
    command: webviewQuarvelCheckInCmd,
    showPinCallback: usePinInQuarvel ? showPin : undefined,
    onCallback() {
      const tab = R.Constants.quarvelSuccessNavigateTab;
      // The scan screen may be open above the page.
      if (!hasTab(tab)) navigation.popToTop();
      else navigation.navigate(tab, undefined, { pop: true });
    },
  });
}
