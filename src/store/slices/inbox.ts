import { createSlice } from './slice';

/** The messages themselves are in the database. `effects.ts` saves them there and sets these values. */
export interface InboxState {
  /** Server time of the newest stored change. The next fetch asks for later ones. */
  lastFetchInboxTime: number;
  numOfUnreadMessages: number;
}

const defaults: InboxState = { lastFetchInboxTime: 0, numOfUnreadMessages: 0 };

export const inbox = createSlice(() => defaults, {
  LOGGED_OUT: () => defaults,
  CHANGE_APP: () => defaults,
});
