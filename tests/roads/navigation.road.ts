import assert from 'node:assert/strict';
import { test } from 'node:test';

import type {} from '../navigation';
import { openPhone } from './phone';

test('the nested navigators can be walked from outside', async (context) => {
  const { page, back } = await openPhone(context, { entry: 'tests/navigation.tsx' });
  const shown = (text: string) => page.getByText(text, { exact: true }).waitFor();
  const route = () => page.evaluate(() => window.navigationService.getArrayCurrentRouteState().join(' > '));
  const tab = (name: string) => page.getByRole('tab', { name, selected: true }).waitFor();
  await tab('ホーム');

  // To a page in the stack of a tab that has never been open.
  await page.evaluate(() => window.navigationService.switchTab('POINT'));
  await tab('ポイント');
  await page.evaluate(() => window.navigationService.navigate('OnlineShoppingScreen'));
  await shown('page of the tab settled');
  assert.equal(await route(), 'Main > Home > Main > POINT > OnlineShoppingScreen');

  // To a page above the tabs, and back to the tabs by name. The page closes, and the tab keeps its own page.
  await page.evaluate(() => window.navigationService.navigate('ImageView'));
  await shown('page settled');
  assert.equal(await route(), 'Main > Home > ImageView');
  await page.evaluate(() => window.navigationService.navigate('Main'));
  await page.getByText('page settled', { exact: true }).waitFor({ state: 'detached' });
  assert.equal(await route(), 'Main > Home > Main > POINT > OnlineShoppingScreen');

  // The phone's back button closes one page after the other, and finally the app.
  await back();
  await page.getByText('page of the tab settled').waitFor({ state: 'detached' });
  assert.equal(await route(), 'Main > Home > Main > POINT > PointView');

  assert.deepEqual(await page.evaluate(() => window.transitions), [
    'page of the tab opened',
    'page opened',
    'page closed',
    'page of the tab closed',
  ]);
});
