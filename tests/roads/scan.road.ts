/*
 * Drives the scan screen in a browser and checks what a code does to the platform's own records.
 * openMember starts the app, signs in and adds counters; openCamera opens ScanQR with a callback
 * that fills window.told; hold or showCode then puts a code before the camera. The tests compare
 * what the platform booked (visits), what the app asked for (bookings) and what the calling page
 * heard (told). Prepared answers have to be set with control('next') before the scan that is to
 * meet them.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';

import type { PointLayout } from '../../src/resource/templateLayouts';
import type {} from '../navigation';
import { holdCode, showCode } from './holdCode';
import { openPhone, type Phone, type sizes } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

interface Sent {
  path: string;
  status: number;
}

/**
 * Names both the request that a prepared answer applies to and the log entries that count as
 * bookings, which have to match it in full.
 */
const CREATE = '/server/api/transactions/create';
/** The platform books, but says that it has failed. */
const failure = { path: CREATE, works: true, status: 500, body: { status: 500, errorMsg: 'UNSPECIFIED_ERROR' } };

/**
 * Passing an object, even an empty one, makes openMember restart the app. Without remote, the
 * platform gets an empty list.
 */
interface Edition {
  remote?: { path: string; value: unknown }[];
  pointLayout?: PointLayout;
}

/** A signed-in member with a camera. The test can open the scan screen from any page. */
async function openMember(context: TestContext, size: keyof typeof sizes = 'usual', edition?: Edition) {
  const phone = await openPhone(context, {
    entry: 'tests/navigation.tsx',
    size,
    browserArguments: ['--use-fake-device-for-media-stream'],
    expectedErrors: /ERR_|Failed to fetch|status of/,
  });
  const { page, control } = phone;
  // The remote values go to the platform before the app is reopened, so that the new start meets
  // them. The layout goes to the running page, so it has to wait until the sign-in prompt shows
  // that the app is up.
  if (edition) {
    await control('remote-config', { PELORIN_resources: edition.remote ?? [] });
    await phone.reopen();
    await phone.seen('btn_require_login').waitFor();
    await page.evaluate((pointLayout) => window.loadLayouts({ pointLayout }), edition.pointLayout);
  }
  await readMessages(phone);
  await signIn(page);
  // Asks the platform at each call, so the counters built on it show what was recorded and not
  // what the app displays. An unknown member gives an empty list.
  const accounts = async () =>
    Object.values((await control<PlatformData>('data')).members['person-hanako']?.accounts ?? {});
  // Looks at the first account alone, and a member without one has 0 visits. A visit to a second
  // retailer would not show here.
  const visits = async () => (await accounts())[0]?.purchaseCount ?? 0;
  // Counts requests, whatever their answer was. Together with visits, it reveals a second request
  // that the platform has taken for a repeat and not booked.
  const bookings = async () => (await control<Sent[]>('requests')).filter(({ path }) => path === CREATE).length;
  return { ...phone, accounts, visits, bookings };
}

/**
 * Each opening puts a new array in window.told, so told covers what came since the last
 * openCamera. The parameters are spread last and can therefore replace the title or the callback.
 * It resolves when the video is on the page, which a code needs to be seen.
 */
async function openCamera({ page }: Phone, parameters: object = {}): Promise<void> {
  await page.evaluate((given) => {
    const told: string[] = [];
    Object.assign(window, { told });
    // A found friend arrives with a customer name, and that name is noted. A result without one,
    // such as that of a visit, is noted as 'booked'.
    const completionSuccess = (result?: unknown) =>
      void told.push((result as { customer?: { name?: string } } | undefined)?.customer?.name ?? 'booked');
    window.navigationService.navigate('ScanQR', { navTitle: '読み取り', completionSuccess, ...given });
  }, parameters);
  await page.locator('video').waitFor();
}

const told = ({ page }: Phone) => page.evaluate(() => (window as unknown as { told: string[] }).told);
/**
 * This also resolves at once if there is no video, so it proves a closing only after the video has
 * been seen.
 */
const closed = ({ page }: Phone) => page.locator('video').waitFor({ state: 'detached' });

const hold = ({ page }: Phone, text: string) => holdCode(page, text);

for (const size of ['usual', 'small'] as const) {
  test(`a code that stays before the camera books one visit, and the next one after a restart (${size} phone)`, async (context) => {
    const member = await openMember(context, size);
    const before = await member.visits();
    // The second round follows a restart and must count as a new visit: round 1 expects before + 1
    // and one request, round 2 before + 2 and two requests. The told list starts anew each time,
    // so it holds one entry in both rounds.
    for (const visits of [1, 2]) {
      await openCamera(member);
      await hold(member, 'PLRSHOP001');
      assert.equal(await member.visits(), before + visits);
      assert.equal(await member.bookings(), visits);
      assert.deepEqual(await told(member), ['booked']);
      await member.reopen();
      await member.text('山田 花子').waitFor();
    }
  });
}

