/*
 * Reads codes back from screenshots with a real decoder, so that what a scanner gets is compared
 * with what the page says. The first test takes the codes of a gallery page one by one and
 * compares them with their labels. The second reads the member's barcode off the whole screen,
 * then once more in an app restarted without a network, and finally a code from another gallery
 * page.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';

import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

import { openPhone } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

/**
 * The copy has a buffer of exactly the file's bytes, while the buffer behind a Node Buffer can be
 * larger and shared.
 */
const wasmBinary = new Uint8Array(readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'))).buffer;
prepareZXingModule({ overrides: { wasmBinary } });

test('every code that a member shows is read back as what it says', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=MemberCodes' });
  const codes = page.getByRole('img', { name: /./ });
  await codes.first().waitFor();
  const kinds = new Set<string>();
  for (const code of await codes.all()) {
    const picture = await code.screenshot();
    const [found] = await readBarcodes(new Uint8Array(picture), { formats: ['QRCode', 'Code128'] });
    // The spaces make screen readers say a number digit by digit.
    const spoken = (await code.getAttribute('aria-label'))?.replaceAll(' ', '');
    assert.equal(found?.text.replaceAll(' ', ''), spoken);
    kinds.add(found!.format);
  }
  // Guards against a gallery that shows one kind alone, for which the loop would pass as well.
  assert.deepEqual([...kinds].sort(), ['Code128', 'QRCode']);
});

for (const size of ['usual', 'small'] as const) {
  test(`the till's scanner reads the barcodes off the whole screen (${size} phone)`, async (context) => {
    const phone = await openPhone(context, {
      edition: 'tests/editions/kitchen',
      size,
      expectedErrors: /Failed to load resource/,
    });
    const { page, seen, button, setOnline, reopen } = phone;
    await readMessages(phone);
    const scan = async () => {
      const [found] = await readBarcodes(new Uint8Array(await page.screenshot()), { formats: ['Code128'] });
      return found?.text;
    };
    const readCard = async () => {
      await seen('btn_show_bar_code').click();
      await page.getByRole('img', { name: '1 0 0 0 1 1 1 2' }).waitFor();
      // The card fades in.
      await until(async () => (await scan()) === '10001112');
    };
    await page.getByRole('tab', { name: 'ポイント' }).click();
    await signIn(page);
    await readCard();

    // At a till without a network, with an app that has just started.
    await page.route('**/server/**', (route) => route.abort());
    await reopen();
    // The server's answers are cut before the restart, but the phone goes offline after it, as the
    // app's page itself must load first.
    await setOnline(false);
    await page.getByRole('tab', { name: 'ポイント' }).click();
    await readCard();

    await reopen('gallery=CodeViews');
    await button(/2 9 0 0 1 2 3/).click();
    await seen('btn_close').waitFor();
    assert.equal(await scan(), '2900123456789');
  });
}
