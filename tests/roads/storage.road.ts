/*
 * Checks what the app leaves in the browser's storage across reloads, sign-outs and failing
 * writes. `lookIntoStorage` flattens the storage into one searchable string and counts the
 * exportable keys, and `traces` reduces that to how many of three member texts are present. The
 * member tests start from `openWithMember`, which returns once all three texts are stored, so a
 * later count of 0 proves a removal and not an empty start. The first test works on
 * `window.facilities` directly and needs no sign-in.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import { openFacilities } from './facilities';
import { openPhone, type Phone } from './phone';
import { sendMessage } from './sendMessage';
import { signIn, signOut } from './signIn';
import { until } from './until';

/** Everything that the page can read in its storage: texts, and keys that it could export. */
const lookIntoStorage = ({ page }: Phone) =>
  page.evaluate(async () => {
    // Turns a request into a promise. The handlers are set in the same turn in which the request
    // is made, so its event cannot come too early.
    const answer = <Value>(request: IDBRequest<Value>) =>
      new Promise<Value>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    let content = JSON.stringify({ ...localStorage, ...sessionStorage });
    let keysToTake = 0;
    // Walks through a value of any shape. Keys are tested first, because a `CryptoKey` has no
    // entries of its own and would pass uncounted as a plain object. Bytes are decoded as text, so
    // a secret stored as unencrypted UTF-8 bytes is found as well. Property names are noted along
    // with values: the rows `[{ id: 'a' }]` add `0ida`.
    const note = (value: unknown): void => {
      if (value instanceof CryptoKey) keysToTake += Number(value.extractable);
      else if (value instanceof ArrayBuffer || ArrayBuffer.isView(value)) content += new TextDecoder().decode(value);
      else if (typeof value === 'object' && value !== null) Object.entries(value).flat().forEach(note);
      else content += String(value);
    };
    for (const { name } of await indexedDB.databases()) {
      // The log. Only builds for developers write one.
      if (name === 'app-files') continue;
      const database = await answer(indexedDB.open(name!));
      for (const store of database.objectStoreNames) {
        const rows = database.transaction(store).objectStore(store);
        // Both reads share one transaction. The second request is made directly after the first
        // has succeeded, while the transaction is still active; waiting for something else in
        // between could let it finish.
        note(await answer(rows.getAll()));
        note(await answer(rows.getAllKeys()));
      }
      // An open connection would hold up a later upgrade or deletion of this database by the app.
      database.close();
    }
    return { content, keysToTake };
  });

test('what is stored survives a reload, and secrets cannot be read from outside', async (context) => {
  const phone = await openFacilities(context);
  const secret = 'a-token-that-nobody-may-see';
  // The function runs in the page and cannot see the test's variables, so the token is passed as
  // an argument.
  await phone.page.evaluate(async (token) => {
    const { keyValueStore, secureStore, openEntityFile } = window.facilities;
    await keyValueStore.setItem('plain', 'ペロリン');
    await secureStore.setItem('jwtToken', token);
    const file = openEntityFile('road');
    await file.load();
    await file.commit([{ table: 'Store', key: 'a', row: { id: 'a', openedAt: new Date(5) } }], 3);
  }, secret);

  await phone.reopen();
  await phone.page.waitForFunction(() => 'facilities' in window);
  // `openedAt` was stored as `new Date(5)` and must come back as a real date: `getTime()` gives 5,
  // whereas a date turned into text would have no such method. The 3 is the version given to
  // `commit`.
  const found = await phone.page.evaluate(async () => {
    const { keyValueStore, secureStore, openEntityFile } = window.facilities;
    const { version, tables } = await openEntityFile('road').load();
    const opened = tables.Store?.[0]?.row.openedAt as Date;
    return [await keyValueStore.getItem('plain'), await secureStore.getItem('jwtToken'), version, opened.getTime()];
  });
  assert.deepEqual(found, ['ペロリン', secret, 3, 5]);

  const { content, keysToTake } = await lookIntoStorage(phone);
  // Finding the plain text comes first, because a search that finds nothing at all would also pass
  // the next check. That one covers the name `jwtToken` as well as its value.
  assert.ok(content.includes('ペロリン'), 'the search finds what is plain');
  assert.ok(!content.includes(secret) && !content.includes('jwtToken'));
  assert.equal(keysToTake, 0);
});

/** Only one member has these. */
const NAME = '山田 花子';
const LETTER = '花子さまだけのお知らせ';
const GIFT = '秘伝のもみだれ プレゼント';

/** How many of these texts are in the storage. */
async function traces(phone: Phone): Promise<number> {
  const { content } = await lookIntoStorage(phone);
  return [NAME, LETTER, GIFT].filter((words) => content.includes(words)).length;
}

const openTab = ({ page }: Phone, name: string) => page.getByRole('tab', { name, exact: true }).click();

async function openInbox(phone: Phone): Promise<void> {
  await openTab(phone, 'メッセージ');
  await phone.text('ポイント2倍ウィークのお知らせ').waitFor();
}

async function openUsedCoupons(phone: Phone): Promise<void> {
  await openTab(phone, 'クーポン');
  await openTab(phone, '利用履歴');
}

async function openWithMember(context: TestContext, options?: Parameters<typeof openPhone>[1]): Promise<Phone> {
  const phone = await openPhone(context, options);
  await sendMessage(phone, { id: 'letter', subject: LETTER });
  await signIn(phone.page);
  // Both pages are opened so that their contents reach the storage. The text can be on the screen
  // before it is written, hence the wait for all three traces.
  await openUsedCoupons(phone);
  await phone.text('生ビール 半額').waitFor();
  await openInbox(phone);
  await phone.text(LETTER).waitFor();
  await until(async () => (await traces(phone)) === 3);
  return phone;
}

test('a sign-out leaves nothing of the member in the storage', async (context) => {
  const phone = await openWithMember(context);
  // Meanwhile the app sends no request for the member. The platform would refuse it, which is an error of the page.
  await phone.control('next', { path: '/server/api/sessions/me/signOut', delay: 5000 });
  await signOut(phone.page);
  await until(async () => (await traces(phone)) === 0);
});

test('on a full phone the next member sees nothing of the last one, after a restart neither', async (context) => {
  const phone = await openWithMember(context, { expectedErrors: /Quota|cannot be stored/ });
  const { page, text } = phone;
  // Used twice: `evaluate` changes the page that is open now, and the init script the one after
  // `reopen`. The member's texts are already stored by then, so the app has to get rid of them
  // while `put` and `add` fail.
  const fill = () => {
    IDBObjectStore.prototype.put = IDBObjectStore.prototype.add = () => {
      throw new DOMException('The phone is full', 'QuotaExceededError');
    };
  };
  await page.evaluate(fill);
  await page.addInitScript(fill);
  await signOut(page);

  const seesOwn = async () => {
    await signIn(page, 'taro@pelorin.example', false);
    await openInbox(phone);
    // `count` does not wait, so this means something only because `openInbox` has already waited
    // for a message in the list.
    assert.equal(await page.getByText(LETTER).count(), 0);
    await openUsedCoupons(phone);
    await text('クーポンはありません。').waitFor();
  };
  await seesOwn();
  await phone.reopen();
  // The second round runs in a freshly loaded page, where nothing held in memory can hide what is
  // still stored.
  await seesOwn();
  assert.equal(await traces(phone), 0);
});
