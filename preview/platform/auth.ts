/*
 * Answers sign-up, sign-in, password mail and session upgrade requests. Every successful sign-in
 * ends in `signedIn`, which notes the provider and issues the session token. A sign-up with an
 * email address and password creates a member, while one with a provider token finds, creates or
 * links a member. The handlers change the members in `call.data` in place, so their own checks
 * come before the first change. A refusal is thrown, not returned.
 */
import type { ApiResponse } from '#/core/api/types/response';
import type { SignInResponse } from '#/core/api/types/session';

import type { Member } from '../data';
import { isRecord, record, text, type JsonRecord } from '../json';
import { Refusal } from '../refusal';
import type { Call, Route } from '../router';
import { issueToken } from '../tokens';
import { createMember, findByEmail, sendMail } from './members';

/** Each refused sign-in has a code. The app uses it to choose the next step. */
const REFUSALS = {
  NEED_CONFIRM_CONNECT_EMAIL: 'ERR-LOGIN-001',
  PASSWORD_NEED_FOR_CONFIRM_CREDENTIALS: 'ERR-LOGIN-002',
  PASSWORD_INCORRECT: 'ERR-LOGIN-003',
  EMAIL_ALREADY_EXIST_WITH_PASSWORD: 'ERR-LOGIN-004',
  EMAIL_EXISTS_WITHOUT_CREDENTIALS: 'ERR-LOGIN-005',
  EMAIL_ALREADY_EXIST_NO_PASWORD: 'ERR-LOGIN-005',
  UNKNOWN_EMAIL_ADDRESS: 'ERR-LOGIN-006',
  EMAIL_NOT_REGISTERED_ON_PLATFORM: 'ERR-LOGIN-006',
  SOCIAL_ACCOUNT_CONFLICT_EMAIL: 'ERR-LOGIN-007',
} as const;

/**
 * Returns the refusal instead of throwing it. Callers write `throw refuse(...)`, so TypeScript
 * knows that the code after it has a member or a password.
 */
const refuse = (name: keyof typeof REFUSALS) => new Refusal(name, { errorCode: REFUSALS[name] });

const MIN_PASSWORD = 6;

/**
 * `lastProvider` is stored because `upgradeSession` reads it back later.
 */
function signedIn(call: Call, member: Member, provider: string): SignInResponse {
  member.lastProvider = provider;
  return { status: 0, jwtToken: issueToken(member.id, 'session', call.data.platform.sessionSeconds, call.now) };
}

/**
 * The provider is compared in lower case, so "LINE" works like "line". A missing provider becomes
 * empty text and ends as BAD_REQUEST in `signInByProvider`.
 */
function signUp(call: Call): SignInResponse {
  const body = record(call.body.json);
  const provider = text(body.provider).toLowerCase();
  return provider === 'platform' ? signUpByEmail(call, body) : signInByProvider(call, body, provider);
}

function signUpByEmail(call: Call, body: JsonRecord): SignInResponse {
  const email = text(body.emailAddress) || text(body.userId);
  const password = text(body.password);
  if (!/^\S+@\S+\.\S+$/.test(email) || password.length < MIN_PASSWORD) throw new Refusal('VALIDATION_ERROR');
  const known = findByEmail(call.data, email);
  if (known) {
    // The two codes separate members who can sign in with a password from those who have none.
    throw refuse(known.password ? 'EMAIL_ALREADY_EXIST_WITH_PASSWORD' : 'EMAIL_EXISTS_WITHOUT_CREDENTIALS');
  }
  const member = createMember(call.data, { email, password });
  sendMail(call.data, member, 'verify', call.now);
  return signedIn(call, member, 'platform');
}

/**
 * Tokens from the preview's provider page contain the account. For any other token, the token itself is the user id.
 */
function readProviderToken(token: string): { userId: string; email: string; displayName: string } {
  try {
    // The account is JSON in the second of the parts separated by dots. A token without dots makes
    // `JSON.parse` throw, and valid JSON without a `userId` falls through, so both reach the last
    // line.
    const account: unknown = JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString('utf8'));
    if (isRecord(account) && text(account.userId)) {
      return { userId: text(account.userId), email: text(account.email), displayName: text(account.displayName) };
    }
  } catch {
    // Not a token of the preview's provider page.
  }
  return { userId: token, email: '', displayName: '' };
}

