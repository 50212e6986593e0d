import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

import type { PageAnswer, PageRequest } from '#/platform/pageGateway.types';

import { isFromTheApp, isFromThisMachine, readBytes } from '../http';
import { CookieJar } from './cookieJar';
import { decodeHtml, framedHtml, gatewayPath } from './framedHtml';
import { mapTile } from './mapTile';
import type { StoredItems } from './pageScript';

interface Outgoing {
  method: string;
  headers: Headers;
  body?: Buffer;
}
interface Page {
  request: PageRequest;
  prefix: string;
  /** The frame fetches the page's content from here, once. */
  content?: { status: number; headers: { [name: string]: string }; body: Buffer };
}
interface Wanted {
  /** As the page wrote it: a full address, or a path from the root of the page's site. */
  address: string;
  form?: string;
}

/** How many pages are kept. A test or an hour of clicking needs fewer. */
const KEPT = 200;
/** A held load and the page's question about it can arrive in any order. This is how long one waits for the other. */
const MEETING_TIME = 3000;
const TIMEOUT = 30_000;

/** Keeps a page away from the app's storage, even if its address is opened outside the frame. */
const SEAL = 'sandbox allow-scripts allow-forms allow-modals';
const notForwarded =
  /^(host|connection|keep-alive|upgrade.*|te|trailer|transfer-encoding|content-length|accept-encoding|cookie|origin|referer|sec-.*|proxy-.*)$/;
const notAnswered =
  /^(connection|keep-alive|transfer-encoding|content-(length|encoding|security-policy.*)|set-cookie|strict-transport-security|x-frame-options|cross-origin-.*|access-control-.*|permissions-policy)$/;

function remember<Value>(map: Map<string, Value>, key: string, value: Value): void {
  map.set(key, value);
  const [oldest] = map.keys();
  if (map.size > KEPT && oldest !== undefined) map.delete(oldest);
}

const lowerCase = (headers: { [name: string]: string }) =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]));

function describe(error: unknown): string {
  const cause = error instanceof Error && error.cause instanceof Error ? error.cause : error;
  return cause instanceof Error ? cause.message : String(cause);
}

/** Pages are in sandboxed frames. The browser marks their requests with these headers. */
const comesFromPage = ({ headers }: IncomingMessage) =>
  headers.origin === 'null' || headers['sec-fetch-site'] === 'cross-site';
const wantsDocument = ({ headers }: IncomingMessage) =>
  headers['sec-fetch-dest'] === undefined
    ? (headers.accept ?? '').startsWith('text/html')
    : /^i?frame|document$/.test(headers['sec-fetch-dest'] as string);

/**
 * Fetches the pages that the app shows inside itself, instead of a phone's web view. It also keeps the pages' cookies
 * ("/_jar") and draws the map's tiles. The request handler returns false if a request is not for the gateway.
 */
