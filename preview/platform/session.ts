/*
 * Answers the calls of a signed-in member about the session, check-in, notifications and the
 * membership itself. Push tokens and ended sessions are kept by session id, while PINs are kept by
 * their digits and point to the member. generatePin creates or reuses an entry in data.pins, and
 * pinStatus reports on it: the entry counts as used once it has a storeId. Profile data is shaped
 * by the functions of records.
 */
import { randomInt } from 'node:crypto';

import type { OperationReply } from '#/core/api/types/operations';

import { record, text } from '../json';
import type { MemberCall, Route } from '../router';
import { SECOND } from '../time';
import { issueToken } from '../tokens';
import { answeredFields, describeCustomer, describeEntry, describePerson, describeRetailer } from './records';

function sessionInfo({ data, member }: MemberCall): OperationReply<'getSessionInfo'> {
  // An empty lastProvider also falls back to 'platform'. If the member has no id for the provider,
  // the email address serves as providerUserId.
  const provider = member.lastProvider || 'platform';
  const social = member.social[provider];
  return {
    status: 0,
    person: describePerson(data, member),
    accounts: Object.values(member.accounts).map((account) => describeEntry(data, member, account)),
    socialAccount: {
      providerId: provider,
      providerEmail: member.email,
      providerUserId: social ?? member.email,
    },
  };
}

function signOut({ data, sessionId, now }: MemberCall): OperationReply<'signOut'> {
  // Push tokens belong to one session, so signing out here leaves the member's other sessions with
  // theirs.
  data.endedSessions[sessionId] = now;
  delete data.pushTokens[sessionId];
  return { status: 0 };
}

function updatePushToken({ data, sessionId, body }: MemberCall): OperationReply<'updatePushToken'> {
  data.pushTokens[sessionId] = text(record(body.json).token);
  return { status: 0 };
}

/**
 * Asking again returns the open PIN with its remaining time and doesn't extend it. A new one is
 * made only when the last was used or has expired.
 */
function generatePin({ data, member, now }: MemberCall): OperationReply<'generatePin'> {
  const lifetime = data.platform.pinSeconds;
  // A PIN stays valid until a till reads it, so that members can wait for their turn.
  const open = Object.entries(data.pins).find(
    ([, entry]) => entry.personId === member.id && !entry.storeId && entry.expiresAt > now,
  );
  let pin = open?.[0];
  if (!pin) {
    // The number is padded to four digits, so 42 becomes '0042'. A PIN is drawn again while its
    // entry hasn't expired, even a used one, since overwriting it would lose another check-in.
    // Expired entries may be overwritten.
    do pin = String(randomInt(0, 10_000)).padStart(4, '0');
    while ((data.pins[pin]?.expiresAt ?? 0) > now);
    data.pins[pin] = { personId: member.id, createdAt: now, expiresAt: now + lifetime * SECOND };
  }
  // Rounded up, so a PIN that is still valid never shows 0 seconds.
  const remaining = Math.ceil(((data.pins[pin]?.expiresAt ?? now) - now) / SECOND);
  return { status: 0, pin, maxLifeCycle: lifetime, remainingSeconds: remaining };
}

const UNKNOWN_PIN = 30;
const PIN_NOT_USED_YET = 31;

function pinStatus({ data, query, now, member }: MemberCall): OperationReply<'getStatusByPin'> {
  const pin = data.pins[query.get('pin') ?? ''];
  // A PIN of another member gets the same reply as one that doesn't exist. Expiry counts only for
  // an unused PIN, so a check-in can still be read after the time has run out.
  if (!pin || pin.personId !== member.id || (!pin.storeId && pin.expiresAt <= now)) {
    return { status: UNKNOWN_PIN, message: 'UNKNOWN_PIN' };
  }
  // Until the PIN is used it has no storeId, no store is found, and the app is told to keep
  // waiting.
  const store = data.stores[pin.storeId ?? ''];
  if (!store) return { status: PIN_NOT_USED_YET, message: 'PIN_NOT_CHECKED_IN' };
  // The member may have no account at the store's retailer. The check-in still succeeds, but the
  // reply has no customer. finishRegistrationData needs both the member's and the account's flag.
  const account = Object.values(member.accounts).find((entry) => entry.retailerId === store.retailerId);
  return {
    status: 0,
    checkedInStore: { id: store.id, namePublic: store.namePublic },
    ...(account
      ? {
          customer: {
            ...describeCustomer(data, member, account),
            finishRegistrationData: member.dataRegistered && account.dataRegistered,
          },
        }
      : {}),
    retailer: describeRetailer(data, store.retailerId),
  };
}

function memberCode({ data, member, now }: MemberCall): OperationReply<'generateJwtTokenForQR'> {
  const seconds = data.platform.qrSeconds;
  // The same number of seconds goes into the token and the reply, so the app can renew the code in
  // time.
  return { status: 0, jwtToken: issueToken(member.id, 'member-code', seconds, now), expiration: seconds };
}

function notificationSetting({ member, body }: MemberCall): OperationReply<'sendPushNotificationSetting'> {
  // Only an explicit false turns notifications off; a missing setting turns them on.
  member.notifications = record(body.json).notificationSubscription !== false;
  return { status: 0 };
}

function deleteMember({ data, member }: MemberCall): OperationReply<'deleteUser'> {
  delete data.members[member.id];
  // Open PINs point to the member by id, so they are removed too and can't lead to a member who is
  // gone.
  for (const [pin, entry] of Object.entries(data.pins)) if (entry.personId === member.id) delete data.pins[pin];
  return { status: 0 };
}

const person = ({ data, member }: MemberCall): OperationReply<'getPersionInfoInPlatform'> => ({
  status: 0,
  person: { ...describePerson(data, member), registrationData: answeredFields(data, member) },
});

export const sessionRoutes: Route[] = [
  { method: 'GET', path: '/api/sessions/me/info', member: sessionInfo },
  { method: 'POST', path: '/api/sessions/me/signOut', member: signOut },
  { method: 'POST', path: '/api/sessions/me/updatePushToken', member: updatePushToken },
  { method: 'POST', path: '/api/sessions/me/generatePin', member: generatePin },
  { method: 'POST', path: '/api/sessions/checkIn/status', member: pinStatus },
  { method: 'GET', path: '/api/sessions/me/generateJwtTokenForQR', member: memberCode },
  { method: 'POST', path: '/api/messageChannels/updateSubscriptions', member: notificationSetting },
  { method: 'GET', path: '/api/persons/me', member: person },
  { method: 'DELETE', path: '/api/persons/me', member: deleteMember },
];
