/*
 * Opens the ranking by its link and walks through its charts, its past and its failures. The first
 * two roads run on two phone sizes, because tabs and messages have less room on the small one.
 * Faults are placed through the control address before the step that should meet them. The last
 * road changes the remote configuration instead and opens the app again, so that it starts with
 * the ranking as a tab.
 */
import { test } from 'node:test';

import { openPhone, type Phone } from './phone';
import { readMessages } from './sendMessage';
import { remembered, signIn } from './signIn';

const openByLink = ({ page }: Phone) => page.evaluate(() => window.__phone.openLink('pelorin://ranking'));

for (const size of ['usual', 'small'] as const) {
  test(`the ranking shows each chart with its past, and comes back to the last unit (${size})`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
    // Without a second argument the tab is found whether it is selected or not. With true, waiting
    // for it also waits for the selection.
    const tab = (name: string, selected?: boolean) => page.getByRole('tab', { name, exact: true, selected });
    await readMessages(phone);
    await signIn(page);
    await openByLink(phone);
    await tab('来店回数', true).waitFor();
    await tab('ポイント').click();
    await tab('保有ポイントランキング').click();
    await phone.text('過去のランキングを見る').click();
    await page.getByRole('heading', { name: '過去のランキング' }).waitFor();
    await phone.text('期間中の獲得ポイント').waitFor();
    await tab('来店回数').click();
    await phone.text(/^\/\d+ 人中$/).waitFor();
    await phone.back();
    await tab('ポイント').click();
    // The chart chosen before the visit to the past is still selected, although another unit was
    // looked at there.
    await tab('保有ポイントランキング', true).waitFor();

    // The choice must be in the storage before the page is loaded anew, or the restart could come
    // before it is written.
    await remembered(page, '"selectedViewRankingChart":1');
    await phone.reopen();
    await tab('ホーム', true).waitFor();
    await openByLink(phone);
    // The unit survives the restart, but the chart within it does not: the accumulated points are
    // in front, not the held points chosen earlier.
    await tab('累計ポイントランキング', true).waitFor();
  });

  test(`a ranking that cannot be had says so and is there at the next try (${size})`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors: /Failed to (fetch|load)/ });
    const schedules = '/server/api/topCharts/search';
    const charts = phone.text(/^毎日/);
    await signIn(phone.page);
    await phone.setOnline(false);
    await openByLink(phone);
    await phone.button('リトライ').waitFor();
    // Set while the phone is still offline, because the app asks again by itself once it is
    // online. The error appears without a press on the retry button.
    await phone.control('next', { path: schedules, status: 500 });
    await phone.setOnline(true);
    await phone.text('エラーが発生しました').waitFor();
    await phone.button('リトライ').click();
    await charts.waitFor();
    await phone.back();
    // The old page must be gone, or the charts found below could be its own.
    await phone.seen('ranking').waitFor({ state: 'detached' });

    // What was visible before stays visible.
    await phone.control('next', { path: schedules, drop: true });
    await Promise.all([phone.told('ネットワーク要求が失敗しました'), openByLink(phone)]);
    await charts.waitFor();
  });
}

test('an edition may give the ranking a tab', async (context) => {
  const phone = await openPhone(context);
  const { page, control } = phone;
  const positions = { STORES: 0, POINT: 1, HOME: 2, INBOX: 3, RANKING: 4, DEFAULT: 2, DEFAULT_NOT_LOGIN: 2 };
  await control('remote-config', { PELORIN_resources: [{ path: 'Enums.TAB_POSITION', value: positions }] });
  await phone.reopen();
  await signIn(page);
  await openByLink(phone);
  await page.getByRole('tab', { name: 'ランキング', selected: true }).waitFor();
  await phone.text('過去のランキングを見る').click();
  await page.getByRole('heading', { name: '過去のランキング' }).waitFor();
  await phone.button('戻る').click();
  await phone.text(/^毎日/).waitFor();
});
