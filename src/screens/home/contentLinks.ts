import { parseUrl } from '#/core/utils/links';

/** Whether the app itself shows the content that this link names. */
export const isContentLink = (url: string): boolean => parseUrl(url).hostname.startsWith('cms_content');

/** Adds the content's title to the link. The page that the link opens shows the title in its bar. */
export function withContentTitle(url: string, title = ''): string {
  const { href, hash } = parseUrl(url);
  const [address = '', query = ''] = href.slice(0, href.length - hash.length).split('?');
  const others = query.split('&').filter((pair) => pair !== '' && !pair.startsWith('cmstitle='));
  return `${address}?${[...others, `cmstitle=${encodeURIComponent(title)}`].join('&')}${hash}`;
}
