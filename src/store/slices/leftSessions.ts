import { createSlice } from './slice';
import type { UserState } from './user';

/** Of a member who has left this phone without the platform hearing of it: it still sends their pushes here. */
export interface LeftSession {
  sessionId: string;
  token?: string;
  /** Name of the environment that opened it. */
  environment?: string;
}

export interface LeftSessionsState {
  waiting: LeftSession[];
}

const initial = (): LeftSessionsState => ({ waiting: [] });

/** Apart from `user`, so that the next member's sign-in does not touch it. The sign-out itself stands in `effects.ts`. */
export const leftSessions = createSlice(initial, {
  LEFT_SESSION_ENDED: ({ waiting }, { session }) => ({ waiting: waiting.filter((each) => each !== session) }),
  CHANGE_APP: initial,
});

export const sessionOf = ({ sessionId, jwtToken, sessionHome }: UserState): LeftSession | undefined =>
  sessionId || jwtToken ? { sessionId: sessionId ?? 'me', token: jwtToken, environment: sessionHome } : undefined;
