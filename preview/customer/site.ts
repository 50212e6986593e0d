/*
 * Answers a request for the customer site in two steps. First it finds the route and runs its
 * handler, so the state may already have changed when `answerSite` returns. The function it
 * returns then only writes the outcome, a redirect or a page that lists what the app sent.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';

import { sendHtml, withOrigin, type RequestBody } from '../http';
import { record, text } from '../json';
import { memberOfToken } from '../platform/platform';
import { findRoute } from '../router';
import type { PreviewState } from '../state';
import { accountRoutes } from './account';
import { writePage } from './html';
import { notFound, pageRoutes } from './pages';
import { shopRoutes } from './shop';

const routes = [...pageRoutes, ...accountRoutes, ...shopRoutes];

/** What the app sent, without secrets that would give access to the member's account. */
function receivedDetails(request: IncomingMessage, url: URL): [string, string][] {
  // Node gives header names in lower case, which these patterns rely on.
  const shown = Object.entries(request.headers)
    .filter(([name]) => /^(x-arg-|x-api-key|authorization|user-?agent|cookie)/.test(name))
    .map(([name, value]): [string, string] => [
      name,
      /^(x-api-key|authorization|cookie)$/.test(name) ? '（あり）' : text(value),
    ]);
  const parameters = [...url.searchParams].filter(([name]) => name !== 'token');
  // The question mark tells parameters from headers. A parameter that occurs twice gives two rows.
  return [...shown, ...parameters.map(([name, value]): [string, string] => [`?${name}`, value])];
}

/** The chain's customer site. It only has the pages that the app opens. */
export function answerSite(
  state: PreviewState,
  request: IncomingMessage,
  url: URL,
  body: RequestBody,
  origin: string,
): (response: ServerResponse) => void {
  // One reading of the clock serves both the token check and the handler.
  const now = Date.now();
  // Any method but POST, HEAD for example, is looked up as GET.
  const match = findRoute(routes, request.method === 'POST' ? 'POST' : 'GET', url.pathname);
  const answer =
    match && match !== 'wrong method'
      ? match.route.answer({
          state,
          data: state.data,
          params: match.params,
          query: url.searchParams,
          form: record(body.json),
          headers: request.headers,
          member: memberOfToken(state, request.headers.authorization, now)?.member,
          now,
        })
      : notFound();
  return (response) => {
    if ('redirect' in answer) {
      // With 303, the browser fetches the new address by GET, so a reload there does not send the
      // form again.
      response.writeHead(303, { Location: `${origin}${answer.redirect}` });
      response.end();
      return;
    }
    const page = writePage(answer.title, answer.body, receivedDetails(request, url));
    sendHtml(response, withOrigin(page, origin), answer.status);
  };
}
