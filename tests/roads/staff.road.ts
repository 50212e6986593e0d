import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { issueToken } from '#preview/tokens';

import type {} from '../navigation';
import { openPhone, sizes } from './phone';
import { refuseSharing } from './refuseSharing';
import { signIn } from './signIn';

interface Platform {
  members: { [id: string]: { accounts: { [id: string]: { history: { transactionType?: string }[] } } } };
}

const GIVE = '/server/api/rewards/create';
const SEARCH = '/server/api/accounts/search/simple';

/** With `remote` values the app begins as the edition that has them. */
async function openMember(context: TestContext, size: keyof typeof sizes, remote?: { path: string; value: unknown }[]) {
  const phone = await openPhone(context, {
    entry: 'tests/navigation.tsx',
    size,
    // A sheet without controls starts no app yet.
    query: remote && 'gallery=none',
    browserArguments: ['--use-fake-device-for-media-stream'],
    expectedErrors: /ERR_|Failed to fetch|status of|error/,
  });
  const { page, control } = phone;
  if (remote) {
    await control('remote-config', { PELORIN_resources: remote });
    await phone.reopen();
  }
  await signIn(page);
  return {
    ...phone,
    setOnline: (on: boolean) => page.evaluate((online) => window.__phone.setOnline(online), on),
    open: (name: 'TipScreen' | 'TipFlow' | 'StaffGalleryFlow' | 'PhotoGalleryFlow' | 'Torvessa') =>
      page.evaluate((route) => window.navigationService.navigate(route), name),
    /** How many gifts the member has made, or got. */
    async moved(member: string, type: 'GIVE' | 'RECEIVE') {
      const { members } = await control<Platform>('data');
      const accounts = Object.values(members[member]?.accounts ?? {});
      return accounts.flatMap(({ history }) => history).filter(({ transactionType }) => transactionType === type)
        .length;
    },
  };
}

const seen = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true }).last();
const close = (page: Page) => page.getByRole('dialog').getByRole('button', { name: '閉じる' }).click();
/** What was refused just now may not be asked for again at once; another amount may. */
const more = (page: Page) => page.getByRole('button', { name: '増やす' }).filter({ visible: true });
const OFFLINE = 'インターネット接続できません';
const NO_CAMERA = 'カメラが認証されていません';
const KEPT_OUT = 'このアプリはフォトライブラリを利用して';
const SAVED = '画像が保存できました。';
const NOT_SAVED = '画像が保存できませんでした。';
/** The next toast is dropped while this one is up; afterwards its text stays, hidden from screen readers. */
const untold = (page: Page, text: string) =>
  page.getByRole('alert').filter({ hasText: text }).waitFor({ state: 'detached' });

async function chooseWaiter(page: Page): Promise<void> {
  for (const id of ['tip_store_item_0', 'btn_next', 'tip_staff_item_0']) await seen(page, id).click();
}

