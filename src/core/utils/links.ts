import { previewOrigin } from '#/resource/previewOrigin';

/** Replaces the first "{name}" of each parameter with its encoded value. */
export function mapParamsToUrl(template: string, parameters: { [name: string]: unknown }): string {
  return Object.entries(parameters).reduce(
    // A function, because `replace` gives "$&" and similar marks in a plain text a special meaning.
    (url, [name, value]) => url.replace(`{${name}}`, () => encodeURIComponent(String(value ?? ''))),
    template,
  );
}

/** Scheme and host of the first web address in the text, up to its path. */
export function getHostName(url: string): string {
  return /(?:https?)?:\/{1,2}.[^/]+/.exec(url)?.[0] ?? '';
}

/** All pieces of the text that look like web addresses, or null. */
export function validateUrl(text: string): string[] | null {
  return text.match(/(?:https?:\/\/.)?(?:www\.)?[-a-zA-Z\d@:%._+~#=]{2,256}\.[a-z]{2,6}\b[-a-zA-Z\d@:%_+.~#?&/=]*/g);
}

export interface ParsedUrl {
  /** The whole address, scheme and host in lower case. */
  href: string;
  /** Without colon, such as "https". */
  scheme: string;
  /** Host name with its port. */
  host: string;
  hostname: string;
  path: string;
  query: { [name: string]: string };
  hash: string;
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text.replace(/\+/g, ' '));
  } catch {
    return text;
  }
}

/** The built-in parsers disagree on the host of an address like "pelorin://coupon", so the app has its own. */
export function parseUrl(url: string): ParsedUrl {
  const [, scheme = '', authority = '', path = '', search = '', hash = ''] =
    /^(?:([a-z][a-z\d+.-]*):)?(?:\/\/([^/\\?#]*))?([^?#]*)(\?[^#]*)?(#.*)?$/is.exec(url.trim()) ?? [];
  const host = authority.slice(authority.lastIndexOf('@') + 1).toLowerCase();
  const pairs = search
    .slice(1)
    .split('&')
    .filter((pair) => pair !== '')
    .map((pair) => {
      const [name = '', ...value] = pair.split('=');
      return [decode(name), decode(value.join('='))] as const;
    });
  const user = authority.slice(0, authority.lastIndexOf('@') + 1);
  return {
    href: `${scheme && `${scheme.toLowerCase()}:`}${authority && `//${user}${host}`}${path}${search}${hash}`,
    scheme: scheme.toLowerCase(),
    host,
    hostname: host.replace(/:\d*$/, ''),
    path,
    query: Object.fromEntries(pairs),
    hash,
  };
}

/** A web page, a mail or a call: every phone has an app for these. */
export const isPlainLink = (url: string): boolean => ['http', 'https', 'mailto', 'tel'].includes(parseUrl(url).scheme);

/** Whether the connection to the address is encrypted. The preview counts too, although it has no certificate. */
export const isSafeWay = (url: string): boolean =>
  /^https:/i.test(url) || (previewOrigin !== '' && url.startsWith(`${previewOrigin}/`));

/** Whether a link belongs to this app. Without an app name, no link does. */
export const isOwnLink = (url: string, appName: string): boolean =>
  appName !== '' && parseUrl(url).scheme.startsWith(appName.toLowerCase());

/** The booking that one of the app's own links asks for: a store's code and the link's other parameters. */
export function bookingOf({ hostname, query }: ParsedUrl) {
  const { qrKey, ...options } = query;
  // With the mode "GIVE", the code belongs to another member and not to a store.
  if (hostname !== 'qrtransaction' || !qrKey || options.mode === 'GIVE') return undefined;
  return { qrKey, options };
}

/** An address as members see it: without scheme and "www.". */
export function displayUrlWithoutProtocol(url: string): string {
  return parseUrl(url)
    .href.replace(/^[a-z\d+.-]+:\/\//, '')
    .replace(/^www\./, '');
}

export interface DeepLink {
  url: ParsedUrl;
  /** The host in upper case, which names a tab. */
  tab: string | undefined;
  path: string;
  params: { [name: string]: string };
}

export function parseDeeplinkUrl(link: string): DeepLink {
  const url = parseUrl(link);
  return { url, tab: url.hostname.toUpperCase() || undefined, path: url.path, params: url.query };
}
