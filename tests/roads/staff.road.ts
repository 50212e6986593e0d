/*
 * Tests tips, gifts to friends, staff lists and photos on a phone whose connection, permissions
 * and answers are made to fail. openMember signs in and adds open, which goes straight to a route,
 * and moved, which counts gifts in the platform's records. Most flows meet their failures first
 * and then succeed, and a count taken at the start shows that one gift was booked in the end.
 * Failures and listeners are set up before the press that triggers them, as they would otherwise
 * come too late.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import { issueToken } from '#preview/tokens';

import type {} from '../navigation';
import { showCode } from './holdCode';
import { openPhone, type Phone, sizes } from './phone';
import { refuseSharing } from './refuseSharing';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';

/**
 * Describes just the part of the platform's data that moved reads.
 */
interface Platform {
  members: { [id: string]: { accounts: { [id: string]: { history: { transactionType?: string }[] } } } };
}

/**
 * Serves as the path of a prepared answer and, with ** before it, as the pattern for requests that
 * the browser intercepts.
 */
const GIVE = '/server/api/rewards/create';
const SEARCH = '/server/api/accounts/search/simple';

/** With `remote` values, the app starts as an edition that has these values. */
async function openMember(context: TestContext, size: keyof typeof sizes, remote?: { path: string; value: unknown }[]) {
  const phone = await openPhone(context, {
    entry: 'tests/navigation.tsx',
    size,
    // This page does not start the app yet.
    query: remote && 'gallery=none',
    browserArguments: ['--use-fake-device-for-media-stream'],
    expectedErrors: /ERR_|Failed to fetch|status of|error/,
  });
  const { page, control } = phone;
  // The values must be on the platform when the app starts, so the reopening is what starts the
  // app with them.
  if (remote) {
    await control('remote-config', { PELORIN_resources: remote });
    await phone.reopen();
  }
  await readMessages(phone);
  await signIn(page);
  return {
    ...phone,
    open: (name: 'TipScreen' | 'TipFlow' | 'StaffGalleryFlow' | 'PhotoGalleryFlow' | 'Torvessa') =>
      page.evaluate((route) => window.navigationService.navigate(route), name),
    /** How many gifts the member has made or received. */
    async moved(member: string, type: 'GIVE' | 'RECEIVE') {
      // Adds up the history of all accounts of the member. Accounts with one and two matching
      // entries give 3, and an unknown member gives 0.
      const { members } = await control<Platform>('data');
      const accounts = Object.values(members[member]?.accounts ?? {});
      return accounts.flatMap(({ history }) => history).filter(({ transactionType }) => transactionType === type)
        .length;
    },
  };
}

const close = ({ button }: Phone) => button('閉じる').click();
/** The app refuses to repeat a request that has just failed, but it accepts another amount. */
const more = ({ button }: Phone) => button('増やす');
const OFFLINE = 'インターネット接続できません';
const NO_CAMERA = 'カメラが認証されていません';
const KEPT_OUT = 'このアプリはフォトライブラリを利用して';
const SAVED = '画像が保存できました。';
const NOT_SAVED = '画像が保存できませんでした。';

/**
 * The order matters, because each press leads to the list or button that the next one needs. The
 * clicks wait for their targets.
 */
async function chooseWaiter({ seen }: Phone): Promise<void> {
  for (const id of ['tip_store_item_0', 'btn_next', 'tip_staff_item_0']) await seen(id).click();
}

