/*
 * Keeps one connection flag; an action that leaves out `isConnected` sets it to false.
 */
import { changed, createSlice } from './slice';

export interface ConnectionState {
  isConnected: boolean;
}

export const connection = createSlice<ConnectionState>(() => ({ isConnected: false }), {
  CONNECTIVITY_CHANGE: (state, { isConnected = false }) => changed(state, { isConnected }),
});
