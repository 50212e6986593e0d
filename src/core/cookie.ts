import { parseUrl } from '#/core/utils/links';
import { cookies } from '#/platform/cookies';
import { os } from '#/platform/os';

export interface CookieAttributes {
  path?: string;
  domain?: string;
  expires?: Date;
}
export type CookieValues = { [name: string]: string | number };

const MINUTE = 60_000;

function toSetCookieText(name: string, value: string | number, attributes: CookieAttributes = {}): string {
  const { path, domain, expires } = attributes;
  return [
    `${encodeURIComponent(name)}=${encodeURIComponent(value)}`,
    path && `Path=${path}`,
    domain && `Domain=${domain}`,
    expires && `Expires=${expires.toUTCString()}`,
  ]
    .filter(Boolean)
    .join('; ');
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    // Web pages write cookies too, and some do not encode them.
    return text;
  }
}

function parseHeader(header: string): { [name: string]: string } {
  const pairs = header.split(';').flatMap((pair) => {
    const separator = pair.indexOf('=');
    if (separator < 0) return [];
    const value = pair
      .slice(separator + 1)
      .trim()
      .replace(/^"(.*)"$/, '$1');
    return [[decode(pair.slice(0, separator).trim()), decode(value)]];
  });
  return Object.fromEntries(pairs);
}

/** Attributes that let all hosts of the address's domain read the cookie, without an expiry or for one minute. */
function attributesFor(url: string, withoutExpiry: boolean): CookieAttributes {
  return {
    path: '/',
    // With a port here, the cookie would never be sent.
    domain: `.${parseUrl(url).hostname}`,
    ...(!withoutExpiry && { expires: new Date(Date.now() + MINUTE) }),
  };
}

async function getCookie(url: string): Promise<{ [name: string]: string } | null>;
async function getCookie(url: string, name: string): Promise<string | null>;
async function getCookie(url: string, name?: string) {
  const header = await cookies.header(url);
  if (!header) return null;
  const values = parseHeader(header);
  return name === undefined ? values : values[name] || null;
}

/** The cookies that in-app web pages share. */
export const Cookie = {
  /** All cookies of the address, or the value of the named one. Null if there is none. */
  get: getCookie,

  set(url: string, name: string, value: string | number, attributes?: CookieAttributes): Promise<void> {
    return cookies.setFromText(url, toSetCookieText(name, value, attributes));
  },

  /** Without an address, this clears the cookies of every site. */
  clear(url?: string): Promise<void> {
    return url === undefined ? cookies.clearAll() : cookies.clear(url);
  },
};

/** Replaces all cookies of the address with these. */
export async function setCookies(url: string, values?: CookieValues, withoutExpiry = true): Promise<void> {
  await Cookie.clear(url);
  const attributes = os.branch === 'ios' ? attributesFor(url, withoutExpiry) : undefined;
  await Promise.all(Object.entries(values ?? {}).map(([name, value]) => Cookie.set(url, name, value, attributes)));
}

/** The `Set-Cookie` text of each cookie under its name, and the address as `url`. */
export function serializeCookie(
  url: string,
  values: CookieValues,
  withoutExpiry = true,
): { url: string; [name: string]: string } {
  const attributes = attributesFor(url, withoutExpiry);
  const texts = Object.entries(values).map(([name, value]) => [name, toSetCookieText(name, value, attributes)]);
  return { url, ...Object.fromEntries(texts) };
}
