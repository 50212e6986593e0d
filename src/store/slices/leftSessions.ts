import type { LeftSession } from '../memberRecords';
import { createSlice } from './slice';
import type { UserState } from './user';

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
