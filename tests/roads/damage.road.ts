import { test, type TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';

import { openPhone, type Phone } from './phone';
import { signIn } from './signIn';

const NAME = '山田 花子';
const tabs = ['店舗情報', 'ポイント', 'メッセージ', 'クーポン', 'ホーム'];

/** A member who has read everything: the newest message would greet them after each start. */
async function openWithMember(context: TestContext): Promise<Phone> {
  const phone = await openPhone(context, { expectedErrors: /./ });
  const { members } = await phone.control<PlatformData>('data');
  const ids = Object.keys(members['person-hanako']!.messages);
  const messages = Object.fromEntries(ids.map((id) => [id, { read: true }]));
  await phone.control('data', { members: { 'person-hanako': { messages } } });
  await signIn(phone.page);
  await phone.text(NAME).waitFor();
  return phone;
}

/** Opens the app again with other values in what it has stored. */
async function reopenWith(phone: Phone, slice: string, changes: object): Promise<void> {
  // Starts no app, which would write over it.
  await phone.reopen('gallery=none');
  await phone.page.evaluate(
    async ([key, fields]) => {
      const answer = <Value>(request: IDBRequest<Value>) =>
        new Promise<Value>((resolve) => (request.onsuccess = () => resolve(request.result)));
      const database = await answer(indexedDB.open('app-values'));
      const texts = database.transaction('texts', 'readwrite').objectStore('texts');
      const entry = JSON.parse(await answer(texts.get(key))) as { fields: object };
      await answer(texts.put(JSON.stringify({ ...entry, fields: { ...entry.fields, ...fields } }), key));
      database.close();
    },
    [`root:${slice}`, changes] as const,
  );
  await phone.reopen();
}

test('an app that its stored state breaks is left by the button, and the member stays signed in', async (context) => {
  const phone = await openWithMember(context);
  const { page, text, button } = phone;
  const restart = page.getByRole('button', { name: 'アプリを再起動する' });
  await reopenWith(phone, 'gallery', { listMedia: {} });
  await restart.click();
  await text(NAME).waitFor();
  await phone.reopen();
  await text(NAME).waitFor();

  // Only the home: the other tabs can be used.
  await reopenWith(phone, 'user', { stampList: {} });
  await button('リトライ').waitFor();
  await page.getByRole('tab', { name: 'クーポン' }).click();
  await text('生ビール 半額').waitFor();
  await page.getByRole('tab', { name: 'ホーム' }).click();
  await button('リトライ').click();
  await restart.click();
  await text(NAME).waitFor();
});

test('a page that cannot be drawn has a way back, and the rest of the app stays', async (context) => {
  const phone = await openWithMember(context);
  const { page, seen, text, button } = phone;
  await reopenWith(phone, 'user', { providerUserId: 'x', providerId: {} });
  await seen('btn_top_left').click();
  await seen('btn_setting_profile_drawer').click();
  await button('リトライ').waitFor();
  await page.screenshot({ path: '/tmp/shots/page.png' });
  await page.setViewportSize({ width: 320, height: 568 });
  await page.screenshot({ path: '/tmp/shots/page-small.png' });
  await button('リトライ').click();
  await button('アプリを再起動する').waitFor();
  await page.screenshot({ path: '/tmp/shots/page-small2.png' });
  await page.setViewportSize({ width: 390, height: 844 });
  await page.screenshot({ path: '/tmp/shots/page2.png' });
  await button('戻る').click();
  await text(NAME).waitFor();
});

const oddities: { [name: string]: unknown } = {
  records: { odd: true },
  numbers: 7,
  'other texts': 'odd',
  nothing: null,
};

/** Every value in place of which another one comes. */
function changeAll(value: unknown, odd: unknown): unknown {
  if (Array.isArray(value) && value.length > 0) return value.map((entry) => changeAll(entry, odd));
  if (typeof value !== 'object' || value === null) return odd;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, changeAll(inner, odd)]));
}

for (const [name, odd] of Object.entries(oddities)) {
  test(`a platform that once sends ${name} for everything leaves the app whole`, async (context) => {
    const phone = await openWithMember(context);
    const { page } = phone;
    await page.route('**/server/api/**', async (route) => {
      const response = await route.fetch();
      const { status, ...reply } = (await response.json()) as { status?: number };
      await route.fulfill({ response, json: { status, ...(changeAll(reply, odd) as object) } });
    });
    for (const tab of tabs) {
      await page.getByRole('tab', { name: tab, exact: true }).click();
      await page.waitForTimeout(3000);
      await page.screenshot({ path: `/tmp/shots/${name}-${tab}.png` });
    }
    await phone.reopen();
    await page.waitForTimeout(8000);
    await page.screenshot({ path: `/tmp/shots/${name}-reopened.png` });
    await page.unroute('**/server/api/**');
    await phone.reopen();
    await page.waitForTimeout(8000);
    await page.screenshot({ path: `/tmp/shots/${name}-right.png` });
  });
}
