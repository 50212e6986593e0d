import { signOutAction } from '#/action/signIn/signOut';
import { R } from '#/resource/registry';
import { UserSkipRegistrationAction } from '#/store/actionTypes';
import type { StoreAccess } from '#/store/thunk';

/**
 * For the start: a registration that the last run left unfinished ends in a sign-out, since the app has no screens for
 * a member without data. Where the form asks nothing there is nothing to finish.
 */
export function endUnfinishedRegistration({ dispatch, getState }: StoreAccess): void {
  const { isLoggedIn, isDataRegistered, customerData, sessionId } = getState().user;
  if (!isLoggedIn) return;
  dispatch(UserSkipRegistrationAction.of({ skipRegistration: true }));
  const isFinished = isDataRegistered || customerData?.length === 0;
  if (sessionId && !isFinished && !R.Constants.registerViaRetailer) void dispatch(signOutAction(sessionId));
}
