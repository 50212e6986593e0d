/*
 * Checks that a member's session does not follow the app to another server. Two test platforms
 * play the old and the new server: the member signs in at the first, the sign-out there is made to
 * fail, and the environment then changes in one of three ways. After the retry, the old server
 * must have received a sign-out and the new one nothing.
 */
import { endLeftSessions } from '#/action/signIn/signOut';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { sleep } from '#/core/utils/waiting';
import type { Environment } from '#/resource/environment';
import { ConnectivityChangeAction } from '#/store/actionTypes';
import { store } from '#/store/store';
import { freshPlatform, openPlatform, signIn } from '#tests/unit/platform';

import { addEnvironment, editEnvironment, removeEnvironment, selectEnvironment } from './environmentChanges';

let typed: Awaited<ReturnType<typeof openPlatform>>;
beforeAll(async () => {
  typed = await openPlatform();
});
afterAll(() => typed.close());
// Opened after `typed`, so the app is connected to this one.
const platform = freshPlatform();
// Each case begins with the same list of servers.
let first: Pick<typeof ConfigLoader, 'envs' | 'active'> | undefined;
beforeEach(() => {
  // Captured once, before the first case. The later cases get the same values back, whatever the
  // earlier ones added, edited or removed.
  first ??= { envs: ConfigLoader.envs, active: ConfigLoader.active };
  Object.assign(ConfigLoader, first);
});

/**
 * Keeps the name and changes only the address, so the same name then stands for the second server.
 */
const moved = (environment: Environment): Environment => ({ ...environment, BASE_URL: `${typed.origin}/server` });

test.each<[string, (home: Environment) => void]>([
  ['another server', (home) => void store.dispatch(selectEnvironment({ ...moved(home), name: 'other' }))],
  ['another address of the same server', (home) => void store.dispatch(editEnvironment(home, moved(home)))],
  [
    'a new server under the name of a removed one',
    (home) => {
      // `removeEnvironment` returns early for a server that was not added by hand, so the check is
      // answered with true for this one call.
      jest.spyOn(ConfigLoader, 'isAdded').mockReturnValueOnce(true);
      store.dispatch(removeEnvironment(home));
      store.dispatch(addEnvironment(moved(home)));
    },
  ],
])('%s gets nothing of the member, not even a sign-out that has failed at the old server', async (_case, change) => {
  await signIn('hanako');
  const home = ConfigLoader.activeEnv()!;
  // Keeps the list from running empty when a case removes `home`, because the first remaining
  // entry then becomes active.
  ConfigLoader.add({ ...home, name: 'spare' });
  await platform.control('next', { path: '/server/api/sessions/me/signOut', status: 500, body: { status: 500 } });
  change(home);
  const { isLoggedIn, jwtToken } = store.getState().user;
  expect([isLoggedIn, jwtToken]).toEqual([false, undefined]);
  // Reports a connection before the retry of the sign-outs that are still waiting.
  store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));
  await store.dispatch(endLeftSessions());
  // The old server must get the sign-out. If it does not, the test times out.
  while ((await platform.requests('/signOut')).length === 0) await sleep(10);
  expect(await typed.requests('')).toEqual([]);
});
