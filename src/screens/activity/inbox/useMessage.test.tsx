/*
 * Counts the requests for a message body to check when `useMessage` fetches one. The headers are
 * stored first, then the same message is opened three times: without a stored body, with one, and
 * with a database that no longer returns it.
 */
import { renderHook, waitFor } from '@testing-library/react';

import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { Database } from '#/database/Database';
import { LocalDatabase } from '#/database/LocalDatabase';
import { store } from '#/store/store';
import { freshPlatform, moments } from '#tests/unit/platform';
import { inPage } from '#tests/unit/renderPage';

import { useMessage } from './useMessage';

jest.mock('#/core/utils/waiting', () => ({
  ...jest.requireActual<object>('#/core/utils/waiting'),
  // Skips the hook's wait for the page animation.
  sleep: () => Promise.resolve(),
}));

const platform = freshPlatform('hanako');
const id = 'message-person-hanako-1';

/** Opens the message, and returns how often its body was asked for until it was visible. */
async function requestsToRead(): Promise<number> {
  const path = `/getMessageById/${id}`;
  const { length: before } = await platform.requests(path);
  const { result, unmount } = renderHook(() => useMessage(id), { wrapper: inPage() });
  await waitFor(() => expect(result.current.content).toContain('肉の日'));
  // Content can be visible while a request is still running, so the count waits for its end.
  await waitFor(() => expect(result.current.query.isFetching).toBe(false));
  unmount();
  moments();
  return (await platform.requests(path)).length - before;
}

test('a body is fetched if the phone does not have it, or has lost it', async () => {
  await store.dispatch(fetchMessageHeaders('me', 'me'));
  LocalDatabase.save('Message', { id, readMarkLocal: true });
  // The calls run one after the other, so the second finds the body that the first one stored.
  expect([await requestsToRead(), await requestsToRead()]).toEqual([1, 0]);

  // An undefined body is read as an empty text, which enables the fetch although the message is
  // already read.
  jest.spyOn(Database, 'getMessageBody').mockResolvedValue(undefined);
  expect(await requestsToRead()).toBe(1);
});
