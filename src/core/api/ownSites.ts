import { ConfigLoader } from '#/core/config/ConfigLoader';
import { parseUrl } from '#/core/utils/links';

import { AuthenticationHolder } from './AuthenticationHolder';

type Headers = { [name: string]: string };

/** Scheme and host of a web address, in the form that web views use. Undefined for other addresses. */
export function siteOf(address: string): string | undefined {
  const { scheme, host } = parseUrl(address);
  if (!/^https?$/.test(scheme) || !host) return undefined;
  return `${scheme}://${host.replace(scheme === 'https' ? /:443$/ : /:80$/, '')}`;
}

export function isSameSite(address: string, other: string): boolean {
  const site = siteOf(address);
  return site !== undefined && site === siteOf(other);
}

/** Whether the address belongs to one of the environment's own sites. Only these may learn who the member is. */
export function isOwnSite(address: string): boolean {
  const environment = ConfigLoader.activeEnv();
  if (!environment) return false;
  const { BASE_URL, CUSTOMER_URL, ONLINE_SHOP_URL } = environment;
  return [BASE_URL, CUSTOMER_URL, ONLINE_SHOP_URL].some((own) => isSameSite(address, own));
}

/** Adds the member's credentials if the address belongs to an own site. Credentials that are already there stay. */
export function withCredentials(address: string, headers: Headers): Headers {
  const token = AuthenticationHolder.authentication?.credentials;
  if (!token || !isOwnSite(address)) return headers;
  const given = new Set(Object.keys(headers).map((name) => name.toLowerCase()));
  const key = ConfigLoader.activeEnv()?.X_API_KEY;
  return {
    ...headers,
    ...(!given.has('authorization') && { Authorization: `Bearer ${token}` }),
    ...(key && !given.has('x-api-key') && { 'x-api-key': key }),
  };
}

const CREDENTIALS = ['authorization', 'x-api-key'];

/** Removes the member's credentials unless the address belongs to an own site. */
export function headersMeantFor(address: string, headers: Headers): Headers {
  if (isOwnSite(address)) return headers;
  return Object.fromEntries(Object.entries(headers).filter(([name]) => !CREDENTIALS.includes(name.toLowerCase())));
}
