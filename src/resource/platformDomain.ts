import { settings } from '#/resource/settings';

/**
 * Whether a page is on the loyalty platform's web domain or a subdomain of it. Such pages open inside the app and get
 * the member's data, so this must find the same host as a browser does. A backslash ends the host, and what comes
 * before an '@' is not part of it.
 */
export function isPlatformPage(url: string): boolean {
  const host = /^https?:\/\/(?:[^/\\?#@]*@)?([^/\\?#:]+)/i.exec(url)?.[1]?.toLowerCase();
  const domain = settings.platformDomain;
  return host !== undefined && domain !== '' && (host === domain || host.endsWith(`.${domain}`));
}
