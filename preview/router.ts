/*
 * Finds the operation for a request and types what that operation receives. findRoute goes through
 * the routes in order and takes the first whose path and method both match, so a fixed word must
 * stand before a colon part that would also accept it.
 */
import type { ApiResponse } from '#/core/api/types/response';

import type { Member, PlatformData } from './data';
import type { RequestBody } from './http';
import type { PreviewState } from './state';

export interface Call {
  state: PreviewState;
  data: PlatformData;
  /** The parts of the path that begin with a colon in the route. */
  params: { [name: string]: string };
  query: URLSearchParams;
  body: RequestBody;
  headers: { [name: string]: string | string[] | undefined };
  origin: string;
  now: number;
}
export interface MemberCall extends Call {
  member: Member;
  sessionId: string;
}

export interface Route {
  method: string;
  path: string;
  /** Operations that need no signed-in member. */
  open?: (call: Call) => ApiResponse;
  member?: (call: MemberCall) => ApiResponse;
}

export function findRoute<T extends { method: string; path: string }>(
  routes: T[],
  method: string,
  path: string,
): { route: T; params: { [name: string]: string } } | 'wrong method' | undefined {
  // The app calls some addresses with a trailing slash and without one.
  const parts = path.replace(/\/$/, '').split('/');
  let otherMethod = false;
  for (const route of routes) {
    const wanted = route.path.split('/');
    if (wanted.length !== parts.length) continue;
    const params: { [name: string]: string } = {};
    // The path is split before decoding, so an encoded slash stays inside its part. An empty part
    // never fills a colon word.
    const fits = wanted.every((word, index) => {
      const part = parts[index] ?? '';
      if (!word.startsWith(':')) return word === part;
      params[word.slice(1)] = decodeURIComponent(part);
      return part !== '';
    });
    if (!fits) continue;
    if (route.method === method) return { route, params };
    // The search goes on, as a later route may have this path with the right method.
    otherMethod = true;
  }
  return otherMethod ? 'wrong method' : undefined;
}