test('a visit is booked once though the platform says that it has failed, and the next visit is a new one', async (context) => {
  const member = await openMember(context);
  const before = await member.visits();
  const scan = async (code: string) => {
    await openCamera(member);
    await hold(member, `pelorin://qrtransaction?qrKey=${code}`);
  };
  /** Answers a popup. The next popup may replace it at once. */
  const answer = async (words: RegExp, option: string) => {
    const popup = member.text(words);
    await popup.waitFor();
    await member.button(option).click();
    await popup.waitFor({ state: 'detached' });
  };
  await member.control('next', { ...failure, delay: 9000 });
  // The notice about the long wait may be gone once the scan is through, so both are awaited
  // together. The answer comes after 9 seconds and reports a failure, yet the visit counts and the
  // page hears 'booked'.
  await Promise.all([scan('PLRSHOP002'), member.page.getByText('時間がかかっています').waitFor()]);
  assert.equal(await member.visits(), before + 1);
  assert.deepEqual(await told(member), ['booked']);

  // So many failures outlast the app's own tries, and it can't learn from an answer that the visit
  // was booked.
  await member.control('next', { ...failure, times: 99 });
  await scan('PLRSHOP003');
  const found = /に記録しました/;
  await member.text(/へのご来店/).waitFor();
  // Not read yet. A further press finds the visit, and the member chooses to book another.
  await member.reopen();
  await member.text(found).waitFor();
  await answer(found, 'OK');
  // One visit came from the first code and one from this code, however often the app has asked for
  // it.
  assert.equal(await member.visits(), before + 2);
  await member.control('next', { ...failure, times: 0 });
  // By now, the till shows another code. With the same one, the app would refuse to repeat the request within seconds.
  const { storeKeys } = await member.control<PlatformData>('data');
  // The new key gets the entry of the old one, so the same store stands behind a different code.
  await member.control('data', { storeKeys: { PLRNEXT: storeKeys.PLRSHOP003 } });
  await scan('PLRNEXT');
  assert.equal(await member.visits(), before + 3);
  assert.deepEqual(await told(member), ['booked']);
});

test('what books nothing says why, offline too, and a stranger’s address is only offered', async (context) => {
  const member = await openMember(context);
  const { page } = member;
  const before = await member.visits();
  const dialog = page.getByRole('dialog');
  // Waits until the popup has gone before it returns. Two cases expect the same words, and the
  // second would otherwise be satisfied by the popup of the first.
  const refuse = async (code: string, words: string) => {
    await openCamera(member);
    await hold(member, code);
    await dialog.getByText(words).waitFor();
    await dialog.getByRole('button', { name: '閉じる' }).click();
    await dialog.waitFor({ state: 'detached' });
  };
  await refuse('PLRSHOP999', 'QRトランザクション検証エラー');
  // The key alone books a visit in the first test. In a link with mode=GIVE, it is refused.
  await refuse('pelorin://qrtransaction?mode=GIVE&qrKey=PLRSHOP001&giveAmount=5', 'QRトランザクション検証エラー');
  await member.setOnline(false);
  await refuse('PLRSHOP001', 'インターネット接続できません');
  await member.setOnline(true);

  await openCamera(member);
  await showCode(page, 'https://www.example.com/menu', page.getByRole('link', { name: 'example.com/menu' }));
  // The visit count covers all four codes of this test, while told covers just the last opening of
  // the camera.
  assert.equal(await member.visits(), before);
  assert.deepEqual(await told(member), []);
  await member.back();
  await closed(member);
});

test('a page that asks for the camera gets one above it, and goes when the visit is booked', async (context) => {
  const member = await openMember(context);
  const { page } = member;
  const before = await member.visits();
  await page.evaluate(() => window.__phone.openLink('pelorin://quarvel'));
  await member.site.getByRole('link', { name: '店舗のQRコードを読み取る' }).click();
  await page.locator('video').waitFor();
  // Going back closes the camera and leaves the page below, which then offers to read again under
  // another link.
  await member.back();
  await closed(member);
  await member.site.getByRole('link', { name: 'もう一度読み取る' }).click();
  await page.locator('video').waitFor();
  await hold(member, 'PLRSHOP004');
  await page.getByTestId('web_view').waitFor({ state: 'detached' });
  assert.equal(await member.visits(), before + 1);
});

test('a store can be checked in at by its number, once, and each try says what came of it', async (context) => {
  const member = await openMember(context, 'small');
  const { page } = member;
  const before = await member.visits();
  // The flag reaches the route through the parameters of openCamera. The number field appears
  // after a press on the button for code input.
  const openInput = async () => {
    await openCamera(member, { useBypassCode: true });
    await member.button('コード入力').click();
  };
  await openInput();
  const input = page.getByRole('textbox', { name: '店舗コードの入力はこちら' });
  const submit = member.button('登録する');
  await input.fill('99-99');
  // The field drops the hyphen: '99-99' becomes '9999', which is then refused as unknown.
  assert.equal(await input.inputValue(), '9999');
  await submit.click();
  await member.text('QRトランザクション検証エラー').waitFor();
  await input.fill('1003');
  await member.setOnline(false);
  await submit.click();
  await member.text('インターネット接続できません').waitFor();
  await member.setOnline(true);
  // Neither the refused number nor the try without a connection has booked a visit.
  assert.equal(await member.visits(), before);
  // The first answer is lost, and so are the answers to the app's own retries.
  await member.control('next', { path: CREATE, drop: true, times: 4 });
  await submit.click();
  await member.text(/に記録しました/).waitFor();
  await member.button('OK').click();
  assert.equal(await member.visits(), before + 1);
  // The page that has offered it closes. The member knows it now, so this is another visit.
  await closed(member);
  await openInput();
  await input.fill('1003');
  await submit.click();
  await closed(member);
  // The same number counts again: before + 1 came from the visit with the lost answers, before + 2
  // from this one. The told list has one entry, because openInput has started it anew.
  assert.equal(await member.visits(), before + 2);
  assert.deepEqual(await told(member), ['booked']);
});

