import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { issueToken } from '#preview/tokens';

import type {} from '../navigation';
import { openPhone, sizes } from './phone';
import { signIn } from './signIn';

interface Platform {
  members: { [id: string]: { accounts: { [id: string]: { history: { transactionType?: string }[] } } } };
}

const GIVE = '/server/api/rewards/create';

async function openMember(context: TestContext, size: keyof typeof sizes) {
  const phone = await openPhone(context, {
    entry: 'tests/navigation.tsx',
    size,
    browserArguments: ['--use-fake-device-for-media-stream'],
    expectedErrors: /ERR_|Failed to fetch|status of|error/,
  });
  const { page, control } = phone;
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
const OFFLINE = 'インターネット接続できません';

for (const size of ['usual', 'small'] as const) {
  test(`a tip reaches a waiter once (${size} phone)`, async (context) => {
    const { page, control, open, moved, setOnline } = await openMember(context, size);
    const before = await moved('person-hanako', 'GIVE');
    await open('TipScreen');
    await seen(page, 'tip_store_item_0').click();
    await seen(page, 'btn_next').click();
    await seen(page, 'tip_staff_item_0').click();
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
    // Another amount: what was refused just now may not be asked for again at once.
    await page.getByRole('button', { name: '増やす' }).filter({ visible: true }).click();
    await control('next', { path: GIVE, drop: true });
    await give.click();
    await page.getByText('へチップを贈りました').waitFor();
    await close(page);
    await give.waitFor({ state: 'detached' });
    assert.equal(await moved('person-hanako', 'GIVE'), before + 1);
  });

  test(`a friend whose code was held before the camera gets points (${size} phone)`, async (context) => {
    const { page, open, moved, setOnline } = await openMember(context, size);
    const before = await moved('person-taro', 'RECEIVE');
    await open('TipFlow');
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
    await seen(page, 'btn_tip_user').click();
    await confirm.click();
    await page.getByText('ポイントを贈りました！').waitFor();
    assert.equal(await moved('person-taro', 'RECEIVE'), before + 1);
    await close(page);
    await page.locator('video').waitFor({ state: 'detached' });
  });

  test(`the staff of a store are there after a refused search, with photos and tips (${size} phone)`, async (context) => {
    const { page, control, open } = await openMember(context, size);
    await control('next', { path: '/server/api/accounts/search', body: { status: 1, errorMsg: 'REFUSED' } });
    await open('StaffGalleryFlow');
    const store = page.getByRole('button', { name: '焼肉 ペロリン 新宿東口店' }).filter({ visible: true });
    const waiter = page.getByRole('button', { name: '佐藤 健' });
    await store.click();
    await page.getByText('スタッフの紹介はまだありません').waitFor();
    await page.evaluate(() => window.__phone.back());
    await store.click();
    await waiter.click();
    await page.getByRole('button', { name: '1/3' }).first().click();
    await page.getByRole('button', { name: '閉じる' }).click();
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
    // The next toast is dropped while this one is in sight; afterwards it stays below the screen.
    const toast = await page.getByText('画像が保存できました。').elementHandle();
    await page.waitForFunction((shown) => shown!.getBoundingClientRect().top < innerHeight, toast);
    await page.waitForFunction((shown) => shown!.getBoundingClientRect().top >= innerHeight, toast);
    await setOnline(false);
    await choose('Download Image');
    await page.getByText('画像が保存できませんでした。').waitFor();
  });

  test(`a photo is taken and saved under a frame (${size} phone)`, async (context) => {
    const { page, open } = await openMember(context, size);
    await open('Torvessa');
    await page.locator('video').waitFor();
    await seen(page, 'camera_frame_list_item_1').click();
    const shutter = page.getByRole('button', { name: '撮影する' });
    await shutter.click();
    const save = page.getByRole('button', { name: '保存', exact: true });
    await save.waitFor();
    const file = page.waitForEvent('download');
    await save.click();
    assert.match((await file).suggestedFilename(), /\.jpe?g$/);
    await page.getByText('画像が保存できました。').waitFor();
    await shutter.waitFor();
  });
}

test('without the camera, frames are still there for photos of the library', async (context) => {
  const phone = await openMember(context, 'small');
  await phone.context.clearPermissions();
  await phone.open('Torvessa');
  await phone.page.getByText('カメラが認証されていません').waitFor();
  await seen(phone.page, 'camera_frame_list_item_1').click();
  const chooser = phone.page.waitForEvent('filechooser');
  await phone.page.getByRole('button', { name: 'フォトライブラリから選ぶ' }).click();
  await (await chooser).setFiles('preview/media/store-1.jpg');
  await phone.page.getByRole('button', { name: '保存', exact: true }).waitFor();
});
