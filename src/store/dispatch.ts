import { isAction, type Middleware } from 'redux';

import type { AppAction } from './actionTypes';
import type { RootState } from './slices/slices';

export type GetState = () => RootState;
/** A function that the store runs. `dispatch` returns its result. */
export type Thunk<Result = unknown> = (dispatch: AppDispatch, getState: GetState) => Result;

/** An action or a list of actions. Empty places are skipped. */
export type Dispatchable = AppAction | undefined | void | readonly (AppAction | undefined)[];

export interface AppDispatch {
  <Result>(thunk: Thunk<Result>): Result;
  /**
   * Waits for the promise and dispatches its result. If it rejects, the caller gets the error and the state stays as it
   * is.
   */
  <Actions extends Dispatchable>(pending: PromiseLike<Actions>): Promise<Actions>;
  <Actions extends Dispatchable>(actions: Actions): Actions;
}

const runThunk: Middleware = (api) => (next) => (action) =>
  typeof action === 'function' ? action(api.dispatch, api.getState) : next(action);

const isPending = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined)?.then === 'function';

const awaitPending: Middleware = () => (next) => (action) =>
  isPending(action) ? Promise.resolve(action).then(next) : next(action);

const reduceEach: Middleware = () => (next) => {
  const reduce = (action: unknown) => {
    if (isAction(action)) return next(action);
    if (action !== undefined && action !== null) console.warn('Not an action:', typeof action);
    return action;
  };
  return (action) => (Array.isArray(action) ? action.map(reduce) : reduce(action));
};

/** The order matters. The elements of a list go straight to the slices, so each must be a plain action. */
export const stages = [runThunk, awaitPending, reduceEach];