for (const size of ['usual', 'small'] as const) {
  test(`a tip reaches a waiter once (${size} phone)`, async (context) => {
    const { page, control, open, moved, setOnline } = await openMember(context, size);
    const before = await moved('person-hanako', 'GIVE');
    await open('TipScreen');
    await chooseWaiter(page);
    const give = seen(page, 'btn_tip_user');
    await give.waitFor();

    await setOnline(false);
    await give.click();
    await page.getByText(OFFLINE).first().waitFor();
    await setOnline(true);
    await control('next', { path: GIVE, status: 400, body: { status: 20, errorMsg: 'LIMIT' } });
    await give.click();
    await page.getByRole('dialog').getByRole('alert').waitFor();
    await close(page);
    assert.equal(await moved('person-hanako', 'GIVE'), before);

    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await more(page).click();
    await control('next', { path: GIVE, drop: true });
    await give.click();
    await page.getByText('へチップを贈りました').waitFor();
    await close(page);
    await give.waitFor({ state: 'detached' });
    assert.equal(await moved('person-hanako', 'GIVE'), before + 1);
  });

  test(`a friend whose code was held before the camera gets points (${size} phone)`, async (context) => {
    const { page, control, open, moved, setOnline } = await openMember(context, size);
    const before = await moved('person-taro', 'RECEIVE');
    const allowCamera = (status: 'denied' | 'granted') =>
      page.evaluate((next) => window.__phone.setPermission('camera', next), status);
    await allowCamera('denied');
    await open('TipFlow');
    await page.getByText(NO_CAMERA).waitFor();
    // Back from the phone's settings.
    await page.evaluate(() => window.__phone.background());
    await allowCamera('granted');
    await page.evaluate(() => window.__phone.foreground());
    await page.locator('video').waitFor();
    const code = issueToken('person-taro', 'member-code', 600, Date.now());
    await page.evaluate((text) => window.__phone.scan(text), code);
    await seen(page, 'btn_tip_user').click();
    const dialog = page.getByRole('dialog');
    await dialog.getByText('鈴木 太郎').waitFor();
    assert.equal(await moved('person-taro', 'RECEIVE'), before, 'given before it was confirmed');
    const confirm = dialog.getByRole('button', { name: '贈る', exact: true });
    await setOnline(false);
    await confirm.click();
    await page.getByText(OFFLINE).first().waitFor();
    await setOnline(true);
    await dialog.waitFor({ state: 'detached' });
    await untold(page, OFFLINE);
    await control('next', { path: GIVE, status: 400, body: { status: 20, errorMsg: 'LIMIT' } });
    await seen(page, 'btn_tip_user').click();
    await confirm.click();
    await page.getByText('エラーが発生しました').waitFor();
    await dialog.waitFor({ state: 'detached' });
    await more(page).click();
    await seen(page, 'btn_tip_user').click();
    await confirm.click();
    await page.getByText('ポイントを贈りました！').waitFor();
    assert.equal(await moved('person-taro', 'RECEIVE'), before + 1);
    await close(page);
    await page.locator('video').waitFor({ state: 'detached' });
  });

  test(`the staff of a store are there after a refused search, with photos and tips (${size} phone)`, async (context) => {
    const { page, control, open, setOnline } = await openMember(context, size);
    await open('StaffGalleryFlow');
    const store = page.getByRole('button', { name: '焼肉 ペロリン 新宿東口店' }).filter({ visible: true });
    const waiter = page.getByRole('button', { name: '佐藤 健' });
    const photo = page.getByRole('button', { name: '1/3' }).first();
    const back = () => page.evaluate(() => window.__phone.back());
    await setOnline(false);
    await store.click();
    await page.getByText(OFFLINE).waitFor();
    await page.getByText('スタッフの紹介はまだありません').waitFor();
    await control('next', { path: SEARCH, body: { status: 1, errorMsg: 'REFUSED' } });
    const refusal = page.waitForResponse(`**${SEARCH}`);
    await setOnline(true);
    await refusal;
    await back();
    await store.click();
    await waiter.click();
    await photo.click();
    await page.getByRole('button', { name: '閉じる' }).click();
    // Whoever has been looked at is there without a connection too.
    await back();
    await setOnline(false);
    await waiter.click();
    await photo.waitFor();
    await page.getByRole('button', { name: 'チップを贈る' }).click();
    await seen(page, 'btn_tip_user').waitFor();
  });

  test(`photos are looked through, saved and shared (${size} phone)`, async (context) => {
    const { page, open, setOnline } = await openMember(context, size);
    await open('PhotoGalleryFlow');
    await page.getByRole('button', { name: 'お誕生日の思い出' }).click();
    await page.getByRole('button', { name: '2/2' }).click();
    const thumbnail = (name: string) => page.getByRole('button', { name }).filter({ visible: true }).last();
    await thumbnail('1/2').click();
    await page.locator('[role=button][aria-selected=true][aria-label="1/2"]').waitFor();

    const { width, height } = sizes[size];
    const choose = async (name: string) => {
      await page.mouse.move(width / 2, height / 2);
      await page.mouse.down();
      await page.getByText(name).waitFor();
      await page.mouse.up();
      await page.getByText(name).click();
    };
    for (const name of ['Download Image', 'Share Image']) {
      const file = page.waitForEvent('download');
      await choose(name);
      await file;
    }
    await page.getByText(SAVED).waitFor();
    await untold(page, SAVED);
    await setOnline(false);
    for (const name of ['Download Image', 'Share Image']) {
      await choose(name);
      await page.getByText(NOT_SAVED).waitFor();
      await untold(page, NOT_SAVED);
    }
    await setOnline(true);
    await refuseSharing(page);
    await choose('Share Image');
    await page.getByText('エラーが発生しました').waitFor();
    await page.evaluate(() => window.__phone.setPermission('savePhotos', 'never_ask_again'));
    await choose('Download Image');
    await page.getByRole('dialog').getByText(KEPT_OUT).waitFor();
  });

  test(`a photo is taken and saved under a frame (${size} phone)`, async (context) => {
    const { page, open, setOnline } = await openMember(context, size);
    await open('Torvessa');
    await page.locator('video').waitFor();
    await seen(page, 'camera_frame_list_item_1').click();
    const shutter = page.getByRole('button', { name: '撮影する' });
    await shutter.click();
    const save = page.getByRole('button', { name: '保存', exact: true });
    const allow = (status: 'denied' | 'never_ask_again' | 'granted') =>
      page.evaluate((next) => window.__phone.setPermission('savePhotos', next), status);
    // Whatever the member answers, they hear of it, and the photo stays.
    await allow('denied');
    await save.click();
    await page.getByText(NOT_SAVED).waitFor();
    await untold(page, NOT_SAVED);
    await allow('never_ask_again');
    await save.click();
    const question = page.getByRole('dialog');
    await question.getByText(KEPT_OUT).waitFor();
    await question.getByRole('button', { name: 'キャンセル' }).click();
    await allow('granted');
    const file = page.waitForEvent('download');
    await save.click();
    assert.match((await file).suggestedFilename(), /\.jpe?g$/);
    await page.getByText(SAVED).waitFor();
    await shutter.waitFor();
    await untold(page, SAVED);

    // The frames are on the phone by now.
    await page.evaluate(() => window.__phone.back());
    await page.locator('video').waitFor({ state: 'detached' });
    await setOnline(false);
    await open('Torvessa');
    await seen(page, 'camera_frame_list_item_1').click();
    await shutter.click();
    await save.click();
    await page.getByText(SAVED).waitFor();
  });
}

