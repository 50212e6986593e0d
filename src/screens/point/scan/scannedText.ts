import type { QRTransactionOptions } from '#/action/session/qrTransaction';
import { bookingOf, isOwnLink, parseUrl, validateUrl } from '#/core/utils/links';
import { isPlatformPage } from '#/resource/platformDomain';

export type ScannedText =
  /** A store's code, and what else its link says of the booking. */
  | { kind: 'booking'; qrKey: string; options: QRTransactionOptions }
  /** A page of the platform, which knows the member. */
  | { kind: 'page'; url: string }
  /** Any other address. */
  | { kind: 'address'; url: string }
  /** A link that books nothing that a store's code may stand for. */
  | { kind: 'worthless' };

/** What a code means that a member scans to earn points. */
export function readScannedText(text: string, appName: string): ScannedText {
  // First, since a store's key may look like an address.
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
