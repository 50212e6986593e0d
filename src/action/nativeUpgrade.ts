import { api } from '#/core/api/api';
import type { SignInResponse } from '#/core/api/types/session';
import { preferences } from '#/platform/preferences';
import type { AppAction } from '#/store/actionTypes';

import { loggedIn } from './signIn/loggedIn';

/** Set at the start, once the session of the earlier app has been taken over. */
export const UPGRADED_PREFERENCE = 'upgraded';

/** Some phones store a boolean as "true", others as "1". */
const isTrue = (text: string | null) => text === 'true' || text === '1';

let exchanged: { sessionId: string; jwtToken: string } | undefined;

/** Platforms with tokens exchange the earlier app's session for one. They do this only once. */
async function takeOver(sessionId: string): Promise<SignInResponse> {
  if (!api.upgradeToJWTSecurity) return { status: 0, sessionId };
  if (exchanged?.sessionId !== sessionId) {
    const { jwtToken } = await api.upgradeToJWTSecurity(sessionId);
    // Keep the token: if the sign-in fails after this, the retry needs it.
    exchanged = { sessionId, jwtToken };
  }
  return { status: 0, jwtToken: exchanged.jwtToken };
}

/** Signs in the member of the earlier app, once per installation. */
export async function upgradeNativeAppAction(
  sessionId: string | undefined,
  displayName?: string,
  deviceToken?: string,
): Promise<AppAction | AppAction[]> {
  const upgraded = await preferences.getItem(UPGRADED_PREFERENCE).catch(() => null);
  if (!sessionId || isTrue(upgraded)) return { type: 'NO_NEED_UPGRADE' };
  const actions = await loggedIn(await takeOver(sessionId), displayName, deviceToken);
  exchanged = undefined;
  return actions;
}