test('a tip that was never answered is asked for again after a restart, and given once', async (context) => {
  const { page, open, moved, reopen } = await openMember(context, 'small');
  const before = await moved('person-hanako', 'GIVE');
  const give = seen(page, 'btn_tip_user');
  await open('TipScreen');
  await chooseWaiter(page);
  await more(page).click();
  await page.route(`**${GIVE}`, async (route) => {
    await route.fetch();
    await route.abort();
  });
  await give.click();
  await page.getByRole('dialog').getByText('エラーが発生しました').waitFor();

  await page.unroute(`**${GIVE}`);
  await reopen();
  // The chain's welcome comes up by itself.
  await page.getByRole('dialog').waitFor();
  await page.evaluate(() => window.__phone.back());
  await open('TipScreen');
  await chooseWaiter(page);
  await page.getByText('前回の20ポイントが届いたか確認できませんでした').waitFor();
  assert.ok(await more(page).isDisabled());
  await give.click();
  await page.getByText('へチップを贈りました').waitFor();
  assert.equal(await moved('person-hanako', 'GIVE'), before + 1);
});

test('without the camera, frames are still there for photos of the library', async (context) => {
  const phone = await openMember(context, 'small');
  await phone.context.clearPermissions();
  await phone.open('Torvessa');
  await phone.page.getByText(NO_CAMERA).waitFor();
  await seen(phone.page, 'camera_frame_list_item_1').click();
  const chooser = phone.page.waitForEvent('filechooser');
  await phone.page.getByRole('button', { name: 'フォトライブラリから選ぶ' }).click();
  await (await chooser).setFiles('preview/media/store-1.jpg');
  await phone.page.getByRole('button', { name: '保存', exact: true }).waitFor();
});

test('where the edition wants it, staff are found by area, stores booked there, and friends found by number', async (context) => {
  const { page, open } = await openMember(context, 'small', [
    { path: 'Layout.useCustomStoreListLayout', value: true },
    { path: 'Constants.tip.showReserveButton', value: true },
    { path: 'Constants.enableSearchIdInScanQR', value: true },
  ]);
  const press = (name: string) => page.getByRole('button', { name }).filter({ visible: true }).click();
  await open('StaffGalleryFlow');
  await press('新宿・渋谷・原宿');
  await press('焼肉 ペロリン 新宿東口店');
  await page.getByRole('button', { name: '佐藤 健' }).waitFor();
  await press('この店舗を予約する');
  await page.frameLocator('iframe').getByText('焼肉 ペロリン 新宿東口店').first().waitFor();

  await open('TipFlow');
  await press('IDで検索');
  await page.getByPlaceholder('会員IDを入力').fill('10002223');
  await page.getByPlaceholder('会員IDを入力').press('Enter');
  await press('鈴木 太郎');
  await seen(page, 'btn_tip_user').waitFor();
});
