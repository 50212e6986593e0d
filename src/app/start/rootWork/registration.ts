import { signOutAction } from '#/action/signIn/signOut';
import { R } from '#/resource/registry';
import { UserSkipRegistrationAction } from '#/store/actionTypes';
import type { StoreAccess } from '#/store/thunk';

/**
 * Signs out a member who did not finish the registration in the last run, because the app has no screens for a member
 * without data. If the form has no fields, the registration counts as finished.
 */
export function endUnfinishedRegistration({ dispatch, getState }: StoreAccess): void {
  const { isLoggedIn, isDataRegistered, customerData, sessionId } = getState().user;
  if (!isLoggedIn) return;
  dispatch(UserSkipRegistrationAction.of({ skipRegistration: true }));
  const isFinished = isDataRegistered || customerData?.length === 0;
  if (sessionId && !isFinished && !R.Constants.registerViaRetailer) void dispatch(signOutAction(sessionId));
}
