/*
 * Turns the link that waits at the start into a tab position. The payment service is asked first,
 * and the tab named in the link counts only if the service gives none. Undefined means that the
 * link decides nothing.
 */
import { waitingLink } from '#/app/shell/arrivals';
import { ShoppingPaymentService } from '#/app/web/ShoppingPaymentService';
import { Communication } from '#/core/communication';
import { positionOf } from '#/core/navigation/tabs';
import { parseDeeplinkUrl } from '#/core/utils/links';
import type { TabPositions } from '#/resource/enums';

/** Position of the tab that the link at the start asks for, if any. */
export async function linkedTab(): Promise<number | undefined> {
  const address = await waitingLink();
  if (!address) return undefined;
  const { url, tab: host } = parseDeeplinkUrl(address);
  const tab = (await ShoppingPaymentService.handleDeepLinkForInitTab(url)) ?? host;
  const position = positionOf(tab as keyof TabPositions);
  return Communication.canHandleDeeplinkTab(position) ? position : undefined;
}
