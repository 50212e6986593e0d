/*
 * Takes the app through three visits to pages of the customer site: one opened by a navigation
 * call, one by a link at the start, and one that leads on to the camera and to pictures. In each,
 * `page` finds the app's own elements and `site` those of the web page shown in it. The first two
 * also read through `control` which requests the server received. Closing counts as proved when
 * the covering element is detached.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type {} from '../navigation';
import { openPhone } from './phone';

interface Received {
  method: string;
  path: string;
  headers: { [name: string]: string | undefined };
}

test('a page of the customer site shows what the app asks for, and closes itself', async (context) => {
  const { page, origin, control, site } = await openPhone(context, { entry: 'tests/navigation.tsx' });
  await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
  // The function runs in the browser and cannot see `origin`, so the address goes in as its
  // argument.
  await page.evaluate(
    (url) =>
      window.navigationService.navigate('RootWebPage', {
        url,
        command: 'profile',
        cookies: { personId: 'person-hanako' },
        useTopBar: true,
      }),
    `${origin}/customer`,
  );
  await site.getByRole('button', { name: '保存する' }).click();
  await page.getByTestId('web_view').waitFor({ state: 'detached' });
  const requests = await control<Received[]>('requests');
  const visits = requests.filter(({ path }) => path.startsWith('/customer'));
  // The comparison fixes order and number: the load, the view that `command` names, the POST after
  // the press on the save button, then the close. A second load or POST would fail it.
  assert.deepEqual(
    visits.map(({ method, path }) => `${method} ${path}`),
    [
      'GET /customer/wv/load',
      'GET /customer/views/profile',
      'POST /customer/views/profile',
      'GET /customer/views/close',
    ],
  );
});

test('a link opens a page of contents, and the way back leads through them', async (context) => {
  // The link has its own `?` and `=`, so it is encoded to stay one value of the outer query.
  const link = encodeURIComponent('pelorin://cms_content?sectionAppKey=RETAILER_QA');
  const { page, control, site, button } = await openPhone(context, { query: `link=${link}` });
  const list = site.getByRole('heading', { name: 'よくあるご質問' });
  await list.waitFor();
  const [visit] = (await control<Received[]>('requests')).filter(({ path }) => path === '/customer/views/cms');
  assert.equal(visit?.headers['x-arg-sectionappkey'], 'RETAILER_QA');

  await site.getByRole('link', { name: 'ポイントの有効期限' }).click();
  await list.waitFor({ state: 'detached' });
  await button('戻る').click();
  await list.waitFor();
  await button('戻る').click();
  await page.getByTestId('web_view').waitFor({ state: 'detached' });
});

test('the pictures and the camera that a page opens cover it, and back closes only them', async (context) => {
  const { page, origin, site, back } = await openPhone(context, { entry: 'tests/navigation.tsx' });
  await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
  await page.evaluate(
    (url) =>
      window.navigationService.navigate('RootWebPage', { url, useTopBar: true, attachWithTopViewLeftButton: true }),
    `${origin}/customer/p/PELORIN/menu`,
  );
  await site.locator('body').evaluate(() => location.assign('/customer/quarvel/qr'));
  await page.locator('video').waitFor();
  await back();
  await page.locator('video').waitFor({ state: 'detached' });

  const again = site.getByRole('link', { name: 'もう一度読み取る' });
  await again.evaluate(() => {
    const images = [{ url: '/_media/store-1.jpg', displayName: '店内' }];
    const { ReactNativeWebView } = window as unknown as { ReactNativeWebView: { postMessage(text: string): void } };
    ReactNativeWebView.postMessage(JSON.stringify({ command: 'openImages', images }));
  });
  const bar = await page.getByRole('slider', { name: 'ページ' }).boundingBox();
  // The bar must end exactly at the lower edge of the screen. Without a box, `bar` is null, which
  // equals no height, so the comparison fails.
  assert.equal(bar && bar.y + bar.height, page.viewportSize()?.height);
  await back();
  await again.waitFor();
});
