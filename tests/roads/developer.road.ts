import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import type {} from '../../src/platform/phoneControls.web';
import { startPreview } from '../../preview/server';
import { fingersOn, touch } from './fingers';
import { openPhone } from './phone';
import { signIn } from './signIn';

interface Sent {
  path: string;
  headers: { authorization?: string };
  body: { fields?: { channel?: string; blocks?: { type: string }[] }; files?: { file?: { name: string } } } | null;
}

const SIGN_OUT = '/server/api/sessions/me/signOut';
const setOnline = (page: Page, on: boolean) => page.evaluate((isOn) => window.__phone.setOnline(isOn), on);

async function openTools(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'メニュー' }).filter({ visible: true }).click();
  const signature = page.getByText('supported by');
  await signature.scrollIntoViewIfNeeded();
  const finger = await touch(signature);
  await page.getByRole('heading', { name: 'Developer mode' }).waitFor();
  await finger.lift();
}

/** Holds the finger until the row is chosen. */
async function hold(row: Locator): Promise<void> {
  const finger = await touch(row);
  await row.and(row.page().locator('[aria-checked=true]')).waitFor();
  await finger.lift();
}

for (const size of ['usual', 'small'] as const) {
  test(`changing servers takes nothing of the member along: ${size}`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
    const other = await startPreview({ port: 0, app: async (_request, response) => void response.end() });
    context.after(() => other.close());
    const server = `http://127.0.0.1:${other.port}`;
    const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
    const field = (name: string) => page.getByRole('textbox', { name: `${name}*` });
    const row = (name: string) => page.getByRole('radio', { name });
    const mine = page.getByRole('button', { name: 'MINE' });
    await signIn(page);
    await openTools(page);
    await page.getByText('Environment').click();

    // A touch in passing chooses nothing, and production cannot be chosen at all.
    await row('STAGING').click();
    assert.equal(await row('DEV').getAttribute('aria-checked'), 'true');
    assert.equal(await page.getByRole('radio').count(), 3);

    await button('Edit').click();
    await button('Add').click();
    await field('BASE_URL').fill('http://nowhere');
    await field('name').fill('dev');
    await button('Save').click();
    await page.getByText('入力した値が存在しています').waitFor();
    await field('name').fill('mine');
    await field('BASE_URL').fill(`${server}/server`);
    assert.equal(await field('CUSTOMER_URL').inputValue(), `${server}/customer`);
    await button('Save').click();
    await mine.waitFor();
    await page.evaluate(() => window.__phone.back());
    await hold(row('MINE'));
    await button('Save').click();

    await page.getByTestId('btn_require_login').first().waitFor();
    const ended = (await phone.control<Sent[]>('requests')).filter(({ path }) => path === SIGN_OUT);
    assert.match(ended[0]?.headers.authorization ?? '', /^Bearer ./);
    const sent: Sent[] = await (await fetch(`${server}/_control/requests`)).json();
    assert.ok(sent.some(({ path }) => path.endsWith('/storeList')));
    assert.deepEqual(
      sent.filter(({ headers, path }) => headers.authorization ?? path === SIGN_OUT),
      [],
    );

    // The new server knows the member only by what they type.
    await signIn(page);
    await openTools(page);
    await page.getByText('Environment').click();
    await button('Edit').click();
    const { drag } = await fingersOn(page);
    await drag(mine, [100, 10], [-90, 0]);
    await button('Delete').click();
    await mine.waitFor({ state: 'detached' });
    await page.evaluate(() => window.__phone.back());
    await row('DEV').and(page.locator('[aria-checked=true]')).waitFor();
  });

  test(`logs are read and shared, and a report says whether it arrived: ${size}`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors: /ERR_INTERNET_DISCONNECTED|Failed to load/ });
    const { page } = phone;
    const back = () => page.evaluate(() => window.__phone.back());
    const chat = async (ending: string) =>
      (await phone.control<Sent[]>('requests')).filter(({ path }) => path === `/api/${ending}`);
    await page.getByTestId('btn_require_login').first().waitFor();
    await openTools(page);

    await page.getByText('Device Logs').click();
    await page.getByText('[FA] screenName').last().waitFor();
    const download = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Share device logs' }).click();
    assert.equal((await download).suggestedFilename(), 'Share device logs.txt');
    await back();

    await page.getByText('Report a problem').click();
    const description = page.getByPlaceholder('what steps');
    await description.fill('The list stays empty.');
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Photo library' }).click();
    await (await chooser).setFiles({ name: 'clip.mp4', mimeType: 'video/mp4', buffer: Buffer.from('film') });
    await page.getByRole('button', { name: 'Remove clip.mp4' }).waitFor();
    const send = () => page.getByRole('button', { name: 'SENT REPORT' }).click();
    const told = (text: string) => page.getByText(text).waitFor();
    // The next toast is dropped while this one is in sight; afterwards it stays below the screen.
    const untold = async (text: string) => {
      const toast = await page.getByText(text).elementHandle();
      await page.waitForFunction((shown) => shown!.getBoundingClientRect().top >= innerHeight, toast);
    };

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
      message?.body?.fields?.blocks?.map(({ type }) => type),
      ['header', 'section', 'context', 'divider'],
    );
    const names = (await chat('files.upload')).slice(-2).map(({ body }) => body?.files?.file?.name);
    assert.match(names.sort().join(), /^clip\.mp4,logs_[\d-]+_\.txt$/);
    await page.getByRole('button', { name: '閉じる' }).click();
    await description.waitFor({ state: 'detached' });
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
  await page.getByRole('tab', { name: 'キャンペーン' }).waitFor();

  // Who changes nothing goes back to the app as it was.
  await openTools(page);
  await page.getByText('Switch App').click();
  await choice('Kitchen').and(page.locator(':checked')).waitFor();
  await page.getByRole('button', { name: '戻る' }).click();
  await page.getByRole('tab', { name: 'キャンペーン' }).waitFor();
});
