import type { LeftSession } from '../memberRecords';
import { createSlice } from './slice';
import type { UserState } from './user';

export interface LeftSessionsState {
  waiting: LeftSession[];
}

const initial = (): LeftSessionsState => ({ waiting: [] });

/**
 * Separate from `user`, so that the next member's sign-in does not touch it. `effects.ts` adds a session at each
 * sign-out.
 */
export const leftSessions = createSlice(initial, {
  LEFT_SESSION_ENDED: ({ waiting }, { session }) => ({ waiting: waiting.filter((each) => each !== session) }),
  CHANGE_APP: initial,
});

export const sessionOf = ({ sessionId, jwtToken, sessionHome }: UserState): LeftSession | undefined =>
  sessionId || jwtToken ? { sessionId: sessionId ?? 'me', token: jwtToken, environment: sessionHome } : undefined;
