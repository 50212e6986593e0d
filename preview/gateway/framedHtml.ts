import { pageScript, type PageSetup } from './pageScript';

/** The gateway's address for a real one. The scheme becomes the first folder. */
export const gatewayPath = (prefix: string, url: string) => prefix + url.replace(/:\/\//, '/');

const webSchemes = new Set(['http', 'https', 'ws', 'wss', 'file', 'blob', 'data', 'about']);

/**
 * Prepares a page for the frame: adds the page script in front, and leads addresses on the page's own site through the
 * gateway. A text search cannot find addresses that a script builds at run time. If such an address is on the page's
 * own site, the gateway still catches it when the frame opens it. On another site, it does not.
 */
export function framedHtml(html: string, setup: PageSetup): string {
  const site = new URL(setup.url).origin;
  const through = (url: string) => gatewayPath(setup.prefix, url);
  const framed = html
    // The page's own security policy would block the scripts that the app runs in it.
    .replace(/http-equiv(\s*=\s*["']?content-security-policy)/gi, 'data-http-equiv$1')
    .replace(
      /(\s(?:href|src|action|formaction|poster)\s*=\s*["']?)(\/(?!\/)|https?:\/\/[^\s"'>/]+)/gi,
      (all, start: string, address: string) => {
        if (address === '/') return `${start}${through(`${site}/`)}`;
        return address === site ? start + through(address) : all;
      },
    )
    .replace(/(\burl\(\s*["']?)\/(?!\/)/gi, (_, start: string) => start + through(`${site}/`))
    .replace(
      /(\blocation(?:\.href)?\s*=\s*|\blocation\.(?:assign|replace)\(\s*)(["'`])(https?:\/\/)/g,
      (_, start: string, quote: string, scheme: string) => start + quote + through(scheme),
    )
    // Links to other apps: without this, the frame would ignore them silently.
    .replace(/(["'`])([a-z][a-z0-9+.-]*):\/\//g, (all, quote: string, scheme: string) =>
      webSchemes.has(scheme) ? all : quote + through(`${scheme}://`),
    );

  // Some bundlers keep function names by calling this helper inside the function's text.
  const named = 'const __name = (value) => value;';
  const data = JSON.stringify(setup).replace(/</g, '\\u003c');
  const script = `<script>{${named}(${pageScript.toString()})(${data})}</script>`;
  const opening = /^\s*(?:<!--[^]*?-->\s*)*<!doctype[^>]*>/i.exec(framed)?.[0] ?? '';
  return opening + script + framed.slice(opening.length);
}

/** Pages of older sites may not be in UTF-8. Their encoding is in the header or near the start of the page. */
export function decodeHtml(contentType: string, bytes: Uint8Array): string {
  const start = new TextDecoder('latin1').decode(bytes.subarray(0, 1024));
  const name = (/charset=["']?([\w-]+)/i.exec(contentType) ?? /<meta[^>]+charset=["']?([\w-]+)/i.exec(start))?.[1];
  try {
    return new TextDecoder(name ?? 'utf-8').decode(bytes);
  } catch {
    return new TextDecoder().decode(bytes);
  }
}
