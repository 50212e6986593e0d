import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import type {} from '../../src/platform/phoneControls.web';
import { touch } from './fingers';
import { openPhone } from './phone';
import { enterAccount } from './signIn';

const expectedErrors = /Failed to load resource|ERR_|mailto:/;

for (const size of ['usual', 'small'] as const) {
  test(`a visitor becomes a member on a ${size} phone, and reads on without a network`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors });
    const { page, control } = phone;
    const banner = (name: string) => page.getByRole('button', { name, exact: true });
    const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
    const change = (contents: object) => control('data', { contents });
    /** Once the page over the home has gone, the home no longer moves. */
    const gone = (cover: Locator) => cover.first().waitFor({ state: 'detached' });
    const pull = async () => {
      const finger = await touch(shown('山田 花子'));
      await finger.moveBy(0, 220);
      await finger.lift();
    };
    const club = { title: '会員さま専用', externalUrl: 'mailto:club@pelorin.example?subject={user_id}' };
    await change({ 'content-meat-day': club });
    await phone.reopen();

    // A member's page asks the visitor to sign in and then opens with the member's number.
    await banner('会員さま専用').click();
    await enterAccount(page);
    await gone(page.getByTestId('sign_in_view'));
    await page.waitForFunction(() => window.__phone.links.length > 0);
    assert.deepEqual(await page.evaluate(() => window.__phone.links), ['mailto:club@pelorin.example?subject=10001112']);
    await shown('山田 花子').waitFor();
    await shown('1280').waitFor();

    await change({ 'content-meat-day': { title: '新しいお知らせ', externalUrl: '' } });
    await pull();
    await banner('新しいお知らせ').click();
    await page.getByRole('heading', { name: '新しいお知らせ' }).first().waitFor();
    await page.frameLocator('iframe').getByText('和牛カルビを半額').waitFor();
    await page.evaluate(() => window.__phone.back());
    await gone(page.locator('iframe'));

    await page.evaluate(() => window.__phone.setOnline(false));
    await pull();
    await page.getByText('インターネット').filter({ visible: true }).first().waitFor();
    await shown('山田 花子').waitFor();

    // The last home stands there before any answer has come.
    await page.route('**/server/**', (route) => route.abort());
    await phone.reopen();
    await shown('山田 花子').waitFor();
    await banner('新しいお知らせ').waitFor();
  });
}
