import type { Environment } from '#/resource/environment';

import type { RootState, SliceKey } from './slices/slices';
import { withStores } from './slices/store';

export type Secrets = { [name: string]: unknown };

/** How to store a slice that is not simply written as it is. */
export interface StoredForm<State> {
  /** The slice without secrets and without values that can be computed again. */
  open(state: State): Partial<State>;
  /** The values that only the secure store may hold. */
  secrets?(state: State): Secrets;
  /** Missing fields of `open` already have their defaults. */
  join(open: State, secrets: Secrets): State;
}

const credentialNames = [
  'X_AUTH_TOKEN',
  'X_API_KEY',
  'APPOINTMENT_KEY',
  'GOOGLE_CLIENT_ID',
  'GOOGLE_WEB_CLIENT_ID',
] as const satisfies (keyof Environment)[];

function withoutCredentials(environments: readonly Environment[]): Environment[] {
  return environments.map((environment) => {
    const copy: Partial<Environment> = { ...environment };
    for (const name of credentialNames) delete copy[name];
    return copy as Environment;
  });
}

/** Credentials by environment name. */
function credentialsOf(environments: readonly Environment[]): Secrets {
  const byName: Secrets = {};
  for (const environment of environments) {
    byName[environment.name] ??= Object.fromEntries(credentialNames.map((name) => [name, environment[name]]));
  }
  return byName;
}

function withCredentials(environments: readonly Environment[], byName: unknown): Environment[] {
  const credentials = (byName ?? {}) as { [name: string]: Partial<Environment> };
  return environments.map((environment) => ({ ...environment, ...credentials[environment.name] }));
}

export const storedForms: { [Key in SliceKey]?: StoredForm<RootState[Key]> } = {
  user: {
    open: ({ sessionId, jwtToken, tokenForBusiness, ...open }) => open,
    secrets: ({ id, sessionId, jwtToken, tokenForBusiness }) => ({ id, sessionId, jwtToken, tokenForBusiness }),
    // On a full phone only one of the two entries may have been written. The other one then belongs to an earlier
    // member, so nobody is signed in.
    join: (open, { id = open.id, ...secrets }) => ({
      ...open,
      ...secrets,
      isLoggedIn: open.isLoggedIn && id === open.id,
    }),
  },
  leftSessions: {
    open: () => ({}),
    secrets: ({ waiting }) => (waiting.length > 0 ? { waiting } : {}),
    join: (open, secrets) => ({ ...open, ...secrets }),
  },
  pin: {
    open: ({ currentPIN, ...open }) => open,
    secrets: ({ currentPIN }) => ({ currentPIN }),
    join: (open, secrets) => ({ ...open, ...secrets }),
  },
  config: {
    open: ({ envs, baseEnvs, ...open }) => ({
      ...open,
      envs: withoutCredentials(envs),
      baseEnvs: withoutCredentials(baseEnvs),
    }),
    secrets: ({ envs, baseEnvs }) => ({ envs: credentialsOf(envs), baseEnvs: credentialsOf(baseEnvs) }),
    join: (open, secrets) => ({
      ...open,
      envs: withCredentials(open.envs, secrets.envs),
      baseEnvs: withCredentials(open.baseEnvs, secrets.baseEnvs),
    }),
  },
  store: {
    // Each store also stands under each of its brands. Storing thousands of them once is enough.
    open: (state) => ({ ...state, brands: state.brands.map(({ stores, ...brand }) => brand) }),
    join: (open) => ({ ...open, brands: withStores(open.brands, open.stores) }),
  },
};
