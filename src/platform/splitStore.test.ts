/*
 * Tests the split store against a keychain in memory that has the limits of phones and can fail
 * after a set number of writes. New stores over the same keychain stand for later starts of the
 * app.
 */
import { makeSplitStore } from './splitStore';

/** Refuses what phones refuse. After `failAfter` more writes it fails, as if the app had been killed. */
function makeKeychain() {
  const entries = new Map<string, string>();
  const keychain = {
    entries,
    failAfter: Infinity,
    get: async (key: string) => entries.get(key) ?? null,
    async set(key: string, value: string) {
      if (!/^[\w.-]+$/.test(key)) throw new Error(`Key refused: ${key}`);
      if (Buffer.byteLength(value) > 2048) throw new Error('Value refused');
      // With `failAfter` at 1, one write succeeds and the next one throws.
      if (keychain.failAfter-- <= 0) throw new Error('Killed');
      // The keychain stores UTF-8, which cannot hold half of a surrogate pair.
      entries.set(key, Buffer.from(value).toString());
    },
    async remove(key: string) {
      entries.delete(key);
    },
  };
  return keychain;
}

/**
 * One repeat takes 16 bytes in UTF-8 (4 × 3 + 4), so the text has 11,200 bytes and needs 6 pieces
 * of up to 2,000.
 */
const long = 'トークン😀'.repeat(700);

test('keeps any key and any length of value, and leaves nothing behind', async () => {
  const keychain = makeKeychain();
  const store = makeSplitStore(keychain);
  // The first two keys differ only in ":" and "_", which must not end in the same entry. The value
  // "1/2" looks like the head of a split text.
  const values: [string, string][] = [
    ['envs/pro:X_API_KEY', 'short'],
    ['envs/pro_X_API_KEY', ''],
    ['会員', long],
    ['会員', `${long}!`],
    ['jwt', '1/2'],
  ];
  // All calls start at once. The longer text for the repeated key must still win, because it was
  // set last.
  await Promise.all(values.map(([key, value]) => store.setItem(key, value)));
  const later = makeSplitStore(keychain);
  expect(await Promise.all([...new Map(values).keys()].map((key) => later.getItem(key)))).toEqual([
    ...new Map(values).values(),
  ]);
  await later.removeItem('jwt');
  expect(await later.keys()).toEqual(['envs/pro:X_API_KEY', 'envs/pro_X_API_KEY', '会員']);
  await later.clear();
  expect([...keychain.entries]).toEqual([]);
});

test('a value that cannot be read any more can be replaced', async () => {
  const keychain = makeKeychain();
  await makeSplitStore(keychain).setItem('token', long);
  const { get } = keychain;
  keychain.get = () => Promise.reject(new Error('Key lost'));
  await makeSplitStore(keychain).setItem('token', `${long}!`);
  keychain.get = get;
  expect(await makeSplitStore(keychain).getItem('token')).toBe(`${long}!`);
});

test('if the app is killed while it replaces a long value, the old value is still complete', async () => {
  const keychain = makeKeychain();
  await makeSplitStore(keychain).setItem('token', long);
  // The new value needs 5 pieces and then its head. Each of these limits therefore stops the work
  // before the head is replaced.
  for (const writes of [0, 1, 3]) {
    keychain.failAfter = writes;
    await expect(makeSplitStore(keychain).setItem('token', 'x'.repeat(9000))).rejects.toThrow('Killed');
    expect(await makeSplitStore(keychain).getItem('token')).toBe(long);
  }
});
