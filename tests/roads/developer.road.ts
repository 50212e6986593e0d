import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import type {} from '../../src/platform/phoneControls.web';
import { touch } from './fingers';
import { openPhone } from './phone';
import { refuseSharing } from './refuseSharing';
import { signIn } from './signIn';

interface Sent {
  path: string;
  body: { blocks?: { type: string }[]; files?: { file?: { name: string } } } | null;
}

const setOnline = (page: Page, on: boolean) => page.evaluate((isOn) => window.__phone.setOnline(isOn), on);

/** Keeps a finger on it until `answer` is there. */
async function hold(target: Locator, answer: Locator): Promise<void> {
  // It may still be sliding in, under another page.
  await target.hover({ trial: true });
  const finger = await touch(target);
  await answer.waitFor();
  await finger.lift();
}

/** By the signature under the menu, or under the settings of an edition that has those in the menu's place. */
async function openTools(page: Page, way: 'メニュー' | '設定' = 'メニュー'): Promise<void> {
  await page.getByRole('button', { name: way }).filter({ visible: true }).click();
  // The closed menu keeps its own, before that of the settings.
  const signature = page.getByText('supported by').nth(way === 'メニュー' ? 0 : 1);
  await hold(signature, page.getByRole('heading', { name: 'Developer mode' }));
}

for (const size of ['usual', 'small'] as const) {
  test(`logs are read and shared, and a report says whether it arrived: ${size}`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors: /ERR_INTERNET_DISCONNECTED|Failed to load/ });
    const { page } = phone;
    const back = () => page.evaluate(() => window.__phone.back());
    const told = (text: string) => page.getByText(text).waitFor();
    // The next toast is dropped while this one is up; afterwards its text stays, hidden from screen readers.
    const untold = (text: string) => page.getByRole('alert').filter({ hasText: text }).waitFor({ state: 'detached' });
    const chat = async (ending: string) =>
      (await phone.control<Sent[]>('requests')).filter(({ path }) => path === `/api/${ending}`);
    await page.getByTestId('btn_require_login').first().waitFor();
    await openTools(page);

    await page.getByText('Device Logs').click();
    await page.getByText('[FA] screenName').last().waitFor();
    const download = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Share device logs' }).click();
    assert.equal((await download).suggestedFilename(), 'Share device logs.txt');
    await refuseSharing(page);
    await page.getByRole('button', { name: 'Share device logs' }).click();
    await told('The share sheet is busy');
    await untold('The share sheet is busy');
    await back();

    await page.getByText('Report a problem').click();
    const description = page.getByPlaceholder('what steps');
    await description.fill('The list stays empty.');
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Photo library' }).click();
    await (await chooser).setFiles({ name: 'clip.mp4', mimeType: 'video/mp4', buffer: Buffer.from('film') });
    await page.getByRole('button', { name: 'Remove clip.mp4' }).waitFor();
    const send = () => page.getByRole('button', { name: 'SENT REPORT' }).click();
    await setOnline(page, false);
    await send();
    await told('ネットワーク要求が失敗しました');
    await setOnline(page, true);
    await untold('ネットワーク要求が失敗しました');
    await phone.control('next', {
      path: '/api/chat.postMessage',
      body: { ok: false, error: 'is_archived' },
      delay: 500,
    });
    await send();
    // Nobody leaves while it is on its way.
    await back();
    await told('Error: is_archived');
    await untold('Error: is_archived');
    assert.equal(await description.inputValue(), 'The list stays empty.');

    await send();
    await told('Thank You');
    const [message] = (await chat('chat.postMessage')).slice(-1);
    assert.deepEqual(
      message?.body?.blocks?.map(({ type }) => type),
      ['header', 'section', 'context', 'divider'],
    );
    const names = (await chat('files.upload')).slice(-2).map(({ body }) => body?.files?.file?.name);
    assert.match(names.sort().join(), /^clip\.mp4,logs_[\d-]+_\.txt$/);
    await page.getByRole('button', { name: '閉じる' }).click();
    await description.waitFor({ state: 'detached' });
  });
}

/** A further platform server, and what it was asked. */
async function openServer(context: TestContext) {
  const server = await startPreview({ port: 0, app: async (_request, response) => void response.end() });
  context.after(() => server.close());
  // An address with a dot, as the form asks for.
  const address = `http://127.0.0.1:${server.port}`;
  const heard = async () => (await (await fetch(`${address}/_control/requests`)).json()) as Sent[];
  return { address, heard };
}

const saveButton = (page: Page) => page.getByRole('button', { name: 'Save' }).filter({ visible: true });

