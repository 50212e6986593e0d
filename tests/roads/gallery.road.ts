import assert from 'node:assert/strict';
import { test } from 'node:test';

import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from 'playwright-core';

import { openPhone } from './phone';

/**
 * Colours of the edition that nobody may change, although text does not have enough contrast with them. If you can
 * choose a colour, choose one with enough contrast.
 */
const fixedByTheHouse = new RegExp(
  [
    '#8e8e93', // Captions, dates, the weaker button of a popup, and the background of the cards' close button
    '#808080', // Segments of the coupon lists
    '#f78f06', // Unread messages, and search matches
    '#d5d5d5', // Empty lists
    '#00b800|#dd4c40', // Brands of sign-in providers
    '#8d750d|#766310|#8d8d8d', // Half-transparent labels of form fields, on yellow and on white
    '#e54b48|#d9a821', // Buttons of a store: reservation and takeout
    '#ff4100', // Coins on the home
    '#ff8824', // The mark on the way to the tips
    // Of the gallery alone:
    '#dcd3c6', // Ground of the home's blocks, where editions have a picture
    'foreground color: #fafafa', // A list's heading that is covered by its copy
  ].join('|'),
);

/** The countdown is not part of the button's name. Otherwise screen readers would say it every second. */
const countdownInButton = /^label-content-name-mismatch.*member_card_subscrip/s;

async function seriousFaults(page: Page): Promise<string[]> {
  // Axe cannot blend colours as the map's tiles do. It would then check no contrast at all.
  await page.addStyleTag({ content: '.leaflet-tile { mix-blend-mode: normal !important }' });
  const { passes, violations } = await new AxeBuilder({ page }).analyze();
  assert.ok(
    [...passes, ...violations].some(({ id }) => id === 'color-contrast'),
    'the contrast was not checked',
  );
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.failureSummary} ${node.html.slice(0, 240)}`))
    .filter((fault) => !(fault.startsWith('color-contrast') && fixedByTheHouse.test(fault)))
    .filter((fault) => !countdownInButton.test(fault));
}

test('the controls can be used with a screen reader', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery', size: 'large' });
  await page.getByTestId('gallery-Icons').waitFor();
  // Contrast is only checked on the screen, so the screen has to be as high as the page.
  const height = await page.getByRole('main').evaluate(({ scrollHeight }) => scrollHeight);
  await page.setViewportSize({ width: 430, height });
  assert.deepEqual(await seriousFaults(page), []);
});

test('so can what opens over them', async (context) => {
  const { page, button, reopen } = await openPhone(context);
  const opened: [section: string, button: string][] = [
    ['Popup', 'question 開く'],
    ['Popup', 'message 開く'],
    ['MemberCodes', 'open pin'],
    ['MemberCodes', 'open barcode'],
  ];
  for (const [section, name] of opened) {
    await reopen(`gallery=${section}`);
    await button(name, { exact: true }).click();
    // Texts only have their real contrast after everything has faded in. The buttons come last.
    await page.waitForFunction(() => {
      let part = document.querySelector('[role="dialog"] [role="button"], [role="dialog"] button');
      let opacity = part ? 1 : 0;
      for (; part; part = part.parentElement) opacity *= Number(getComputedStyle(part).opacity);
      return opacity > 0.99;
    });
    assert.deepEqual(await seriousFaults(page), [], name);
  }
});