for (const size of ['usual', 'small'] as const) {
  test(`a tip reaches a waiter once (${size} phone)`, async (context) => {
    const phone = await openMember(context, size);
    const { page, control, open, moved, setOnline, seen, text } = phone;
    const before = await moved('person-hanako', 'GIVE');
    await open('TipScreen');
    await chooseWaiter(phone);
    const give = seen('btn_tip_user');
    await give.waitFor();

    // Two tries fail before the tip succeeds, one without a connection and one refused by the
    // platform. The count must still be the old one after both.
    await setOnline(false);
    await give.click();
    await text(OFFLINE).waitFor();
    await setOnline(true);
    await control('next', { path: GIVE, status: 400, body: { status: 20, errorMsg: 'LIMIT' } });
    await give.click();
    // The pattern asks for at least one character, so a dialog without a name does not end the
    // wait.
    await page.getByRole('dialog', { name: /./ }).waitFor();
    await close(phone);
    assert.equal(await moved('person-hanako', 'GIVE'), before);

    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await more(phone).click();
    // The connection drops on this request. Whether or not the app has to ask again, the waiter
    // must get one tip, hence before + 1.
    await control('next', { path: GIVE, drop: true });
    await give.click();
    await text('へチップを贈りました').waitFor();
    await close(phone);
    await give.waitFor({ state: 'detached' });
    assert.equal(await moved('person-hanako', 'GIVE'), before + 1);
  });

  test(`a friend whose code was held before the camera gets points (${size} phone)`, async (context) => {
    const phone = await openMember(context, size);
    const { page, control, open, moved, setOnline, seen, text, told } = phone;
    const before = await moved('person-taro', 'RECEIVE');
    const allowCamera = (status: 'denied' | 'granted') =>
      page.evaluate((next) => window.__phone.setPermission('camera', next), status);
    // The permission is taken away before the page opens, so that the page meets the refusal at
    // its start.
    await allowCamera('denied');
    await open('TipFlow');
    await text(NO_CAMERA).waitFor();
    // The member returns from the phone's settings.
    await page.evaluate(() => window.__phone.background());
    await allowCamera('granted');
    await page.evaluate(() => window.__phone.foreground());
    await page.locator('video').waitFor();
    const code = issueToken('person-taro', 'member-code', 600, Date.now());
    await showCode(page, code, seen('btn_tip_user'));
    await seen('btn_tip_user').click();
    const dialog = page.getByRole('dialog');
    await dialog.getByText('鈴木 太郎').waitFor();
    // Reading the code and opening the question must not move any points. That takes the press on
    // the confirm button.
    assert.equal(await moved('person-taro', 'RECEIVE'), before, 'given before it was confirmed');
    const confirm = dialog.getByRole('button', { name: '贈る', exact: true });
    await setOnline(false);
    await confirm.click();
    await told(OFFLINE);
    await setOnline(true);
    // The question closes after a failure, so each new try begins again at the button for the tip.
    await dialog.waitFor({ state: 'detached' });
    await control('next', { path: GIVE, status: 400, body: { status: 20, errorMsg: 'LIMIT' } });
    await seen('btn_tip_user').click();
    await confirm.click();
    await text('エラーが発生しました').waitFor();
    await dialog.waitFor({ state: 'detached' });
    await more(phone).click();
    await seen('btn_tip_user').click();
    await confirm.click();
    await text('ポイントを贈りました！').waitFor();
    // Of the three confirmed tries, one had no connection and one was refused, so the friend has
    // received one gift.
    assert.equal(await moved('person-taro', 'RECEIVE'), before + 1);
    await close(phone);
    await page.locator('video').waitFor({ state: 'detached' });
  });

  test(`the staff of a store are there after a refused search, with photos and tips (${size} phone)`, async (context) => {
    const phone = await openMember(context, size);
    const { page, control, open, setOnline, seen, button, back } = phone;
    await open('StaffGalleryFlow');
    const store = button('焼肉 ペロリン 新宿東口店');
    const waiter = button('佐藤 健');
    const photo = button('1/3');
    await setOnline(false);
    await store.click();
    await button('リトライ').waitFor();
    // The app searches again by itself when the connection returns. The refusal and the listener
    // for it must therefore be in place before that, or the search could slip past them.
    await control('next', { path: SEARCH, body: { status: 1, errorMsg: 'REFUSED' } });
    const refusal = page.waitForResponse(`**${SEARCH}`);
    await setOnline(true);
    await refusal;
    await back();
    // Opening the store again must bring the staff, although the last search was refused.
    await store.click();
    await waiter.click();
    await photo.click();
    await button('閉じる').click();
    // Staff that the member has already looked at are also there without a connection.
    await back();
    await setOnline(false);
    await waiter.click();
    await photo.waitFor();
    await button('チップを贈る').click();
    await seen('btn_tip_user').waitFor();
  });

  test(`photos are looked through, saved and shared (${size} phone)`, async (context) => {
    const phone = await openMember(context, size);
    const { page, open, setOnline, text, button, told } = phone;
    await open('PhotoGalleryFlow');
    await button('お誕生日の思い出').click();
    await button('2/2').click();
    await button('1/2').click();
    // Waits until the first photo is the selected one, because the long presses below act on
    // whatever lies in the middle of the screen.
    await page.locator('[role=button][aria-selected=true][aria-label="1/2"]').waitFor();

    const { width, height } = sizes[size];
    // Makes a long press: the button stays down until the menu shows the wanted entry, and is
    // released before that entry is clicked. A plain click would end too early for the menu.
    const choose = async (name: string) => {
      await page.mouse.move(width / 2, height / 2);
      await page.mouse.down();
      await text(name).waitFor();
      await page.mouse.up();
      await text(name).click();
    };
    const file = () => page.waitForEvent('download');
    // Promise.all starts its entries in order, so the download and the message are already awaited
    // when the press begins.
    await Promise.all([file(), told(SAVED), choose('Download Image')]);
    await Promise.all([file(), choose('Share Image')]);
    await setOnline(false);
    // Without a connection, sharing reports the same failure as saving.
    for (const name of ['Download Image', 'Share Image']) await Promise.all([told(NOT_SAVED), choose(name)]);
    await setOnline(true);
    // Sharing that the phone refuses has its own message, unlike sharing that fails for want of a
    // connection.
    await refuseSharing(page);
    await choose('Share Image');
    await text('エラーが発生しました').waitFor();
    // With this answer, the phone will not ask again, so the app explains in a dialog why it can't
    // save.
    await page.evaluate(() => window.__phone.setPermission('savePhotos', 'never_ask_again'));
    await choose('Download Image');
    await page.getByRole('dialog').getByText(KEPT_OUT).waitFor();
  });

  test(`a photo is taken and saved under a frame (${size} phone)`, async (context) => {
    const phone = await openMember(context, size);
    const { page, open, setOnline, seen, text, button, back, told } = phone;
    await open('Torvessa');
    await page.locator('video').waitFor();
    await seen('camera_frame_list_item_1').click();
    const shutter = button('撮影する');
    await shutter.click();
    const save = button('保存', { exact: true });
    const allow = (status: 'denied' | 'never_ask_again' | 'granted') =>
      page.evaluate((next) => window.__phone.setPermission('savePhotos', next), status);
    // Whatever the member answers, the app tells them the result, and the photo stays.
    await allow('denied');
    // The same photo is saved three times without another press on the shutter, which shows that a
    // refusal does not discard it.
    await save.click();
    await told(NOT_SAVED);
    await allow('never_ask_again');
    await save.click();
    const question = page.getByRole('dialog');
    await question.getByText(KEPT_OUT).waitFor();
    await question.getByRole('button', { name: 'キャンセル' }).click();
    await allow('granted');
    const [file] = await Promise.all([page.waitForEvent('download'), told(SAVED), save.click()]);
    assert.match(file.suggestedFilename(), /\.jpe?g$/);
    // A successful save leads back to the camera, ready for the next photo.
    await shutter.waitFor();

    // By now, the phone has stored the frames.
    await back();
    await page.locator('video').waitFor({ state: 'detached' });
    await setOnline(false);
    await open('Torvessa');
    await seen('camera_frame_list_item_1').click();
    await shutter.click();
    await save.click();
    await text(SAVED).waitFor();
  });
}

