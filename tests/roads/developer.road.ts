/*
 * Exercises the developer tools: sharing logs, sending a report, switching to another server and
 * choosing an edition. The tools open by a long touch, which `hold` ends only when the expected
 * element appears. Switching uses a second preview server from `openServer`, entered with
 * `addServer` and picked with `chooseServer`; the request logs of both servers then show who heard
 * what. Events such as downloads and sign-out requests are awaited from before the action that
 * causes them, because Playwright reports only those that come after the wait began.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import { touch } from './fingers';
import { openPhone, type Phone } from './phone';
import { refuseSharing } from './refuseSharing';
import { signIn } from './signIn';

interface Sent {
  path: string;
  body: { blocks?: { type: string }[]; files?: { file?: { name: string } } } | null;
}

/** Keeps a finger on the target until `answer` is visible. */
async function hold(target: Locator, answer: Locator): Promise<void> {
  // The touch has no fixed length: lifting before the answer shows could end it too early on a
  // slow machine.
  const finger = await touch(target);
  await answer.waitFor();
  await finger.lift();
}

/** Holds the signature below the menu. In an edition with settings instead of a menu, it is below the settings. */
async function openTools({ page, button, text }: Phone, way: 'メニュー' | '設定' = 'メニュー'): Promise<void> {
  await button(way).click();
  await hold(text('supported by'), page.getByRole('heading', { name: 'Developer mode' }));
}

for (const size of ['usual', 'small'] as const) {
  test(`logs are read and shared, and a report says whether it arrived: ${size}`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors: /ERR_INTERNET_DISCONNECTED|Failed to load/ });
    const { page, seen, text, button, back, setOnline, told } = phone;
    // Each call reads the whole log again, so earlier attempts are still in it. The ending
    // `files.upload` selects the path `/api/files.upload`.
    const chat = async (ending: string) =>
      (await phone.control<Sent[]>('requests')).filter(({ path }) => path === `/api/${ending}`);
    await seen('btn_require_login').waitFor();
    await openTools(phone);

    await text('Device Logs').click();
    await text('[FA] screenName ホーム').waitFor();
    const download = page.waitForEvent('download');
    await button('Share device logs').click();
    assert.equal((await download).suggestedFilename(), 'Share device logs.txt');
    // From here on the same button must lead to a message instead of a download.
    await refuseSharing(page);
    await button('Share device logs').click();
    await told('The share sheet is busy');
    await back();

    await text('Report a problem').click();
    const description = page.getByPlaceholder('what steps');
    await description.fill('The list stays empty.');
    const chooser = page.waitForEvent('filechooser');
    await button('Photo library').click();
    await (await chooser).setFiles({ name: 'clip.mp4', mimeType: 'video/mp4', buffer: Buffer.from('film') });
    await button('Remove clip.mp4').waitFor();
    const send = () => button('SENT REPORT').click();
    // The report is sent three times: without a network, with a refusal from the server, and with
    // success. The form stays open after both failures, so the later attempts send the same text
    // and file.
    await setOnline(false);
    await send();
    await told('ネットワーク要求が失敗しました');
    await setOnline(true);
    // The refusal is held back for half a second, which leaves time to press "back" while the
    // report is still on its way.
    await phone.control('next', {
      path: '/api/chat.postMessage',
      body: { ok: false, error: 'is_archived' },
      delay: 500,
    });
    await send();
    // "Back" does nothing while the report is being sent.
    await back();
    await told('Error: is_archived');
    assert.equal(await description.inputValue(), 'The list stays empty.');

    await send();
    await text('Thank You').waitFor();
    // The refused attempt is in the log too, so only the last message belongs to the report that
    // arrived.
    const [message] = (await chat('chat.postMessage')).slice(-1);
    assert.deepEqual(
      message?.body?.blocks?.map(({ type }) => type),
      ['header', 'section', 'context', 'divider'],
    );
    // The last two uploads are the clip and the logs, in whichever order they came. Sorting puts
    // `clip.mp4` before `logs_`, so one pattern fits both orders.
    const names = (await chat('files.upload')).slice(-2).map(({ body }) => body?.files?.file?.name);
    assert.match(names.sort().join(), /^clip\.mp4,logs_[\d-]+_\.txt$/);
    await button('閉じる').click();
    await description.waitFor({ state: 'detached' });
  });
}

/** Another platform server, and the requests that it has received. */
async function openServer(context: TestContext) {
  // Port 0 lets the system choose a free port, so servers of parallel runs do not collide. The
  // real port is known only once the server has started.
  const server = await startPreview({ port: 0, app: async (_request, response) => void response.end() });
  context.after(() => server.close());
  // An address with a dot, because the form requires one.
  const address = `http://127.0.0.1:${server.port}`;
  const heard = async () => (await (await fetch(`${address}/_control/requests`)).json()) as Sent[];
  return { address, heard };
}

