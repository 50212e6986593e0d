/*
 * After signing in, works the app by focus and key presses alone. It first opens a page above the
 * tabs and checks that Shift+Tab does not reach them, then moves through two sets of tabs, and
 * last opens and closes a coupon's card.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openPhone } from './phone';
import { signIn } from './signIn';

test('in a browser all can be reached and closed by the keyboard, and nothing that is covered', async (context) => {
  const { page, seen, button } = await openPhone(context);
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  const inFocus = () => page.evaluate(() => String(document.activeElement?.getAttribute('data-testid')));
  const chosen = (name: string) => page.getByRole('tab', { name, selected: true, exact: true }).waitFor();
  await signIn(page);

  // The tabs are under the page, so the focus must not reach them.
  await seen('btn_bottom_point_history').press('Enter');
  await seen('point_history_list_view').waitFor();
  await button('戻る').focus();
  await press('Shift+Tab');
  assert.doesNotMatch(await inFocus(), /tabbaritem/);
  await press('Escape');

  await seen('tabbaritem-HOME').focus();
  // The arrows move the focus without selecting: after two of them ホーム is still the chosen tab,
  // and クーポン becomes it with Space.
  await press('ArrowRight', 'ArrowRight');
  await chosen('ホーム');
  await press('Space');
  await chosen('クーポン');
  await page.getByRole('tab', { name: '使えるクーポン' }).focus();
  await press('ArrowRight', 'Space');
  await chosen('利用履歴');
  await press('ArrowLeft', 'Space');
  await chosen('使えるクーポン');
  await seen('coupon_item_button_0').press('Enter');
  const card = page.getByRole('dialog');
  await card.waitFor();
  await press('Escape');
  await card.waitFor({ state: 'detached' });
});