test('a tip that was never answered is found, and the next one is a new one, also after a restart', async (context) => {
  const phone = await openMember(context, 'small');
  const { page, open, moved, reopen, seen, text, button } = phone;
  const before = await moved('person-hanako', 'GIVE');
  const give = seen('btn_tip_user');
  await open('TipScreen');
  await chooseWaiter(phone);
  await more(phone).click();
  // Fetches the answer, so the platform books the tip, and then aborts, so the app sees a broken
  // connection. This holds for every such request until the route is removed, the app's own
  // repeats included.
  await page.route(`**${GIVE}`, async (route) => {
    await route.fetch();
    await route.abort();
  });
  await give.click();
  await text(/さんへの20ポイント/).waitFor();
  await text(/に贈りました。/).waitFor();
  await button('OK').click();
  // The page that has offered it closes.
  await give.waitFor({ state: 'detached' });
  assert.equal(await moved('person-hanako', 'GIVE'), before + 1);

  await page.unroute(`**${GIVE}`);
  // The first tip was the one found, so these must bring the count to before + 2 and before + 3.
  // The restart before each one checks that the app does not take a new tip for the remembered
  // one.
  for (const tips of [2, 3]) {
    await reopen();
    await text('山田 花子').waitFor();
    await open('TipScreen');
    await chooseWaiter(phone);
    await give.click();
    await text('へチップを贈りました').waitFor();
    assert.equal(await moved('person-hanako', 'GIVE'), before + tips);
  }
});

