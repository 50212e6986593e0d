/**
 * The local platform: the server that the member app uses while it is built and tested. Everything has one origin.
 *
 *   /server          the platform's API            /customer        pages of the customer site
 *   /_media          pictures of the seed          /_provider       sign-in pages of the providers
 *   /_remote-config  remote configuration          /_control        for tests and developers, see control.ts
 *   /api             the team chat that problem reports go to
 *
 * Control addresses, all in JSON. GET: requests, data, mails, members. POST: reset, data (merge patch), next (plans
 * how to answer the next requests), remote-config, till ({pin, storeId, paid}: a till reads a member's PIN).
 * Only this machine can use them. The same is true for _provider and the gateway.
 *
 * All other addresses belong to the app. tsx runs this file. The data is only in memory, so each start begins fresh.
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
  /** For everything that is not a plain request, such as the bundler's web socket. */
  server: Server;
  close(): Promise<void>;
}

/** First parts of paths that do not belong to the app. "booker" is the history page of the booking site. */
const PLACES = ['server', 'api', 'customer', 'booker', '_control', '_remote-config', '_provider', '_media'];
/** Apps from another origin can use these, because developers can enter the address of a server. */
const OPEN_PLACES = ['server', 'api', '_remote-config', '_media'];
/** These show and change all members' data without a password, so only this machine can use them. */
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
  // Anybody in the network can upload a file. As a page, it must not run with the app's origin.
  response.setHeader('Content-Security-Policy', 'sandbox');
  response.setHeader('X-Content-Type-Options', 'nosniff');
  const picture = state.uploads.get(name) ?? readPicture(name);
  if (!picture) return sendJson(response, 404, { error: `No picture ${name}` });
  response.writeHead(200, { 'Content-Type': picture.type, 'Cache-Control': 'public, max-age=600' });
  response.end(picture.bytes);
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** Records the request and answers it with `answer`, unless a test has planned a fault for it. */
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
  // Do the work before the delay: a late or lost answer must not undo it.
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
  // Browsers repeat a request by themselves if a reused connection breaks. Then a test could not lose an answer.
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
