import { Communication } from '#/core/communication';
import { parseDeeplinkUrl } from '#/core/utils/links';
import { links } from '#/platform/links';
import type { TabPositions } from '#/resource/enums';
import { R } from '#/resource/registry';

import { ShoppingPaymentService } from '../../web/ShoppingPaymentService';

/** The link stays the same for the whole run, but opens its tab only once. */
let isTaken = false;

/** Position of the tab that the link which started the app asks for, if it asks for one. */
export async function takeLaunchTab(): Promise<number | undefined> {
  if (isTaken) return undefined;
  isTaken = true;
  const address = await links.initial().catch(() => null);
  if (!address) return undefined;
  const { url, tab: host } = parseDeeplinkUrl(address);
  const tab = (await ShoppingPaymentService.handleDeepLinkForInitTab(url)) ?? host;
  const position = (R.Enums.TAB_POSITION as TabPositions)[tab as keyof TabPositions];
  return Communication.canHandleDeeplinkTab(position) ? position : undefined;
}
