import { api } from '#/core/api/api';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import type { SignInResponse } from '#/core/api/types/session';
import { Failure, refusal, unlessRefused } from '#/core/failure';
import { waitAtMost } from '#/core/utils/waiting';
import { SIGN_IN_CANCELLED } from '#/platform/signIn.types';
import { R } from '#/resource/registry';
import { type StateAction, UserLoggedInAction, UserLoggedInV41Action } from '#/store/actionTypes';
import { store } from '#/store/store';
import { required } from '#/store/thunk';

import { lastCheckedInStoreOf } from '../session/sessionRecords';
import { endLeftSessions } from './signOut';
import { loadStartUpData, type Registration, type SessionMember, unregistered } from './startUpData';

async function sendPushToken(sessionId: string, deviceToken: string | undefined) {
  if (!deviceToken) return { registeredTokenOnServer: false };
  const registeredTokenOnServerDate = Date.now();
  return (await unlessRefused(api.updatePushToken(sessionId, deviceToken)))
    ? { registeredTokenOnServer: true, registeredTokenOnServerDate }
    : { registeredTokenOnServer: false };
}

/** How long a sign-in waits for the end of old sessions, in milliseconds. */
const PATIENCE = 2000;

async function completeSignIn(
  reply: SignInResponse,
  displayName?: string,
  deviceToken?: string,
): Promise<(StateAction | undefined)[]> {
  const { jwtToken } = reply;
  if (!jwtToken && reply.status !== 0) throw refusal(reply);
  const sessionId = reply.sessionId ?? 'me';
  // End old sessions first, so that an earlier member's messages stop coming to this phone.
  await waitAtMost(PATIENCE, store.dispatch(endLeftSessions()));
  const push = await sendPushToken(sessionId, deviceToken);
  const session = await api.getSessionInfo(sessionId);
  const { socialAccount } = session;
  const accounts = session.accounts ?? [];
  const person = required(session.person, 'PERSON_NOT_FOUND');
  const member: SessionMember = { sessionId, person, accounts };

  const logIn = (registration: Registration) =>
    UserLoggedInAction.of({
      id: person.id,
      inboxId: person.inboxId,
      sessionId,
      person,
      ...registration,
      providerId: socialAccount?.providerId,
      providerEmail: socialAccount?.providerEmail,
      providerUserId: socialAccount?.providerUserId,
      displayName: displayName || undefined,
      deviceToken,
      ...push,
      lastCheckedInStore: lastCheckedInStoreOf(accounts),
    });
  const keepToken = jwtToken ? UserLoggedInV41Action.of({ jwtToken }) : undefined;
  if (!R.Constants.fetchAllStoresInSplash) return [logIn(unregistered(accounts)), keepToken];
  const { storeList, registration, choices, currencyRules } = await loadStartUpData(member);
  return [...storeList, logIn(registration), ...choices, keepToken, currencyRules];
}

/**
 * The last step of every sign-in: opens the new session and loads what the app starts with. Returns all actions for one
 * dispatch, so that a failed sign-in leaves no trace.
 */
export async function loggedIn(
  reply: SignInResponse,
  displayName?: string,
  deviceToken?: string,
): Promise<StateAction[]> {
  const held = AuthenticationHolder.authentication;
  const own = reply.jwtToken ? { credentials: reply.jwtToken } : held;
  AuthenticationHolder.authentication = own;
  const isInForce = () => AuthenticationHolder.authentication === own;
  try {
    const actions = await completeSignIn(reply, displayName, deviceToken);
    // Another sign-in has taken over: its token must not be stored with this person.
    if (!isInForce()) throw new Failure('unexpected', SIGN_IN_CANCELLED);
    return actions.filter((action) => action !== undefined);
  } catch (error) {
    if (isInForce()) AuthenticationHolder.authentication = held;
    throw error;
  }
}
