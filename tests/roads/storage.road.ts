import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openFacilities } from './facilities';

test('what is stored survives a reload, and secrets cannot be read from outside', async (context) => {
  const phone = await openFacilities(context);
  const secret = 'a-token-that-nobody-may-see';
  await phone.page.evaluate(async (token) => {
    const { keyValueStore, secureStore, openEntityFile } = window.facilities;
    await keyValueStore.setItem('plain', 'ペロリン');
    await secureStore.setItem('jwtToken', token);
    const file = openEntityFile('road');
    await file.load();
    file.commit([{ table: 'Store', key: 'a', row: { id: 'a', openedAt: new Date(5) } }], 3);
    await file.flush();
  }, secret);

  await phone.reopen();
  await phone.page.waitForFunction(() => 'facilities' in window);
  const found = await phone.page.evaluate(async () => {
    const { keyValueStore, secureStore, openEntityFile } = window.facilities;
    const { version, tables } = await openEntityFile('road').load();
    const opened = tables.Store?.[0]?.row.openedAt as Date;
    return [await keyValueStore.getItem('plain'), await secureStore.getItem('jwtToken'), version, opened.getTime()];
  });
  assert.deepEqual(found, ['ペロリン', secret, 3, 5]);

  const { content, keysToTake } = await phone.page.evaluate(async () => {
    const answer = <Value>(request: IDBRequest<Value>) =>
      new Promise<Value>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    let content = JSON.stringify({ ...localStorage, ...sessionStorage });
    let keysToTake = 0;
    const note = (value: unknown): void => {
      if (value instanceof CryptoKey) keysToTake += Number(value.extractable);
      else if (value instanceof ArrayBuffer || ArrayBuffer.isView(value)) content += new TextDecoder().decode(value);
      else if (typeof value === 'object' && value !== null) Object.entries(value).flat().forEach(note);
      else content += String(value);
    };
    for (const { name } of await indexedDB.databases()) {
      const database = await answer(indexedDB.open(name!));
      for (const store of database.objectStoreNames) {
        const rows = database.transaction(store).objectStore(store);
        note(await answer(rows.getAll()));
        note(await answer(rows.getAllKeys()));
      }
      database.close();
    }
    return { content, keysToTake };
  });
  assert.ok(content.includes('ペロリン'), 'the search finds what is plain');
  assert.ok(!content.includes(secret) && !content.includes('jwtToken'));
  assert.equal(keysToTake, 0);
});
