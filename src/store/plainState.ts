import type { RootState } from './slices/slices';
import type { UserState } from './slices/user';

const texts = [
  'id',
  'inboxId',
  'sessionId',
  'jwtToken',
  'sessionHome',
  'displayName',
  'providerId',
  'providerEmail',
  'providerUserId',
  'tokenForBusiness',
] as const satisfies (keyof UserState)[];

const isText = (value: unknown): value is string => typeof value === 'string';

/** Each value is checked: the state may hold anything that the platform has once sent. */
function whoIsSignedIn({ isLoggedIn, isDataRegistered, person, humanCodeCouponIds, ...user }: UserState) {
  const known = texts.filter((name) => isText(user[name])).map((name) => [name, user[name]]);
  return {
    ...(Object.fromEntries(known) as Pick<UserState, (typeof texts)[number]>),
    isLoggedIn: isLoggedIn === true,
    isDataRegistered: isDataRegistered === true,
    person: isText(person?.id) ? { id: person.id } : undefined,
    humanCodeCouponIds: Array.isArray(humanCodeCouponIds) ? humanCodeCouponIds.filter(isText) : [],
    // A form that nobody has seen is no registration left unfinished.
    customerData: [],
    // So that the next start fetches what a sign-in brings.
    accounts: undefined,
  };
}

/**
 * What no request brings back: who is signed in, whose sessions have yet to end, what developers have set, and the time
 * that the remote configuration names only once. What tells of the present run stays for the rest of it.
 */
export function plainState(state: RootState, defaults: RootState): RootState {
  const { user, leftSessions, config, connection, navigator } = state;
  const { countDownTime } = state.subscription;
  return {
    ...defaults,
    connection,
    navigator,
    leftSessions,
    config,
    user: { ...defaults.user, ...whoIsSignedIn(user) },
    subscription: { ...defaults.subscription, ...(Number.isFinite(countDownTime) && { countDownTime }) },
  };
}
