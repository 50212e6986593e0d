/*
 * Damages what the app has stored or what the platform answers, and checks that the member gets
 * back to a working, signed-in app. Every case starts with `openWithMember`, so the name on the
 * home screen shows that the session has survived. Stored values are changed by `reopenWith`,
 * while the answers pass through a route that rewrites them with `changeAll`. After bad answers
 * the app is opened once more with true ones, and each tab must show its text from `tabs`.
 */
import { test, type TestContext } from 'node:test';

import { openPhone, type Phone } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

const NAME = '山田 花子';
/** A text that the member finds on each tab. */
const tabs = {
  店舗情報: '03-0129-1001',
  ポイント: '1280',
  メッセージ: 'ポイント2倍ウィークのお知らせ',
  クーポン: '生ビール 半額',
  ホーム: NAME,
};

async function openWithMember(context: TestContext): Promise<Phone> {
  const phone = await openPhone(context, { expectedErrors: /./ });
  await readMessages(phone);
  await signIn(phone.page);
  await phone.text(NAME).waitFor();
  return phone;
}

/** Changes values in what the app has stored, and opens the app again. */
async function reopenWith(phone: Phone, slice: string, changes: object): Promise<void> {
  // This page starts no app. A running app would overwrite the changes.
  await phone.reopen('gallery=none');
  // The merge is shallow: stored fields `{ a: 1, b: 2 }` with the changes `{ b: {} }` become `{ a:
  // 1, b: {} }`. Fields that are not named keep their values, the session among them if it is in
  // the same slice.
  await phone.page.evaluate(
    async ([key, fields]) => {
      const answer = <Value>(request: IDBRequest<Value>) =>
        new Promise<Value>((resolve) => (request.onsuccess = () => resolve(request.result)));
      const database = await answer(indexedDB.open('app-values'));
      // Reading and writing share one transaction. It stays open because the code in between
      // awaits only its own request; waiting for anything else there would let it commit before
      // the `put`.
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
  // Opening once more shows that the restart also got rid of the damage in storage, not just in
  // the running app.
  await phone.reopen();
  await text(NAME).waitFor();

  // Only the home is affected. The other tabs still work.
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
  const { seen, text, button } = phone;
  await reopenWith(phone, 'user', { providerUserId: 'x', providerId: {} });
  await seen('btn_top_left').click();
  await seen('btn_setting_profile_drawer').click();
  await button('リトライ').click();
  await button('アプリを再起動する').waitFor();
  await button('戻る').click();
  await text(NAME).waitFor();
});

/** Changes all values at once, except the status that says whether there is an answer. */
function changeAll(value: unknown, odd: unknown): unknown {
  // An empty list is not caught here and ends as an empty record. With 7 as `odd`, `{ a: [1, { b:
  // 'x' }], c: [] }` becomes `{ a: [7, { b: 7 }], c: {} }`.
  if (Array.isArray(value) && value.length > 0) return value.map((entry) => changeAll(entry, odd));
  if (typeof value !== 'object' || value === null) return odd;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, changeAll(inner, odd)]));
}

const lists = ['sessions/me/info', 'storeList', 'fetchMessageHeaders', 'coupons', 'contents'];

for (const [name, odd] of Object.entries({ records: { odd: true }, numbers: 7, texts: 'odd', nothing: null })) {
  test(`a platform that once sends ${name} in place of all values leaves the app whole`, async (context) => {
    const phone = await openWithMember(context);
    const { page, text } = phone;
    const answered = new Set<string>();
    await page.route('**/server/api/**', async (route) => {
      const response = await route.fetch();
      // The status is taken out first and put back unchanged, so the app treats the reply as an
      // answer and reads the odd values.
      const { status, ...reply } = (await response.json()) as { status?: number };
      await route.fulfill({ response, json: { status, ...(changeAll(reply, odd) as object) } });
      answered.add(route.request().url());
    });
    const openTab = (tab: string) => page.getByRole('tab', { name: tab, exact: true }).click();
    await phone.reopen();
    for (const tab of Object.keys(tabs)) await openTab(tab);
    // An address is added only after its changed reply was delivered. Going on before each of
    // these lists has been hit could leave some screens untried.
    await until(() => lists.every((path) => [...answered].some((url) => url.includes(path))));

    await page.unrouteAll({ behavior: 'ignoreErrors' });
    await phone.reopen();
    for (const [tab, words] of Object.entries(tabs)) {
      await openTab(tab);
      await text(words).waitFor();
    }
  });
}
