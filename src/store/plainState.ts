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

/** Checks each value: the state may hold anything that the platform once sent. */
function whoIsSignedIn({ isLoggedIn, isDataRegistered, person, humanCodeCouponIds, ...user }: UserState) {
  const known = texts.filter((name) => isText(user[name])).map((name) => [name, user[name]]);
  return {
    ...(Object.fromEntries(known) as Pick<UserState, (typeof texts)[number]>),
    isLoggedIn: isLoggedIn === true,
    isDataRegistered: isDataRegistered === true,
    person: isText(person?.id) ? { id: person.id } : undefined,
    humanCodeCouponIds: Array.isArray(humanCodeCouponIds) ? humanCodeCouponIds.filter(isText) : [],
    // An empty form needs no answers. Without it, the next start would sign the member out for an unfinished
    // registration.
    customerData: [],
    // Without accounts, the next start fetches everything that a sign-in fetches.
    accounts: undefined,
  };
}

/**
 * Keeps what no request can bring back: who is signed in, the sessions that still have to end, the developer settings,
 * and the countdown time, which the remote configuration sends only once. `connection` and `navigator` describe the
 * current run and stay too.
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
