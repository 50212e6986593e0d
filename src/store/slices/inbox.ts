import { createSlice } from './slice';

/** The messages themselves are rows of the database; `effects.ts` writes them and gives the values here. */
export interface InboxState {
  /** The server's time of the newest change that is stored; the next fetch asks for later ones. */
  lastFetchInboxTime: number;
  numOfUnreadMessages: number;
}

const defaults: InboxState = { lastFetchInboxTime: 0, numOfUnreadMessages: 0 };

export const inbox = createSlice(() => defaults, {
  LOGGED_OUT: () => defaults,
  CHANGE_APP: () => defaults,
});
