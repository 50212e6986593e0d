import { settings } from '#/resource/settings';

/**
 * Whether a page lies on the loyalty platform's web domain or a subdomain of it. Such pages open inside the
 * app and get the member's data, so this reads the host as browsers do, where a backslash ends it and what
 * stands before an '@' is no host.
 */
export function isPlatformPage(url: string): boolean {
  const host = /^https?:\/\/(?:[^/\\?#@]*@)?([^/\\?#:]+)/i.exec(url)?.[1]?.toLowerCase();
  const domain = settings.platformDomain;
  return host !== undefined && domain !== '' && (host === domain || host.endsWith(`.${domain}`));
}
