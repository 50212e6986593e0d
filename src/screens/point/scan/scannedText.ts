import type { QRTransactionOptions } from '#/action/session/qrTransaction';
import { bookingOf, isOwnLink, parseUrl, validateUrl } from '#/core/utils/links';
import { isPlatformPage } from '#/resource/platformDomain';

export type ScannedText =
  /** A store's code. If it came in a link, `options` has the link's other parameters. */
  | { kind: 'booking'; qrKey: string; options: QRTransactionOptions }
  /** A page of the platform, which opens in the app. */
  | { kind: 'page'; url: string }
  /** Any other address. */
  | { kind: 'address'; url: string }
  /** A booking link without a store's code. */
  | { kind: 'worthless' };

/** The meaning of a code that a member scans to earn points. */
export function readScannedText(text: string, appName: string): ScannedText {
  // Comes first, because a store's key may look like a web address.
  const link = parseUrl(text);
  if (isOwnLink(text, appName) && link.hostname === 'qrtransaction') {
    const booking = bookingOf(link);
    return booking ? { kind: 'booking', ...booking } : { kind: 'worthless' };
  }
  if (isPlatformPage(text)) return { kind: 'page', url: text };
  if (/^https?:\/\//i.test(text)) return { kind: 'address', url: text };
  const [address] = validateUrl(text) ?? [];
  if (!address) return { kind: 'booking', qrKey: text, options: {} };
  return { kind: 'address', url: /^https?:/.test(address) ? address : `https://${address}` };
}
