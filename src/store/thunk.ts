import { reasonOf } from '#/core/failure';
import { getLogger } from '#/core/log/AppLogger';

import type { AppDispatch, Dispatchable, GetState, Thunk } from './dispatch';
import { noteMember } from './signedInMember';

export interface StoreAccess {
  dispatch: AppDispatch;
  getState: GetState;
}
type Work<Args extends unknown[], Result> = (store: StoreAccess, ...args: Args) => Promise<Result>;
type Creator<Args extends unknown[], Result> = (...args: Args) => Thunk<Promise<Result>>;

export function logFailure(name: string, error: unknown): void {
  getLogger().warn(name, reasonOf(error));
}

/**
 * Makes an action creator from `work` and dispatches the result of `work`. After the dispatch, the caller gets the same
 * result, or the error.
 */
export function appAction<Args extends unknown[], Result extends Dispatchable>(
  name: string,
  work: Work<Args, Result>,
): Creator<Args, Result> {
  return (...args) =>
    async (dispatch, getState) => {
      try {
        const result = await work({ dispatch, getState }, ...args);
        dispatch(result);
        return result;
      } catch (error) {
        logFailure(name, error);
        throw error;
      }
    };
}

/**
 * The same for work on behalf of the signed-in member. If they sign out before the work ends, its dispatches and its
 * result are dropped.
 */
export function memberAction<Args extends unknown[], Result extends Dispatchable>(
  name: string,
  work: Work<Args, Result>,
): Creator<Args, Result> {
  return (...args) =>
    (dispatch, getState) => {
      const isStillSignedIn = noteMember();
      const guarded = ((action: Thunk) => (isStillSignedIn() ? dispatch(action) : undefined)) as AppDispatch;
      return appAction(name, work)(...args)(guarded, getState);
    };
}
