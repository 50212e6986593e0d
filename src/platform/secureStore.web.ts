import { openDB, type DBSchema, type IDBPDatabase } from 'idb';

import type { SecureStore } from './secureStore.types';

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  content: ArrayBuffer;
}
interface VaultDatabase extends DBSchema {
  keys: { key: 'content' | 'names'; value: CryptoKey };
  entries: { key: string; value: Sealed };
}
interface Vault {
  database: IDBPDatabase<VaultDatabase>;
  contentKey: CryptoKey;
  nameKey: CryptoKey;
}

const utf8 = new TextEncoder();

/** The first start creates both keys. They can be used but never read, not even by this page. */
async function openVault(): Promise<Vault> {
  const database = await openDB<VaultDatabase>('app-vault', 1, {
    upgrade(created) {
      created.createObjectStore('keys');
      created.createObjectStore('entries');
    },
  });
  const [newContentKey, newNameKey] = await Promise.all([
    crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']),
    crypto.subtle.generateKey({ name: 'HMAC', hash: 'SHA-256' }, false, ['sign']),
  ]);
  // The keys are looked up and stored in one transaction, so that two pages that open together use the same keys.
  const transaction = database.transaction('keys', 'readwrite');
  let contentKey = await transaction.store.get('content');
  let nameKey = await transaction.store.get('names');
  if (!contentKey || !nameKey) {
    [contentKey, nameKey] = [newContentKey, newNameKey];
    await transaction.store.put(contentKey, 'content');
    await transaction.store.put(nameKey, 'names');
  }
  await transaction.done;
  return { database, contentKey, nameKey };
}

let opening: Promise<Vault> | undefined;
const vault = () => (opening ??= openVault());

/** The key of an entry in the database. It is always the same for a name, but does not reveal the name. */
async function placeOf({ nameKey }: Vault, name: string): Promise<string> {
  const digest = new Uint8Array(await crypto.subtle.sign('HMAC', nameKey, utf8.encode(name)));
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

async function seal({ contentKey }: Vault, name: string, value: string): Promise<Sealed> {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const text = utf8.encode(JSON.stringify([name, value]));
  return { iv, content: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, contentKey, text) };
}

async function unseal({ contentKey }: Vault, { iv, content }: Sealed): Promise<[string, string]> {
  const bytes = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, contentKey, content);
  return JSON.parse(new TextDecoder().decode(bytes)) as [string, string];
}

let last: Promise<unknown> = Promise.resolve();
/**
 * Runs the calls one after the other. Encryption takes longer for some values, so an older value could otherwise
 * overwrite a newer one.
 */
function inTurn<T>(work: (opened: Vault) => Promise<T>): Promise<T> {
  const turn = last.then(vault).then(work);
  last = turn.catch(() => undefined);
  return turn;
}

export const secureStore: SecureStore = {
  getItem: (key) =>
    inTurn(async (opened) => {
      const sealed = await opened.database.get('entries', await placeOf(opened, key));
      return sealed ? (await unseal(opened, sealed))[1] : null;
    }),
  setItem: (key, value) =>
    inTurn(async (opened) => {
      const sealed = await seal(opened, key, value);
      await opened.database.put('entries', sealed, await placeOf(opened, key));
    }),
  removeItem: (key) => inTurn(async (opened) => opened.database.delete('entries', await placeOf(opened, key))),
  keys: () =>
    inTurn(async (opened) => {
      const all = await opened.database.getAll('entries');
      return Promise.all(all.map(async (sealed) => (await unseal(opened, sealed))[0]));
    }),
  clear: () => inTurn((opened) => opened.database.clear('entries')),
};
