/*
 * Writes credentials through the store, then opens its database directly to check that neither
 * names nor values are readable there, and that a freshly loaded module still gets them back.
 */
import { openDB } from 'idb';

import { secureStore } from './secureStore';

test('credentials survive a new start and are unreadable in the database', async () => {
  // Two writes share a key, the longer value first. Without a fixed order, its slower encryption
  // could let it overwrite 'secret-token'.
  await Promise.all([
    secureStore.setItem('jwtToken', 'a first and much longer token '.repeat(200)),
    secureStore.setItem('jwtToken', 'secret-token'),
    secureStore.setItem('sessionId', 'secret-session'),
  ]);

  const database = await openDB('app-vault');
  const contentKey = (await database.get('keys', 'content')) as CryptoKey;
  expect(contentKey.extractable).toBe(false);
  const entries = (await database.getAll('entries')) as { content: ArrayBuffer }[];
  const names = await database.getAllKeys('entries');
  // Latin-1 turns each byte into one character, so unencrypted text would show up in `visible`.
  const contents = entries.map(({ content }) => Buffer.from(content).toString('latin1'));
  const visible = JSON.stringify([names, contents]);
  expect(entries).toHaveLength(2);
  expect(visible).not.toMatch(/secret|jwtToken|sessionId/);
  database.close();

  // The isolated module starts without the first one's state, so it has to find its keys in the
  // database.
  await jest.isolateModulesAsync(async () => {
    const { secureStore: later } = jest.requireActual<{ secureStore: typeof secureStore }>('./secureStore');
    expect(await later.getItem('jwtToken')).toBe('secret-token');
    expect((await later.keys()).sort()).toEqual(['jwtToken', 'sessionId']);
    await later.clear();
  });
  expect(await secureStore.getItem('sessionId')).toBeNull();
});
