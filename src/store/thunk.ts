import { Failure, reasonOf, SESSION_EXPIRED } from '#/core/failure';
import { getLogger } from '#/core/log/AppLogger';

import type { ValidationCode } from './actionTypes';
import type { AppDispatch, Dispatchable, GetState, Thunk } from './dispatch';
import { noteMember } from './signedInMember';

export interface StoreAccess {
  dispatch: AppDispatch;
  getState: GetState;
}
/** Once the member has signed out, `dispatch` does nothing. So nothing may depend on what it returns. */
export interface MemberAccess {
  dispatch: (action: Thunk | Dispatchable) => unknown;
  getState: GetState;
}
type Work<Access, Args extends unknown[], Result> = (store: Access, ...args: Args) => Promise<Result>;
type Creator<Args extends unknown[], Result> = (...args: Args) => Thunk<Promise<Result>>;

export function logFailure(name: string, error: unknown): void {
  getLogger().warn(name, reasonOf(error));
}

/** Throws if the state lacks a value that an action needs. */
export function required<Value>(value: Value | undefined | null | '', code: ValidationCode): Value {
  if (value === undefined || value === null || value === '') {
    throw new Failure(code === SESSION_EXPIRED ? 'expired' : 'unexpected', code);
  }
  return value;
}

/** For data that the caller can do without: logs a failure and resolves with undefined. */
export const optional = <Value>(name: string, work: Promise<Value> | undefined): Promise<Value | undefined> =>
  Promise.resolve(work).catch((error: unknown) => {
    logFailure(name, error);
    return undefined;
  });

/**
 * Makes an action creator from `work` and dispatches the result of `work`. After the dispatch, the caller gets the same
 * result, or the error.
 */
export function appAction<Args extends unknown[], Result extends Dispatchable>(
  name: string,
  work: Work<StoreAccess, Args, Result>,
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
  work: Work<MemberAccess, Args, Result>,
): Creator<Args, Result> {
  return (...args) =>
    (dispatch, getState) => {
      const isStillSignedIn = noteMember();
      const guarded = ((action: Thunk) => (isStillSignedIn() ? dispatch(action) : undefined)) as AppDispatch;
      return appAction(name, work)(...args)(guarded, getState);
    };
}
