/*
 * Checks that the fetch of message bodies goes on past a refused and a deleted message, and that
 * it sends no request for a body during a sign-out. Both tests load the headers into the database
 * first and pass a condition that stays true, so only the checks inside the loop can end it.
 */
import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { signOutAction } from '#/action/signIn/signOut';
import { Database } from '#/database/Database';
import { ActionOnMessageAction } from '#/store/actionTypes';
import { store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';

import { fetchBodies } from './useMessageBodies';

jest.mock('#/core/utils/waiting', () => ({
  ...jest.requireActual<object>('#/core/utils/waiting'),
  // The loop pauses before and after each message, three seconds in all. Resolving at once spares
  // the tests that wait.
  sleep: () => Promise.resolve(),
}));

const platform = freshPlatform('hanako');

test('a message that fails and a deleted one do not stop the others', async () => {
  const { sessionId = '', inboxId = '' } = store.getState().user;
  await store.dispatch(fetchMessageHeaders(sessionId, inboxId));
  const [newest, second, ...others] = Database.getMessages().map(({ id }) => id);
  store.dispatch(ActionOnMessageAction.of({ id: second!, perform: 'DELETE' }));
  await platform.refuse(`inboxes/me/getMessageById/${newest}`);

  await fetchBodies(store, () => true);
  const withBody = Database.getMessages()
    .read()
    .filter(({ id }) => Database.hasMessageBody(id));
  expect(others.length).toBeGreaterThan(0);
  expect(withBody.map(({ id }) => id)).toEqual(others);
  // The next run tries the failed one again.
  await fetchBodies(store, () => true);
  expect(await Database.getMessageBody(newest!)).toContain('肉の日');
});

test('nothing is fetched for a member who is being signed out', async () => {
  const { sessionId = '', inboxId = '' } = store.getState().user;
  await store.dispatch(fetchMessageHeaders(sessionId, inboxId));
  // Awaited only after the fetch, so that the loop runs while the sign-out is still under way.
  const leaving = store.dispatch(signOutAction(sessionId));
  await fetchBodies(store, () => true);
  await leaving;
  const sent = await platform.control<{ path: string }[]>('requests');
  expect(sent.filter(({ path }) => path.includes('getMessageById'))).toEqual([]);
});
