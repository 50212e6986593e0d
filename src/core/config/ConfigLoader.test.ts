/*
 * Checks how ConfigLoader picks the active environment and which environments it lets go. The
 * loader is one shared object, so each test loads its own list first, and the callback records the
 * name of each environment announced.
 */
import type { Environment } from '#/resource/environment';

import { ConfigLoader } from './ConfigLoader';

jest.mock('#/core/appInfo', () => ({ AppInfo: { flavor: 'Staging' } }));

const named = (...names: string[]) => names.map((name) => ({ name }) as Environment);
const changes: (string | undefined)[] = [];
beforeEach(() => {
  // Emptied in place, because the callback pushes to this same array.
  changes.length = 0;
  ConfigLoader.onChangeEnv = ({ name }) => changes.push(name);
});

test.each([
  ['the build flavour on a first run', true, '', 'staging'],
  ['the kept name later', false, '', 'dev'],
  ['a forced name above all', true, 'pro', 'pro'],
])('%s decides the active environment', (_case, firstRun, forced, active) => {
  ConfigLoader.load({ envs: named('dev', 'staging', 'pro'), active: 'dev' }, firstRun, forced);
  expect([ConfigLoader.activeEnv()?.name, changes]).toEqual([active, [active]]);
});

test('an unknown name activates the first environment, and without any there is none', () => {
  ConfigLoader.load({ envs: named('dev', 'pro'), active: 'gone' }, false);
  expect(ConfigLoader.activeEnv()?.name).toBe('dev');
  // With an empty list nothing is announced, so the record keeps only the "dev" of the first load.
  ConfigLoader.load({ envs: [], active: 'dev' }, false);
  expect([ConfigLoader.activeEnv(), changes]).toEqual([undefined, ['dev']]);
});

test('only added environments can be removed, and the loaded list itself does not change', () => {
  const envs = named('dev', 'pro');
  const [own] = envs;
  const [added] = named('mine');
  // Loading as a first run sets the base list to these two. Otherwise the three of an earlier test
  // would remain, and the added one at index 2 would count as the edition's own.
  ConfigLoader.load({ envs, active: 'dev' }, true);
  ConfigLoader.add(added!);
  ConfigLoader.remove(own!);
  // Environments are compared by identity, so an equal copy removes nothing.
  ConfigLoader.remove({ ...added! });
  expect(ConfigLoader.envs).toEqual([...envs, added]);
  ConfigLoader.remove(added!);
  expect(ConfigLoader.envs).toEqual(envs);
  expect(envs).toHaveLength(2);
});
