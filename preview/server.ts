/**
 * The local platform: what the member app talks to while it is built and tested, all from one origin.
 *
 *   /server          the platform's API            /customer        pages of the customer site
 *   /_media          pictures of the seed          /_provider       sign-in pages of the providers
 *   /_remote-config  remote configuration          /_control        for tests and developers, see control.ts
 *   /api             the team chat that problem reports go to
 *
 * Control addresses, all JSON: GET requests, data, mails, members; POST reset, data (merge patch), next (how the
 * next requests are answered instead), remote-config, till ({pin, storeId, paid}: a till reads a member's PIN).
 * They answer this machine only, as do _provider and the gateway.
 *
 * Everything else belongs to the app. Run by tsx; the data live in memory and begin anew at each start.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

import { answerChat } from './chat';
import { handleControl } from './control';
import { answerSite } from './customer/site';
import { createGateway } from './gateway/gateway';
import {
  isFromTheApp,
  openToOthers,
  originOf,
  parseBody,
  readBytes,
  sendHtml,
  sendJson,
  type RequestBody,
} from './http';
import { readPicture } from './pictures';
import { answerPlatform, sendAnswer } from './platform/platform';
import { providerPage } from './provider';
import { PreviewState, type ReceivedRequest } from './state';

export type Handler = (request: IncomingMessage, response: ServerResponse) => Promise<void>;

export interface Preview {
  port: number;
  /** For what is no plain request, such as the bundler's web socket. */
  server: Server;
  close(): Promise<void>;
}

/** First words of the addresses that are not the app's; "booker" is the booking site's own history page. */
const PLACES = ['server', 'api', 'customer', 'booker', '_control', '_remote-config', '_provider', '_media'];
/** Apps that came from another address may ask these: developers type the address of a server. */
const OPEN_PLACES = ['server', 'api', '_remote-config', '_media'];
/** These show and change everybody's data, and ask for no password. */
const CLOSED_PLACES = ['_control', '_provider'];
const MAX_REMEMBERED_REQUESTS = 5000;

function remember(state: PreviewState, request: IncomingMessage, url: URL, body: RequestBody): ReceivedRequest {
  const files = Object.fromEntries(
    Object.entries(body.files).map(([field, { name, type, bytes }]) => [field, { name, type, size: bytes.length }]),
  );
  const received: ReceivedRequest = {
    method: request.method ?? 'GET',
    path: url.pathname,
    query: Object.fromEntries(url.searchParams),
    headers: request.headers,
    body: Object.keys(files).length > 0 ? { fields: body.json, files } : (body.json ?? null),
    status: 0,
    at: new Date().toISOString(),
  };
  state.requests.push(received);
  if (state.requests.length > MAX_REMEMBERED_REQUESTS) state.requests.shift();
  return received;
}

function sendPicture(state: PreviewState, response: ServerResponse, name: string): void {
  const picture = state.uploads.get(name) ?? readPicture(name);
  if (!picture) return sendJson(response, 404, { error: `No picture ${name}` });
  response.writeHead(200, { 'Content-Type': picture.type, 'Cache-Control': 'public, max-age=600' });
  response.end(picture.bytes);
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** A request that faults may hit: remembered, then answered by `answer` unless a fault says otherwise. */
async function serve(
  state: PreviewState,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
  body: RequestBody,
  answer: () => () => void,
): Promise<void> {
  const received = remember(state, request, url, body);
  const fault = state.takeFault(received.method, url.pathname);
  const isReplaced = fault?.status !== undefined || fault?.body !== undefined;
  const isIgnored = (isReplaced && !fault?.works) || fault?.drop === 'request';
  // The work is done at once: a late or lost answer must not undo it.
  const send = isIgnored ? undefined : answer();
  if (fault?.delay) await wait(fault.delay);
  if (fault?.drop) {
    response.destroy();
    return;
  }
  if (send && !isReplaced) send();
  else if (fault?.body === undefined || typeof fault.body === 'string') {
    response.writeHead(fault?.status ?? 200, { 'Content-Type': 'text/plain; charset=utf-8' });
    response.end(fault?.body);
  } else sendJson(response, fault.status ?? 200, fault.body);
  received.status = response.statusCode;
}

export async function startPreview({ port, app }: { port: number; app: Handler }): Promise<Preview> {
  const state = new PreviewState();

  const gateway = createGateway();

  async function handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (await gateway(request, response)) return;
    const origin = originOf(request);
    const url = new URL(request.url ?? '/', origin);
    const place = url.pathname.split('/')[1] ?? '';
    if (!PLACES.includes(place)) return app(request, response);
    if (CLOSED_PLACES.includes(place) && !isFromTheApp(request)) {
      return sendJson(response, 403, { error: 'Only from this machine, at localhost.' });
    }
    if (OPEN_PLACES.includes(place) && openToOthers(request, response)) return;
    const body = parseBody(request.headers['content-type'] ?? '', await readBytes(request));
    if (place === '_control') return handleControl(state, request, response, url, body);
    if (place === 'server') {
      return serve(state, request, response, url, body, () => {
        const answer = answerPlatform(state, request, url, body, origin);
        return () => sendAnswer(response, answer, origin);
      });
    }
    if (place === 'api') {
      return serve(state, request, response, url, body, () => {
        const answer = answerChat(state, request, url, body);
        return () => sendJson(response, 200, answer, origin);
      });
    }
    if (place === '_remote-config') {
      return serve(state, request, response, url, body, () => () => sendJson(response, 200, state.remoteValues));
    }
    if (place === '_media') return sendPicture(state, response, url.pathname.replace('/_media/', ''));
    if (place === '_provider') {
      const page = providerPage(state.data, url.pathname.replace('/_provider/', ''));
      return page ? sendHtml(response, page) : sendJson(response, 404, { error: 'No such provider' });
    }
    return serve(state, request, response, url, body, () => {
      const send = answerSite(state, request, url, body, origin);
      return () => send(response);
    });
  }

  const server = createServer((request, response) => {
    handle(request, response).catch((error: unknown) => {
      console.error(`${request.method} ${request.url}`, error);
      if (!response.headersSent) response.writeHead(500);
      response.end();
    });
  });
  // What is lost on a connection that has served before, browsers send again by themselves: no answer would be lost.
  server.maxRequestsPerSocket = 1;
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, resolve);
  });
  return {
    port: (server.address() as AddressInfo).port,
    server,
    close: () =>
      new Promise((resolve, reject) => {
        server.close((error) => (error ? reject(error) : resolve()));
        server.closeAllConnections();
      }),
  };
}
