import { test } from 'node:test';

import type { Route } from 'playwright-core';

import { openPhone, type Phone } from './phone';
import { readMessages } from './sendMessage';
import { remembered, signIn } from './signIn';

const openByLink = ({ page }: Phone) => page.evaluate(() => window.__phone.openLink('pelorin://ranking'));

for (const size of ['usual', 'small'] as const) {
  test(`the ranking shows each chart with its past, and comes back to the last unit (${size})`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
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
    await tab('保有ポイントランキング', true).waitFor();

    await remembered(page, '"selectedViewRankingChart":1');
    await phone.reopen();
    await tab('ホーム', true).waitFor();
    await openByLink(phone);
    await tab('累計ポイントランキング', true).waitFor();
  });

  test(`a ranking that cannot be had says so and is there at the next try (${size})`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors: /Failed to (fetch|load)/ });
    const { page } = phone;
    await signIn(page);
    const schedules = '**/topCharts/search?*';
    const faults: ((route: Route) => Promise<void>)[] = [
      (route) => route.fulfill({ json: { status: 1, errorMsg: 'REFUSED' } }),
      (route) => route.abort(),
    ];
    for (const answer of faults) {
      await page.route(schedules, answer);
      await openByLink(phone);
      await phone.button('リトライ').waitFor();
      await page.unroute(schedules);
      await phone.button('リトライ').click();
      await phone.text(/^毎日/).waitFor();
      await phone.back();
      await phone.seen('ranking').waitFor({ state: 'detached' });
    }
    await phone.setOnline(false);
    await openByLink(phone);
    await phone.button('リトライ').waitFor();
    await phone.setOnline(true);
    await phone.text(/^毎日/).waitFor();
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