/** On the page of the tools: puts the server on the list, which then is in front. */
async function addServer(page: Page, address: string): Promise<void> {
  await page.getByText('Environment', { exact: true }).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  await page.getByRole('button', { name: 'Add' }).click();
  await page.getByRole('textbox', { name: 'name' }).fill('mine');
  await page.getByRole('textbox', { name: 'BASE_URL' }).fill(`${address}/server`);
  assert.match(await page.getByRole('textbox', { name: 'CUSTOMER_URL' }).inputValue(), new RegExp(`^${address}/`));
  await saveButton(page).last().click();
  await page.getByRole('textbox', { name: 'BASE_URL' }).waitFor({ state: 'detached' });
  await page.evaluate(() => window.__phone.back());
}

async function chooseServer(page: Page, name: string): Promise<void> {
  const server = page.getByRole('radio', { name });
  await hold(server, server.and(page.locator('[aria-checked=true]')));
}

/** The token with which a session is ended. */
async function tokenOfSignOut(page: Page, origin: string): Promise<string> {
  const signOut = await page.waitForRequest(`${origin}/server/api/sessions/me/signOut`);
  const [, token] = signOut.headers().authorization?.split('Bearer ') ?? [];
  assert.ok(token, 'nobody’s session was ended');
  return token;
}

for (const size of ['usual', 'small'] as const) {
  test(`no server hears of the member of another one: ${size}`, async (context) => {
    const { address, heard } = await openServer(context);
    const phone = await openPhone(context, { size, expectedErrors: /Failed to fetch/ });
    const { page } = phone;
    // The tabs behind the first one ask for the sign-in as well.
    const prompt = page.getByTestId('btn_require_login').filter({ visible: true });
    await signIn(page);
    await openTools(page);
    await addServer(page, address);
    const first = tokenOfSignOut(page, phone.origin);
    await chooseServer(page, 'MINE');
    const firstToken = await first;
    await saveButton(page).click();
    await prompt.waitFor();
    const sent = await heard();
    assert.ok(sent.some(({ path }) => path.endsWith('/storeList')));
    assert.ok(!JSON.stringify(sent).includes(firstToken));

    // Back again without a connection: the second server is told as soon as there is one.
    await signIn(page);
    await openTools(page);
    await page.getByText('Environment', { exact: true }).click();
    await setOnline(page, false);
    await chooseServer(page, 'DEV');
    await saveButton(page).click();
    await prompt.waitFor();
    const second = tokenOfSignOut(page, address);
    await setOnline(page, true);
    const secondToken = await second;
    await signIn(page);
    assert.ok(!JSON.stringify(await phone.control<Sent[]>('requests')).includes(secondToken));
  });

  test(`the tools open before the app could ever start, and lead to a server that answers: ${size}`, async (context) => {
    const { address } = await openServer(context);
    // The sheet of controls starts no app, so that the fault is there before the very first start.
    const phone = await openPhone(context, { size, query: 'gallery=none', expectedErrors: /Failed to load|ERR_/ });
    const { page } = phone;
    const back = () => page.evaluate(() => window.__phone.back());
    const retry = page.getByRole('button', { name: '再接続' });
    await page.route(`${phone.origin}/server/**`, (route) => route.abort());
    await phone.reopen();
    await retry.waitFor();
    const tools = page.getByRole('heading', { name: 'Developer mode' });
    await hold(page.locator('body'), tools);
    await page.getByText('Device Logs').click();
    await page.getByText('storeList').first().waitFor();
    await back();
    await tools.waitFor();
    await back();
    await retry.waitFor();

    await hold(page.locator('body'), tools);
    await addServer(page, address);
    await chooseServer(page, 'MINE');
    await saveButton(page).click();
    await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
  });
}

test('a build with several editions begins with the choice, and runs as the chosen one', async (context) => {
  const phone = await openPhone(context, { entry: 'tests/editions/both/index.ts' });
  const { page } = phone;
  const choice = (name: string) => page.getByRole('switch', { name });
  const save = page.getByRole('button', { name: 'Save' });
  await choice('Pelorin').waitFor();
  assert.ok(await save.isDisabled());
  await page.getByTestId('text_input_search_view').fill('KIT');
  await choice('Pelorin').waitFor({ state: 'detached' });
  await choice('Kitchen').click();
  await save.click();
  await page.getByTestId('tabbaritem-CMS').waitFor();

  // Who changes nothing goes back to the app as it was.
  await openTools(page, '設定');
  await page.getByText('Switch App').click();
  await choice('Kitchen').and(page.locator(':checked')).waitFor();
  await page.getByRole('button', { name: '戻る' }).click();
  await page.getByTestId('tabbaritem-CMS').waitFor();
});
