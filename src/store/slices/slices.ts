/*
 * Gathers the reducers of the slices under one key each and derives the types of the whole state
 * from that object. To add a slice, put its reducer into `coreReducers`; `SliceKey` and
 * `RootState` follow by themselves.
 */
import { cms } from './cms';
import { config } from './config';
import { connection } from './connection';
import { gallery } from './gallery';
import { inbox } from './inbox';
import { leftSessions } from './leftSessions';
import { navigator } from './navigator';
import { notification } from './notification';
import { photoGallery } from './photoGallery';
import { pin } from './pin';
import { product } from './product';
import { shopping } from './shopping';
import type { Reducer } from './slice';
import { store } from './store';
import { storeWistel } from './storeWistel';
import { subscription } from './subscription';
import { user } from './user';

export const coreReducers = {
  connection,
  config,
  inbox,
  user,
  leftSessions,
  store,
  pin,
  gallery,
  notification,
  navigator,
  subscription,
  cms,
  product,
  storeWistel,
  shopping,
  photoGallery,
};

export type SliceKey = keyof typeof coreReducers;
/**
 * Reads each state type out of its reducer, so the two cannot drift apart. An entry that is not a
 * `Reducer` becomes `never`.
 */
export type RootState = {
  [Key in SliceKey]: (typeof coreReducers)[Key] extends Reducer<infer State> ? State : never;
};
