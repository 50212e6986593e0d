/*
 * Answers the calls to the platform's API. A request is first compared with earlier ones by its
 * id, then checked for an API key, matched to a route and run, with a session if the route needs
 * one. Handlers return plain bodies or throw a `Refusal`, and this code turns both into an HTTP
 * status and a body. Answers with a request id are kept in the state, so a repeated purchase or
 * redemption does not happen twice.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';

import type { ApiResponse } from '#/core/api/types/response';

import { sendJson, type RequestBody } from '../http';
import { Refusal } from '../refusal';
import { findRoute, type Call, type Route } from '../router';
import type { Answer, PreviewState } from '../state';
import { SECOND } from '../time';
import { readToken } from '../tokens';
import { authRoutes } from './auth';
import { contentRoutes } from './contents';
import { couponRoutes } from './coupons';
import { messageRoutes } from './messages';
import { pointRoutes } from './points';
import { registrationRoutes } from './registration';
import { sessionRoutes } from './session';
import { shoppingRoutes } from './shopping';
import { storeRoutes } from './stores';

const routes: Route[] = [
  ...authRoutes,
  ...sessionRoutes,
  ...registrationRoutes,
  ...storeRoutes,
  ...pointRoutes,
  ...couponRoutes,
  ...messageRoutes,
  ...shoppingRoutes,
  ...contentRoutes,
];

const unknownSession = () => new Refusal('UNKNOWN_SESSION', { http: 401, message: 'UNKNOWN_SESSION' });

/**
 * Returns undefined for a missing, unreadable or ended session, so the caller decides how to
 * refuse.
 */
export function memberOfToken(state: PreviewState, authorization: unknown, now: number) {
  const token = typeof authorization === 'string' ? authorization.replace(/^Bearer /, '') : '';
  const claims = readToken(token, 'session', now);
  const member = claims && state.data.members[claims.sub];
  // A session can end alone through `endedSessions`, or with all older ones through
  // `sessionsFrom`. `iat` is in seconds: 100 becomes 100000, which is refused if `sessionsFrom` is
  // 100500.
  if (!member || state.data.endedSessions[claims.jti] || claims.iat * SECOND < member.sessionsFrom) return undefined;
  return { member, sessionId: claims.jti };
}

function run(route: Route, call: Call): ApiResponse {
  // Open routes run before the token is looked at, so an outdated session does not block them.
  if (route.open) return route.open(call);
  const session = memberOfToken(call.state, call.headers.authorization, call.now);
  if (!session || !route.member) throw unknownSession();
  return route.member({ ...call, ...session });
}

/**
 * The status in the body may differ from the HTTP status. A refusal with only `status: 13` gives
 * HTTP 400 and 13 in the body; without options both are 400.
 */
function refusalAnswer({ errorMsg, options }: Refusal): Answer {
  const { http = 400, status = http, errorCode, message = errorMsg } = options;
  return { status: http, body: { status, errorMsg, message, ...(errorCode ? { errorCode } : {}) } };
}

function answerCall(state: PreviewState, method: string, path: string, call: Omit<Call, 'params'>): Answer {
  try {
    // The value of the key depends on the deployment, so this only checks that the app sends one.
    if (call.headers['x-api-key'] === undefined) throw new Refusal('UNAUTHORIZED', { http: 401 });
    const match = findRoute(routes, method, path);
    if (!match) throw new Refusal('NOT_FOUND', { http: 404 });
    if (match === 'wrong method') throw new Refusal('METHOD_NOT_ALLOWED', { http: 405 });
    return { status: 200, body: run(match.route, { ...call, params: match.params }) };
  } catch (error) {
    // A `Refusal` is an expected result. Anything else is logged, and the app gets only a general
    // error.
    if (error instanceof Refusal) return refusalAnswer(error);
    console.error(`${method} ${path}`, error);
    return { status: 500, body: { status: 500, errorMsg: 'UNSPECIFIED_ERROR', message: 'UNSPECIFIED_ERROR' } };
  }
}

/** Answers one request to the platform. A repeated request id gets the first answer again. */
export function answerPlatform(
  state: PreviewState,
  request: IncomingMessage,
  url: URL,
  body: RequestBody,
  origin: string,
): Answer {
  const method = request.method ?? 'GET';
  const path = url.pathname.replace(/^\/server/, '');
  const id = request.headers['x-request-id'];
  // Method and path are part of the key, so the same id on another call does not return a foreign
  // answer.
  const key = typeof id === 'string' ? `${id} ${method} ${path}` : '';
  const first = state.answers.get(key);
  if (first) return first;
  const answer = answerCall(state, method, path, {
    state,
    data: state.data,
    query: url.searchParams,
    body,
    headers: request.headers,
    origin,
    now: Date.now(),
  });
  // Refusals and errors are kept as well. Without a request id nothing is stored, and each such
  // request runs anew.
  if (key) state.answers.set(key, answer);
  return answer;
}

export function sendAnswer(response: ServerResponse, answer: Answer, origin: string): void {
  sendJson(response, answer.status, answer.body, origin);
}
