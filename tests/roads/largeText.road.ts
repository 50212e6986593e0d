/*
 * Sets the text size to 1.5 and checks what a member can still read and press. The first test, run
 * on two sizes of phone, prepares the member's points before signing in and then measures the
 * words on the first page and on the points' tab. The second measures where the button for an
 * exchange lies, and then presses it twice, the first time with the requests cut off.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import { openPhone } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';

/** Whether each of these texts is completely visible, and none of them overlaps another one or the card's ring. */
function areReadable(words: string[]): boolean {
  // The whole function runs inside the page, where waitForFunction sends it as source, so it can
  // use its argument and the page's globals but nothing else from this module.
  const inFront = (view: Element) => view.checkVisibility() && !view.closest('[aria-hidden="true"]');
  const places = words.map((word) => {
    const text = [...document.querySelectorAll('[dir=auto]')].find(
      (view) => inFront(view) && view.textContent?.startsWith(word),
    );
    if (!text || text.scrollWidth > text.clientWidth) return undefined;
    const letters = document.createRange();
    letters.selectNodeContents(text);
    // A line from 100 to 140 counts as letters from 110 to 130, so lines may touch with their
    // empty quarters.
    const { left, right, top, height } = letters.getBoundingClientRect();
    // Lines are higher than their letters.
    return { left, right, top: top + 0.25 * height, bottom: top + 0.75 * height };
  });
  const rings = [...document.querySelectorAll('svg:has(circle)')]
    .filter(inFront)
    .map((ring) => ring.getBoundingClientRect());
  // An overlap is mutual, so comparing with the later words and the rings covers each pair once. A
  // word that was not found, or is cut off, is skipped as a partner but fails in its own turn.
  return places.every(
    (place, index) =>
      place &&
      place.left >= 0 &&
      place.right <= innerWidth &&
      [...places.slice(index + 1), ...rings].every(
        (other) =>
          !other ||
          place.right <= other.left ||
          other.right <= place.left ||
          place.bottom <= other.top ||
          other.bottom <= place.top,
      ),
  );
}

for (const size of ['usual', 'small'] as const) {
  test(`members with large letters read how many points they have, and until when (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page, control, seen } = phone;
    await readMessages(phone);
    const { members } = await control<PlatformData>('data');
    const [points] = Object.keys(members['person-hanako']!.accounts['account-hanako']!.balances);
    const account = { balances: { [points!]: { redeemable: 128_450 } } };
    await control('data', { members: { 'person-hanako': { accounts: { 'account-hanako': account } } } });
    await page.evaluate(() => window.__phone.setTextSize(1.5));
    await signIn(page);
    const words = ['山田 花子', 'ID 10001112', '128450', 'P', '有効期限 20', '来店'];
    await page.waitForFunction(areReadable, words);
    await seen('tabbaritem-POINT').click();
    await seen('btn_point_history').waitFor();
    await page.waitForFunction(areReadable, words);
  });
}

test('with large letters on a small phone, the sheet for the till shows its button, also for a second press', async (context) => {
  const { page, text, seen, button } = await openPhone(context, { size: 'small', expectedErrors: /Failed to load/ });
  await page.evaluate(() => window.__phone.setTextSize(1.5));
  await signIn(page);
  await page.evaluate(() => window.__phone.openLink('pelorin://point_exchange'));
  await text('1,000円分お食事券', { exact: true }).click();
  await seen('gift_redeem_button').click();
  const exchange = button('ポイントを交換する');
  // Measured before the click, which would scroll a hidden button into view.
  const place = await exchange.boundingBox();
  assert.ok(place && place.y + place.height < 568, JSON.stringify(place));
  // As often as the app asks.
  await page.route('**/coupons/redeem', (route) => route.abort(), { times: 4 });
  await exchange.click();
  await text(/^もう一度お試しください。/).waitFor();
  // A press within a second of the answer would get the same answer.
  await page.waitForTimeout(1000);
  await exchange.click();
  await text(/に交換しました/).waitFor();
});
