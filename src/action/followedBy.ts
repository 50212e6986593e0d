import type { Dispatchable, GetState, Thunk } from '#/store/dispatch';
import { noteMember } from '#/store/signedInMember';

type Next<Args extends unknown[], Result> = (result: Result, getState: GetState, args: Args) => Thunk<Promise<unknown>>;

/**
 * Adds actions that start when the result of the first one is in the state, unless the member has signed out by then.
 * The caller does not wait for them and does not see their failures.
 */
export function followedBy<Args extends unknown[], Result extends Dispatchable>(
  action: (...args: Args) => Thunk<Promise<Result>>,
  ...following: Next<NoInfer<Args>, NoInfer<Result>>[]
): (...args: Args) => Thunk<Promise<Result>> {
  return (...args) =>
    async (dispatch, getState) => {
      const isStillSignedIn = noteMember();
      const result = await dispatch(action(...args));
      if (isStillSignedIn()) {
        // Actions log their failures themselves.
        for (const next of following) dispatch(next(result, getState, args)).catch(() => undefined);
      }
      return result;
    };
}
