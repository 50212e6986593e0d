/*
 * Checks how loadEnvironments merges an edition's servers with the stored ones, and when the
 * session token is handed to the API. The tests share one store, and the first must find it
 * without environments, because only then does loadEnvironments treat the call as a first run.
 * Calling it again plays a later start of the app.
 */
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { Environment, EnvironmentConfig } from '#/resource/environment';
import { LoadConfigAction, LoggedOutAction, UserLoggedInV41Action } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';

import { loadEnvironments } from './environments';

const environment = (name: string, BASE_URL = `https://${name}.example`) => ({ name, BASE_URL }) as Environment;
/**
 * No environment is called "staging", so a test would notice if the table's choice were used.
 */
const table = (...envs: Environment[]): EnvironmentConfig => ({ envs, active: 'staging' });
const addresses = () => store.getState().config.envs.map(({ BASE_URL }) => BASE_URL);
beforeAll(() => persistor.ready);

test('an update brings new servers, and what a developer has added and chosen stays', () => {
  const first = table(environment('dev'), environment('pro'));
  loadEnvironments(first, store);
  // The build's flavour decides, not the table.
  expect(store.getState().config).toMatchObject({ active: 'dev', baseEnvs: first.envs });

  const mine = environment('mine');
  const { envs, baseEnvs } = store.getState().config;
  store.dispatch(LoadConfigAction.of({ baseEnvs, envs: [...envs, mine], active: 'mine' }));
  // The base list is unchanged, so the stored state is loaded as it stands, with "mine" at index
  // 2.
  loadEnvironments(first, store);
  expect([ConfigLoader.activeEnv(), addresses()[2]]).toEqual([mine, mine.BASE_URL]);

  const update = table(environment('dev', 'https://new.example'), environment('demo'), environment('pro'));
  // Two base servers were stored, so slice(2) of the kept list leaves just "mine", which goes
  // behind the new ones: dev, demo, pro, mine.
  loadEnvironments(update, store);
  expect(addresses()).toEqual([...update.envs, mine].map(({ BASE_URL }) => BASE_URL));
  expect([ConfigLoader.activeEnv(), store.getState().config.baseEnvs]).toEqual([mine, update.envs]);
});

test('a token is only sent to the environment that issued it', () => {
  const credentials = () => AuthenticationHolder.authentication?.credentials;
  const servers = table(environment('dev'), environment('pro'));
  store.dispatch(LoadConfigAction.of({ baseEnvs: servers.envs, envs: [...servers.envs], active: 'pro' }));
  loadEnvironments(servers, store);
  store.dispatch(UserLoggedInV41Action.of({ jwtToken: 'secret' }));
  // The token is read from the state when environments load, so this load after the sign-in passes
  // it on.
  loadEnvironments(servers, store);
  expect(credentials()).toBe('secret');
  ConfigLoader.changeEnv(servers.envs[0]!);
  expect(credentials()).toBeUndefined();
  // The next start begins with the environment that was chosen last.
  store.dispatch(LoadConfigAction.of({ baseEnvs: servers.envs, envs: [...servers.envs], active: 'dev' }));
  loadEnvironments(servers, store);
  expect(credentials()).toBeUndefined();
  // Leaving "pro" emptied the holder but not the state, so coming back restores the token.
  ConfigLoader.changeEnv(servers.envs[1]!);
  expect(credentials()).toBe('secret');
  store.dispatch(LoggedOutAction.of({ succeed: true }));
});