function signInByProvider(call: Call, body: JsonRecord, provider: string): SignInResponse {
  const token = text(body.idToken) || text(body.accessToken);
  if (!['google', 'facebook', 'line', 'apple'].includes(provider) || !token) throw new Refusal('BAD_REQUEST');
  const { userId, email: providerEmail, displayName } = readProviderToken(token);
  // An existing link is looked for first, so a returning member needs neither an email address nor
  // a password.
  const linked = Object.values(call.data.members).find((member) => member.social[provider] === userId);
  if (linked) return signedIn(call, linked, provider);

  // An address in the request wins over the provider's.
  const email = text(body.emailAddress) || providerEmail;
  if (!email) throw refuse('NEED_CONFIRM_CONNECT_EMAIL');
  const known = findByEmail(call.data, email);
  if (!known) {
    // Only the provider's own address counts as verified. If the request names a different one,
    // the member gets the "verify" mail instead of "welcome".
    const emailVerified = email === providerEmail;
    const member = createMember(call.data, {
      email,
      emailVerified,
      name: displayName,
      social: { [provider]: userId },
    });
    sendMail(call.data, member, emailVerified ? 'welcome' : 'verify', call.now);
    return signedIn(call, member, provider);
  }
  // The link found here belongs to another user id, because the same id would have returned above.
  if (known.social[provider]) throw refuse('SOCIAL_ACCOUNT_CONFLICT_EMAIL');
  // Without a password there is nothing to compare, so the provider cannot be linked to this
  // member.
  if (!known.password) {
    throw refuse(
      Object.keys(known.social).length > 0 ? 'SOCIAL_ACCOUNT_CONFLICT_EMAIL' : 'EMAIL_ALREADY_EXIST_NO_PASWORD',
    );
  }
  const password = text(body.password);
  if (!password) throw refuse('PASSWORD_NEED_FOR_CONFIRM_CREDENTIALS');
  if (password !== known.password) throw refuse('PASSWORD_INCORRECT');
  // Reached only after the password matched. From now on this provider signs the member in through
  // `linked`.
  known.social[provider] = userId;
  return signedIn(call, known, provider);
}

function signIn(call: Call): SignInResponse {
  const body = record(call.body.json);
  const member = findByEmail(call.data, text(body.userId));
  if (!member) throw refuse('UNKNOWN_EMAIL_ADDRESS');
  // Must come before the comparison, because a password missing from the request is read as empty
  // text.
  if (!member.password) throw refuse('EMAIL_EXISTS_WITHOUT_CREDENTIALS');
  if (member.password !== text(body.password)) throw refuse('PASSWORD_INCORRECT');
  return signedIn(call, member, 'platform');
}

function forgotPassword(call: Call): ApiResponse {
  const member = findByEmail(call.data, text(record(call.body.json).emailAddress));
  if (!member) throw refuse('EMAIL_NOT_REGISTERED_ON_PLATFORM');
  sendMail(call.data, member, 'password', call.now);
  return { status: 0 };
}

/** The earlier app only had a session id. This exchanges it for a token, once. */
function upgradeSession(call: Call): SignInResponse {
  const sessionId = call.params.sessionId ?? '';
  const member = call.data.members[call.data.earlierSessions[sessionId] ?? ''];
  if (!member) throw new Refusal('UNKNOWN_SESSION', { http: 401, message: 'UNKNOWN_SESSION' });
  // Deleted only once the member is found. A second call with the same id gets the 401 above.
  delete call.data.earlierSessions[sessionId];
  return signedIn(call, member, member.lastProvider || 'platform');
}

export const authRoutes: Route[] = [
  { method: 'POST', path: '/api/auth/signup', open: signUp },
  { method: 'POST', path: '/api/auth/signin', open: signIn },
  { method: 'POST', path: '/api/auth/forgotPassword', open: forgotPassword },
  { method: 'POST', path: '/api/sessions/:sessionId/upgradeToJWTSecurity', open: upgradeSession },
];
