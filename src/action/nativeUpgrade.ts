import { ApiService } from '#/core/api/ApiService';
import type { SignInResponse } from '#/core/api/types/session';
import { accepted, refusal } from '#/core/failure';
import { preferences } from '#/platform/preferences';
import type { AppAction } from '#/store/actionTypes';

import { loggedIn } from './signIn/loggedIn';

/** Set by the start-up once the earlier app's session has been taken over. */
export const UPGRADED_PREFERENCE = 'upgraded';

/** Phones differ in how they write a boolean as a text. */
const isTrue = (text: string | null) => text === 'true' || text === '1';

let exchanged: { sessionId: string; jwtToken: string } | undefined;

/** Platforms that know members by a token exchange the earlier app's session for one, a single time. */
async function takeOver(sessionId: string): Promise<SignInResponse> {
  if (!ApiService.upgradeToJWTSecurity) return { status: 0, sessionId };
  if (exchanged?.sessionId !== sessionId) {
    const reply = accepted(await ApiService.upgradeToJWTSecurity(sessionId));
    if (!reply.jwtToken) throw refusal(reply);
    // Kept for the case that the sign-in fails after this and is tried again.
    exchanged = { sessionId, jwtToken: reply.jwtToken };
  }
  return { status: 0, jwtToken: exchanged.jwtToken };
}

/** Signs the member of the earlier app in, once in the life of an installation. */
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