test('who leaves while a tip is sent hears that it has arrived', async (context) => {
  const phone = await openMember(context, 'small');
  const { control, open, moved, seen, text, button, back } = phone;
  const before = await moved('person-hanako', 'GIVE');
  const give = seen('btn_tip_user');
  await open('TipScreen');
  await chooseWaiter(phone);
  // The delay of a second leaves time to go back before the answer arrives. The page has gone by
  // then, so the message must appear above another one.
  await control('next', { path: GIVE, delay: 1000 });
  await give.click();
  await back();
  await give.waitFor({ state: 'detached' });
  await text(/に贈りました。/).waitFor();
  await button('OK').click();
  assert.equal(await moved('person-hanako', 'GIVE'), before + 1);
});

test('without the camera, frames are still there for photos of the library', async (context) => {
  const phone = await openMember(context, 'small');
  // Takes the browser's permissions away before the page opens. The frames must stay usable beside
  // the message about the camera.
  await phone.context.clearPermissions();
  await phone.open('Torvessa');
  await phone.text(NO_CAMERA).waitFor();
  await phone.seen('camera_frame_list_item_1').click();
  // The file chooser opens during the click, so the wait for it has to begin earlier.
  const chooser = phone.page.waitForEvent('filechooser');
  await phone.button('フォトライブラリから選ぶ').click();
  await (await chooser).setFiles('preview/media/store-1.jpg');
  await phone.button('保存', { exact: true }).waitFor();
});

test('where the edition wants it, staff are found by area, stores booked there, and friends found by number', async (context) => {
  const { page, open, seen, button, site } = await openMember(context, 'small', [
    { path: 'Layout.useCustomStoreListLayout', value: true },
    { path: 'Constants.tip.showReserveButton', value: true },
    { path: 'Constants.enableSearchIdInScanQR', value: true },
  ]);
  const press = (name: string) => button(name).click();
  await open('StaffGalleryFlow');
  await press('新宿・渋谷・原宿');
  await press('焼肉 ペロリン 新宿東口店');
  await button('佐藤 健').waitFor();
  // The booking page belongs to the chain's site. The name of the store on it shows that the
  // choice was carried over.
  await press('この店舗を予約する');
  await site.getByText('焼肉 ペロリン 新宿東口店').waitFor();

  await open('TipFlow');
  await press('IDで検索');
  await page.getByPlaceholder('会員IDを入力').fill('10002223');
  await page.getByPlaceholder('会員IDを入力').press('Enter');
  await press('鈴木 太郎');
  await seen('btn_tip_user').waitFor();
});

test('tips can be given after a sign-in that lost their rules', async (context) => {
  const phone = await openPhone(context, { entry: 'tests/navigation.tsx', expectedErrors: /status of/ });
  await readMessages(phone);
  // The failure is set before the sign-in, which is when it has to strike. The tip afterwards must
  // work without signing in again.
  await phone.control('next', { path: '/api/rewardCurrencies/', status: 500 });
  await signIn(phone.page);
  await phone.page.evaluate(() => window.navigationService.navigate('TipScreen'));
  await chooseWaiter(phone);
  await more(phone).click();
  await phone.seen('btn_tip_user').click();
  await phone.text('へチップを贈りました').waitFor();
});

test('photos that could not be had come with the connection or the next try, and stay when a later one fails', async (context) => {
  const phone = await openMember(context, 'small');
  const { control, open, setOnline, text, button, back, told } = phone;
  // Makes one request for the media of this account fail, so it is called again before each step
  // that should go wrong.
  const failNext = () => control('next', { path: '/api/accounts/account-hanako/media/', status: 500 });
  const folder = button('お誕生日の思い出');
  const retry = button('リトライ');
  await failNext();
  await open('PhotoGalleryFlow');
  await retry.waitFor();
  // Nobody presses the retry button here: the return of the connection alone must bring the
  // folders.
  await setOnline(false);
  await text(OFFLINE).waitFor();
  await setOnline(true);

  await folder.waitFor();
  await failNext();
  await folder.click();
  await retry.click();
  await button('2/2').waitFor();
  await back();
  // The photos of this folder have been loaded before. A failure now gives a message, but the
  // photos must stay in view and not make way for the retry button.
  await failNext();
  await folder.click();
  await told('エラーが発生しました');
  await button('2/2').waitFor();
});