export function createGateway(): (request: IncomingMessage, response: ServerResponse) => Promise<boolean> {
  const jar = new CookieJar();
  const pages = new Map<string, Page>();
  const forms = new Map<string, Outgoing>();
  const storage = new Map<string, StoredItems>();
  // A load that a page has started, and the pages that ask about theirs. Whichever comes first waits for the other.
  let held: (Wanted & { page?: Page; at: number }) | undefined;
  const asking = new Map<Page, (wanted: Wanted) => void>();

  const storageKey = (kind: string, { url, view }: PageRequest) =>
    `${kind === 'local' ? '' : view} ${new URL(url).origin}`;

  /** One request to a site, with its cookies. Does not follow redirects. */
  async function send(url: string, { method, headers, body }: Outgoing): Promise<Response> {
    const cookies = jar.header(url);
    if (cookies) headers.set('cookie', cookies);
    else headers.delete('cookie');
    const reply = await fetch(url, {
      method,
      headers,
      redirect: 'manual',
      signal: AbortSignal.timeout(TIMEOUT),
      ...(body?.length ? { body: new Uint8Array(body) } : {}),
    });
    for (const cookie of reply.headers.getSetCookie()) jar.set(url, cookie);
    return reply;
  }

  const redirectOf = (reply: Response, url: string) => {
    const location = reply.status >= 300 && reply.status < 400 ? reply.headers.get('location') : null;
    return location === null ? undefined : new URL(location, url).href;
  };

  const answered = (reply: Response): { [name: string]: string } =>
    Object.fromEntries([...reply.headers].filter(([name]) => !notAnswered.test(name)));

  async function openPage(asked: PageRequest, { headers: browser }: IncomingMessage): Promise<PageAnswer> {
    if (!URL.canParse(asked.url)) return { kind: 'error', description: `Not an address: ${asked.url}` };
    // Normalised, because the browser requests the page with a normalised address.
    const request = { ...asked, url: new URL(asked.url).href };
    const form = request.form === undefined ? undefined : forms.get(request.form);
    const headers = new Headers({
      accept: 'text/html,application/xhtml+xml,*/*;q=0.8',
      'accept-language': browser['accept-language'] ?? 'ja',
      'user-agent': request.userAgent ?? browser['user-agent'] ?? '',
      ...lowerCase(request.headers ?? {}),
    });
    form?.headers.forEach((value, name) => headers.set(name, value));

    let reply: Response;
    let body: Buffer;
    try {
      reply = await send(request.url, { method: form?.method ?? 'GET', headers, body: form?.body });
      body = Buffer.from(await reply.arrayBuffer());
    } catch (error) {
      return { kind: 'error', description: describe(error) };
    }
    const redirect = redirectOf(reply, request.url);
    if (redirect !== undefined) return { kind: 'redirect', url: redirect };
    if (reply.status === 204 || reply.status === 205) return { kind: 'empty' };

    const id = randomUUID();
    const prefix = `/__wv/${id}/`;
    const type = reply.headers.get('content-type') ?? 'text/html';
    const scripted = /html/i.test(type);
    const contentHeaders = answered(reply);
    if (scripted) {
      const html = framedHtml(decodeHtml(type, body), {
        page: id,
        url: request.url,
        prefix,
        cookies: jar.header(request.url, true),
        storage: {
          local: storage.get(storageKey('local', request)) ?? {},
          session: storage.get(storageKey('session', request)) ?? {},
        },
        scriptBeforeLoad: request.scriptBeforeLoad ?? '',
        scriptAfterLoad: request.scriptAfterLoad ?? '',
      });
      body = Buffer.from(html);
      contentHeaders['content-type'] = 'text/html; charset=utf-8';
    }
    remember(pages, id, { request, prefix, content: { status: reply.status, headers: contentHeaders, body } });
    return { kind: 'page', id, address: gatewayPath(prefix, request.url), scripted, status: reply.status };
  }

  /**
   * Holds a load that a page has started, until the app decides about it. The status "no content" keeps the old page
   * open.
   */
  async function hold(request: IncomingMessage, response: ServerResponse, address: string, page?: Page) {
    const wanted: Wanted = { address };
    if (request.method === 'POST') {
      const headers = new Headers({ 'content-type': request.headers['content-type'] ?? '' });
      wanted.form = randomUUID();
      remember(forms, wanted.form, { method: 'POST', headers, body: await readBytes(request) });
    }
    const asker = page ?? [...asking.keys()].at(-1);
    const answer = asker && asking.get(asker);
    if (answer) answer(wanted);
    else held = { ...wanted, page, at: Date.now() };
    response.writeHead(204).end();
  }

  async function tellWanted(response: ServerResponse, page: Page) {
    let wanted: Wanted | undefined;
    if (held && Date.now() - held.at < MEETING_TIME && (held.page ?? page) === page) {
      wanted = held;
      held = undefined;
    } else {
      const answer = new Promise<Wanted | undefined>((resolve) => {
        asking.set(page, resolve);
        response.once('close', () => resolve(undefined));
      });
      wanted = await Promise.race([answer, wait(MEETING_TIME, undefined, { ref: false })]);
      asking.delete(page);
    }
    if (!wanted) return void response.writeHead(204).end();
    const { address, form } = wanted;
    // Sites check the origin of a form, and so does the local platform.
    if (form) forms.get(form)?.headers.set('origin', new URL(page.request.url).origin);
    response.setHeader('content-type', 'application/json');
    response.end(JSON.stringify({ url: new URL(address, page.request.url).href, form }));
  }

  /** Fetches scripts, pictures and data of the page's own site. A page cannot reach any other site through this. */
  async function fetchPart(request: IncomingMessage, response: ServerResponse, url: string, page: Page) {
    const { origin } = new URL(page.request.url);
    const headers = new Headers({ origin, referer: page.request.url });
    for (const [name, value] of Object.entries(request.headers)) {
      if (!notForwarded.test(name) && value !== undefined) headers.set(name, String(value));
    }
    if (page.request.userAgent) headers.set('user-agent', page.request.userAgent);
    const outgoing: Outgoing = { method: request.method ?? 'GET', headers, body: await readBytes(request) };
    let address = url;
    for (let step = 0; step < 10 && new URL(address).origin === origin; step++) {
      const reply = await send(address, outgoing);
      const redirect = redirectOf(reply, address);
      if (redirect === undefined) {
        const passed = answered(reply);
        response.setHeader('access-control-expose-headers', Object.keys(passed).join(', '));
        response.writeHead(reply.status, passed);
        return void response.end(Buffer.from(await reply.arrayBuffer()));
      }
      address = redirect;
      if (reply.status < 307 && outgoing.method !== 'HEAD') Object.assign(outgoing, { method: 'GET', body: undefined });
    }
    response.writeHead(403).end();
  }

  async function servePage(request: IncomingMessage, response: ServerResponse, path: string) {
    const [, id = '', rest = ''] = /^\/__wv\/([^/]+)\/(.*)$/s.exec(path) ?? [];
    const page = pages.get(id);
    response.setHeader('access-control-allow-origin', 'null');
    response.setHeader('access-control-allow-credentials', 'true');
    if (request.method === 'OPTIONS') {
      response.setHeader('access-control-allow-methods', 'GET, HEAD, POST, PUT, PATCH, DELETE');
      response.setHeader('access-control-allow-headers', request.headers['access-control-request-headers'] ?? '');
      return void response.writeHead(204).end();
    }
    response.setHeader('content-security-policy', SEAL);
    if (!page) return void response.writeHead(404).end();
    const pageUrl = page.request.url;
    if (rest === '_wanted') return tellWanted(response, page);
    if (rest === '_cookie') {
      jar.set(pageUrl, (await readBytes(request)).toString(), true);
      return void response.end(jar.header(pageUrl, true));
    }
    if (rest === '_local' || rest === '_session') {
      const items = JSON.parse((await readBytes(request)).toString()) as StoredItems;
      remember(storage, storageKey(rest.slice(1), page.request), items);
      return void response.end();
    }
    const url = rest.replace('/', '://');
    if (!wantsDocument(request)) return fetchPart(request, response, url, page);
    const { content } = page;
    if (!content || path !== gatewayPath(page.prefix, pageUrl).replace(/#.*/s, '')) {
      return hold(request, response, url, page);
    }
    page.content = undefined;
    response.setHeader('cache-control', 'no-store');
    response.writeHead(content.status, content.headers);
    response.end(content.body);
  }

  async function serveJar(request: IncomingMessage, response: ServerResponse, url: string | undefined) {
    if (request.method === 'DELETE') jar.clear(url);
    else if (url === undefined) return void response.writeHead(400).end();
    else if (request.method === 'POST') jar.set(url, (await readBytes(request)).toString());
    response.setHeader('content-type', 'text/plain; charset=utf-8');
    response.setHeader('cache-control', 'no-store');
    response.end(request.method === 'GET' && url !== undefined ? jar.header(url) : '');
  }

  async function serve(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const path = request.url ?? '/';
    const [place = '', query = ''] = path.split('?');
    const tile = /^\/_tiles\/(\d+)\/(\d+)\/(\d+)\.svg$/.exec(place);
    if (tile) {
      response.writeHead(200, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' });
      response.end(mapTile(Number(tile[1]), Number(tile[2]), Number(tile[3])));
    } else if (!isFromThisMachine(request)) {
      // Other machines are refused, because the gateway can reach everything that this machine can reach.
      if (!/^\/(__wv|_jar)(\/|$)/.test(place)) return false;
      response.writeHead(403, { 'content-type': 'text/plain' }).end('Only from this machine, at localhost');
    } else if (place === '/__wv' || place === '/_jar') {
      // Only for the app. A page could read the cookies of other sites here.
      if (comesFromPage(request) || !isFromTheApp(request)) response.writeHead(403).end();
      else if (place === '/_jar') {
        await serveJar(request, response, new URLSearchParams(query).get('url') ?? undefined);
      } else {
        const answer = await openPage(JSON.parse((await readBytes(request)).toString()) as PageRequest, request);
        response.setHeader('content-type', 'application/json');
        response.end(JSON.stringify(answer));
      }
    } else if (place.startsWith('/__wv/')) {
      await servePage(request, response, path);
    } else if (pages.size && comesFromPage(request) && wantsDocument(request) && !request.headers.referer) {
      // A script of the page opened a path from the root of its site, so the gateway's folder is missing in it.
      await hold(request, response, path);
    } else return false;
    return true;
  }

  return async (request, response) => {
    try {
      return await serve(request, response);
    } catch (error) {
      if (!response.headersSent) response.writeHead(502, { 'content-type': 'text/plain; charset=utf-8' });
      response.end(describe(error));
      return true;
    }
  };
}