test('a member card is used once with a store’s code, and its button goes', async (context) => {
  const member = await openMember(context, 'small', {
    remote: [{ path: 'Enums.SUBSCRIPTION_TAB_POSITION', value: 1 }],
    pointLayout: { ShowSubscriptionButton: true },
  });
  const { page } = member;
  // The uses are lists under keys. Flattened, they give one entry for each use, and a missing
  // contract gives none.
  const uses = async () => Object.values((await member.accounts())[0]?.contracts['contract-lunch']?.uses ?? {}).flat();
  const before = (await uses()).length;
  await page.getByTestId('tabbaritem-POINT').click();
  const use = member.button('会員カードを使う');
  const dialog = page.getByRole('dialog');
  await use.click();
  await page.locator('video').waitFor();
  await hold(member, 'PLRSHOP999');
  await dialog.getByText('QRトランザクション検証エラー').waitFor();
  await dialog.getByRole('button', { name: '閉じる' }).click();
  await dialog.waitFor({ state: 'detached' });

  // The refused code has left the button in place, so the card can be tried again. This time the
  // platform books the use but reports a failure; the button must go all the same, and the count
  // must rise by one.
  await member.control('next', failure);
  await use.click();
  await page.locator('video').waitFor();
  await hold(member, 'PLRSHOP001');
  await use.waitFor({ state: 'detached' });
  assert.equal((await uses()).length, before + 1);
});

test('a friend is found by the number on their card, which is not the member’s own', async (context) => {
  const member = await openMember(context);
  const { page } = member;
  const { members } = await member.control<PlatformData>('data');
  const friend = Object.values(members['person-taro']!.accounts)[0]!.logicalId;
  const dialog = page.getByRole('dialog');
  await openCamera(member, { mode: 'FRIEND_ID' });
  await showCode(page, '99999999', dialog.getByText('該当する会員が見つかりませんでした。'));
  await dialog.getByRole('button', { name: '閉じる' }).click();
  await dialog.waitFor({ state: 'detached' });
  // The member's own number must not reach the callback, nor start a search, as the count of
  // searches below shows.
  await page.evaluate((own) => window.__phone.scan(own), (await member.accounts())[0]!.logicalId);
  assert.deepEqual(await told(member), []);
  // The scan is given again until the callback has been called. The checks after it make sure that
  // the repeats have led to one result.
  await until(async () => {
    await page.evaluate((number) => window.__phone.scan(number), friend);
    return (await told(member)).length > 0;
  });
  assert.deepEqual(await told(member), ['鈴木 太郎']);
  const searches = (await member.control<Sent[]>('requests')).filter(({ path }) =>
    path.endsWith('/accounts/search/simple'),
  );
  // One search was for the unknown number and one for the friend.
  assert.equal(searches.length, 2);
  // Finding the friend does not close the camera. The page that asked for the friend does that.
  await member.back();
  await closed(member);
});

test('the code of another retailer’s store joins the member to it', async (context) => {
  const member = await openMember(context);
  const { page, control } = member;
  const { retailers, stores } = await control<PlatformData>('data');
  // Existing entries serve as patterns, so the new retailer and store have all the fields and
  // differ in their ids and names. The retailerId ties the store to the second retailer, and the
  // key leads from the code to the store.
  const [retailer, store] = [Object.values(retailers)[0], Object.values(stores)[0]];
  await control('data', {
    retailers: { second: { ...retailer, id: 'second', name: '海鮮ペロリン' } },
    stores: { harbour: { ...store, id: 'harbour', retailerId: 'second', namePublic: '海鮮ペロリン 築地店' } },
    storeKeys: { PLRHARBOUR: { storeId: 'harbour', kind: 'poster' } },
  });
  await openCamera(member, { mode: 'MULTI_QR_TRANSACTION', personId: 'person-hanako', favoriteStores: [] });
  await hold(member, 'PLRHARBOUR');
  assert.deepEqual(await told(member), ['booked']);
  const joined = (await member.accounts()).find(({ retailerId }) => retailerId === 'second');
  // The account is new, so the visit that created it is its first.
  assert.equal(joined?.purchaseCount, 1);
  // Joining also makes the new account the current one in the app, which may happen after the
  // platform has booked.
  await page.waitForFunction((id) => window.appState().user.currentAccountId === id, joined.id);
});
