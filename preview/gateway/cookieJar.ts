interface Cookie {
  name: string;
  value: string;
  domain: string;
  hostOnly: boolean;
  path: string;
  secure: boolean;
  httpOnly: boolean;
  expires: number;
}

const samePlace = (a: Cookie) => (b: Cookie) => a.name === b.name && a.domain === b.domain && a.path === b.path;
const underDomain = (host: string, domain: string) => host === domain || host.endsWith(`.${domain}`);
const underPath = (path: string, folder: string) =>
  path === folder || (path.startsWith(folder) && (folder.endsWith('/') || path[folder.length] === '/'));

/** The cookies of all in-app pages. They share them, as web views on a phone do. */
export class CookieJar {
  private cookies: Cookie[] = [];

  /** The value of the request's Cookie header. `forScripts` leaves out cookies that scripts must not read. */
  header(address: string, forScripts = false): string {
    return this.reaching(new URL(address))
      .filter((cookie) => !(forScripts && cookie.httpOnly))
      .sort((a, b) => b.path.length - a.path.length)
      .map(({ name, value }) => (name ? `${name}=${value}` : value))
      .join('; ');
  }

  /** Stores the cookie of one Set-Cookie header. Ignores a cookie that this address is not allowed to set. */
  set(address: string, text: string, byScript = false): void {
    const url = new URL(address);
    const [pair = '', ...rest] = text.split(';').map((part) => part.trim());
    const attributes = new Map(
      rest.map((part): [string, string] => {
        const at = part.indexOf('=');
        return at < 0 ? [part.toLowerCase(), ''] : [part.slice(0, at).trim().toLowerCase(), part.slice(at + 1).trim()];
      }),
    );
    const equals = pair.indexOf('=');
    const domain = (attributes.get('domain') ?? '').replace(/^\./, '').toLowerCase();
    const path = attributes.get('path') ?? '';
    const age = attributes.get('max-age');
    const until = age === undefined ? Date.parse(attributes.get('expires') ?? '') : Date.now() + Number(age) * 1000;
    const cookie: Cookie = {
      name: pair.slice(0, Math.max(equals, 0)).trim(),
      value: pair.slice(equals + 1).trim(),
      domain: domain || url.hostname,
      hostOnly: !domain,
      path: path.startsWith('/') ? path : url.pathname.replace(/\/[^/]*$/, '') || '/',
      secure: attributes.has('secure'),
      httpOnly: attributes.has('httponly'),
      expires: Number.isNaN(until) ? Infinity : until,
    };
    if (!pair || !underDomain(url.hostname, cookie.domain)) return;
    const old = this.cookies.find(samePlace(cookie));
    if (byScript && (cookie.httpOnly || old?.httpOnly)) return;
    this.cookies = this.cookies.filter((other) => other !== old);
    if (cookie.expires > Date.now()) this.cookies.push(cookie);
  }

  /**
   * Deletes all cookies that a request to this host could carry, whatever its path. Without an address, deletes all.
   */
  clear(address?: string): void {
    const host = address === undefined ? undefined : new URL(address).hostname;
    this.cookies = host === undefined ? [] : this.cookies.filter((cookie) => !underDomain(host, cookie.domain));
  }

  private reaching(url: URL): Cookie[] {
    const safe = url.protocol === 'https:' || /^(localhost|127\.0\.0\.1|\[::1\])$/.test(url.hostname);
    return this.cookies.filter(
      (cookie) =>
        cookie.expires > Date.now() &&
        (cookie.hostOnly ? url.hostname === cookie.domain : underDomain(url.hostname, cookie.domain)) &&
        underPath(url.pathname, cookie.path) &&
        (safe || !cookie.secure),
    );
  }
}
