/*
 * Drives the app through starts under bad conditions: no network, a required update, a refused
 * session, a full storage, unusable remote values and a configuration request that hangs. The
 * tests open the page with `notStarted`, set up faults with page routes, init scripts and
 * `control`, and then call `reopen`, so that the loading app meets them. Order matters throughout:
 * a route or init script added after `reopen` would miss the requests and reads of that start.
 * Success is judged by what appears on the screen, such as the selected home tab or the login
 * prompt.
 */
import { test } from 'node:test';

import type {} from '../../src/platform/phoneControls.web';
import { openPhone } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';

/** This page starts no app, so a test can prepare faults before the very first start. */
const notStarted = { query: 'gallery=none', expectedErrors: /Failed to load resource|ERR_/ };

test('the first start goes on by itself once the phone is online, and so do the contents of the home', async (context) => {
  const phone = await openPhone(context, notStarted);
  const { page, control, setOnline } = phone;
  const home = page.getByRole('tab', { name: 'ホーム', selected: true });
  const fault = (text: string) => page.getByRole('alert').getByText(text);

  // An init script runs in later documents before their own scripts, so it needs the `reopen`
  // below. The getter stays in place after `setOnline(true)`, so the app gets no further if it
  // waits for `navigator.onLine` to turn true.
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { get: () => false }));
  await page.route('**/server/**', (route) => route.abort());
  await phone.reopen();
  await fault('インターネット').waitFor();
  // The block has to go before the phone comes online. Otherwise the next attempt would be aborted
  // too and would never receive the prepared answer with status 1.
  await page.unroute('**/server/**');
  // The platform answers, but refuses.
  await control('next', { path: '/server/api/platforms/PELORIN/storeList', body: { status: 1 } });
  await setOnline(true);
  await fault('インターネット').waitFor({ state: 'detached' });
  const contents = '**/cms/contents/search';
  await page.route(contents, (route) => route.abort());
  // The waiter is created before the click, because an event that fires earlier would be missed.
  // It is awaited after the home tab, which shows that the home opens although its contents
  // failed, and that the failure happened before the route is lifted.
  const fetched = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/contents/search'));
  await page.getByRole('button', { name: '再接続' }).click();
  await home.waitFor();
  await fetched;

  await page.unroute(contents);
  // Nothing is pressed here. Going offline and online again is the signal on which the contents
  // have to be fetched once more.
  await setOnline(false);
  await setOnline(true);
  await phone.button('毎月29日は肉の日').waitFor();
});

test('an update can be put off unless it is required, and a member stays signed in without a network', async (context) => {
  const phone = await openPhone(context, notStarted);
  const { page, control } = phone;
  const popup = page.getByRole('dialog', { name: '新バージョンのお知らせ' });
  const offer = (required: boolean) =>
    control('remote-config', {
      PELORIN_force_update_enabled: true,
      PELORIN_force_update_current_version: '99.0',
      PELORIN_force_update_required: required,
      PELORIN_force_update_url: 'mailto:update@pelorin.example',
      PELORIN_force_update_message: '新しい機能をご用意しました。',
    });

  await offer(true);
  // The clock is installed before the page loads, so the app's timers are created on the
  // controlled clock.
  await page.clock.install();
  await phone.reopen();
  await popup.waitFor();
  // The popup returns after two seconds, so the test controls the page's clock.
  await page.clock.pauseAt(Date.now() + 60_000);
  await popup.getByRole('button').click();
  // One second is half of the popup's two seconds, so it must still be gone at this point.
  // Resuming the clock lets the other second pass.
  await page.clock.runFor(1000);
  await popup.waitFor({ state: 'detached' });
  // Wherever the button led, the member cannot continue without the update.
  await page.clock.resume();
  await popup.waitFor();

  await offer(false);
  await phone.reopen();
  await popup.getByTestId('btn_skip').click();
  await readMessages(phone);
  await signIn(phone.page);

  await control('remote-config', {});
  // The sign-in above still reached the platform. From here on, requests under `/server/` fail, so
  // `btn_pin` has to come from what the phone has kept.
  await page.route('**/server/**', (route) => route.abort());
  await phone.reopen();
  await phone.seen('btn_pin').waitFor();
});

test('a session that the platform refuses, and a phone that stores nothing, keep nobody out', async (context) => {
  // The later key replaces the pattern in `notStarted`, so the part about failed resources is
  // repeated here.
  const phone = await openPhone(context, {
    ...notStarted,
    expectedErrors: /Failed to load resource|Quota|cannot be stored/,
  });
  const { page, control } = phone;
  const prompt = page.getByTestId('btn_require_login').filter({ visible: true });

  // The session that the earlier app has stored.
  await page.evaluate(async () => {
    const opening = indexedDB.open('app-preferences', 1);
    // The database does not exist yet, so opening it at version 1 triggers the upgrade, the one
    // moment when an object store can be created. Without the store, the transaction below would
    // throw.
    opening.onupgradeneeded = () => opening.result.createObjectStore('texts');
    await new Promise((resolve) => (opening.onsuccess = resolve));
    const writing = opening.result.transaction('texts', 'readwrite');
    writing.objectStore('texts').put('earlier-session-misaki', 'app_cfg/sessionId');
    // Waits for the whole transaction and not just for the `put`, so the session is committed
    // before the page is loaded again.
    await new Promise((resolve) => (writing.oncomplete = resolve));
  });
  await control('next', { path: '/server/api/sessions', status: 401, body: { message: 'UNKNOWN_SESSION' } });
  await phone.reopen();
  await prompt.waitFor();
  await signIn(page);

  await control('data', { members: { 'person-hanako': { sessionsFrom: Number.MAX_SAFE_INTEGER } } });
  await phone.reopen();
  await page.getByRole('dialog').getByRole('button', { name: 'ログイン画面へ戻る' }).click();
  await prompt.waitFor();

  await control('reset', {});
  await page.addInitScript(() => {
    // Writing throws at once instead of reporting through the request's error event. Reading and
    // deleting still work.
    IDBObjectStore.prototype.put = IDBObjectStore.prototype.add = () => {
      throw new DOMException('The phone is full', 'QuotaExceededError');
    };
  });
  await page.route('**/_remote-config', (route) => route.abort());
  await phone.reopen();
  await signIn(page, undefined, false);
});

test('values from the server that the app cannot be drawn with are left out', async (context) => {
  const phone = await openPhone(context, notStarted);
  const { page, control } = phone;
  const home = page.getByRole('tab', { name: 'ホーム', selected: true });
  await control('remote-config', {
    PELORIN_resources: [
      { path: 'Enums.MENU', value: ['profile_drawer'] },
      // Of the right kind, but there is no main screen without tabs.
      { path: 'Enums.TAB_POSITION', value: {} },
    ],
  });
  await phone.reopen();
  // The two checks belong to the two values: a home tab proves that the empty tab positions were
  // not applied, and the privacy policy in the menu proves the same for the list with
  // `profile_drawer`.
  await home.waitFor();
  await page.getByRole('button', { name: 'メニュー' }).click();
  await page.getByTestId('btn_setting_privacy_policy').waitFor();
});

test('a remote configuration that never answers keeps nobody behind the splash', async (context) => {
  const { page, reopen } = await openPhone(context, notStarted);
  // The handler neither answers, continues nor aborts, so the request stays pending. Unlike an
  // aborted request, this gives the app no error to react to; it has to stop waiting by itself.
  await page.route('**/_remote-config', () => undefined);
  await reopen();
  await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
});