/** Starts on the page of the developer tools and adds the server to the list. Then the list is in front. */
async function addServer({ page, text, button, back }: Phone, address: string): Promise<void> {
  await text('Environment', { exact: true }).click();
  await button('Edit').click();
  await button('Add').click();
  await page.getByRole('textbox', { name: 'name' }).fill('mine');
  await page.getByRole('textbox', { name: 'BASE_URL' }).fill(`${address}/server`);
  // Only BASE_URL was typed; the form must have derived this address from it.
  assert.match(await page.getByRole('textbox', { name: 'CUSTOMER_URL' }).inputValue(), new RegExp(`^${address}/`));
  await button('Save').click();
  // The form has to be gone before going back, or that step could act on the form instead of the
  // page under it.
  await page.getByRole('textbox', { name: 'BASE_URL' }).waitFor({ state: 'detached' });
  await back();
}

async function chooseServer(page: Page, name: string): Promise<void> {
  const server = page.getByRole('radio', { name });
  // The combined locator matches the same radio button only once it is checked, so the finger
  // stays down until the choice has been made.
  await hold(server, server.and(page.locator('[aria-checked=true]')));
}

/** The token of the session that the app ends. */
async function tokenOfSignOut(page: Page, origin: string): Promise<string> {
  // Call this before the step that ends the session, and await the result after it. A request sent
  // earlier would be missed.
  const signOut = await page.waitForRequest(`${origin}/server/api/sessions/me/signOut`);
  // Splitting `Bearer abc` gives an empty text and `abc`, and the second is the token. Without the
  // header there is no second part, and the assertion fails.
  const [, token] = signOut.headers().authorization?.split('Bearer ') ?? [];
  assert.ok(token, 'nobody’s session was ended');
  return token;
}

for (const size of ['usual', 'small'] as const) {
  test(`no server hears of the member of another one: ${size}`, async (context) => {
    const { address, heard } = await openServer(context);
    const phone = await openPhone(context, { size, expectedErrors: /Failed to fetch/ });
    const { page, seen, text, button, setOnline } = phone;
    const prompt = seen('btn_require_login');
    await signIn(page);
    await openTools(phone);
    await addServer(phone, address);
    const first = tokenOfSignOut(page, phone.origin);
    await chooseServer(page, 'MINE');
    const firstToken = await first;
    await button('Save').click();
    await prompt.waitFor();
    const sent = await heard();
    assert.ok(sent.some(({ path }) => path.endsWith('/storeList')));
    // The whole log is searched as text, so the token is found in whatever field it was recorded.
    assert.ok(!JSON.stringify(sent).includes(firstToken));

    // Back to the first server, but offline. The app ends the session on the second server as soon as it is online
    // again.
    await signIn(page);
    await openTools(phone);
    await text('Environment', { exact: true }).click();
    await setOnline(false);
    await chooseServer(page, 'DEV');
    await button('Save').click();
    await prompt.waitFor();
    // The wait begins while the phone is still offline, so the request that follows the return of
    // the network cannot slip past.
    const second = tokenOfSignOut(page, address);
    await setOnline(true);
    const secondToken = await second;
    // Signing in again first makes sure that the app has been talking to the first server before
    // its log is searched for the token of the second.
    await signIn(page);
    assert.ok(!JSON.stringify(await phone.control<Sent[]>('requests')).includes(secondToken));
  });

  test(`the tools open before the app could ever start, and lead to a server that answers: ${size}`, async (context) => {
    const { address } = await openServer(context);
    // The page starts no app, so the fault exists before the very first start.
    const phone = await openPhone(context, { size, query: 'gallery=none', expectedErrors: /Failed to load|ERR_/ });
    const { page, text, button, back } = phone;
    const retry = button('再接続');
    // Only the first server is cut off. The added one has another origin, so the pattern does not
    // match it and its answers get through.
    await page.route(`${phone.origin}/server/**`, (route) => route.abort());
    await phone.reopen();
    await retry.waitFor();
    const tools = page.getByRole('heading', { name: 'Developer mode' });
    // The app has not got as far as a menu, so `openTools` cannot be used; here the touch is on
    // the page itself.
    await hold(page.locator('body'), tools);
    await text('Device Logs').click();
    await text(/BEFORE GET .*storeList/).waitFor();
    await back();
    await tools.waitFor();
    await back();
    await retry.waitFor();

    await hold(page.locator('body'), tools);
    await addServer(phone, address);
    await chooseServer(page, 'MINE');
    await button('Save').click();
    await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
  });
}

test('a build with several editions begins with the choice, and runs as the chosen one', async (context) => {
  const phone = await openPhone(context, { entry: 'tests/editions/both/index.ts' });
  const { page, seen, text, button } = phone;
  const choice = (name: string) => page.getByRole('switch', { name });
  const save = button('Save');
  await choice('Pelorin').waitFor();
  assert.ok(await save.isDisabled());
  // The search ignores case: `KIT` keeps Kitchen in the list and removes Pelorin.
  await seen('text_input_search_view').fill('KIT');
  await choice('Pelorin').waitFor({ state: 'detached' });
  await choice('Kitchen').click();
  await save.click();
  await page.getByTestId('tabbaritem-CMS').waitFor();

  // A developer who changes nothing returns to the same edition.
  await openTools(phone, '設定');
  await text('Switch App').click();
  await choice('Kitchen').and(page.locator(':checked')).waitFor();
  await button('戻る').click();
  await page.getByTestId('tabbaritem-CMS').waitFor();
});
