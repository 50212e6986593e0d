/*
 * Runs the app in its form for members, from a start without the server to a used coupon, and
 * checks on the way that long presses bring up nothing for developers. The clock is simulated from
 * before the app's first start, so the presses take no real time.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import { touch } from './fingers';
import { leavePages } from './leavePages';
import { openPhone } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';

test("the app for members works, and has no developers' tools", async (context) => {
  const phone = await openPhone(context, {
    forMembers: true,
    // This page starts no app, so the fault exists before the very first start.
    query: 'gallery=none',
    expectedErrors: /Failed to load|ERR_/,
  });
  const { page, seen, text, title, button } = phone;
  /** In the app for developers, this opens the tools. */
  const hold = async (target: Locator) => {
    const finger = await touch(target);
    // Five seconds pass at once on the simulated clock, so "hold" needs page.clock.install to have
    // run.
    await page.clock.runFor(5000);
    await finger.lift();
  };
  await readMessages(phone);
  await page.clock.install();
  await page.route('**/server/**', (route) => route.abort());
  await phone.reopen();
  await button('再接続').waitFor();
  await hold(page.locator('body'));
  // Until here the requests to the server were cut, which kept the app at its button for
  // reconnecting.
  await page.unroute('**/server/**');
  await button('再接続').click();

  await signIn(page);
  await page.getByRole('tab', { name: 'クーポン', exact: true }).click();
  await button('使用する 和牛カルビ1皿プレゼント').click();
  await button('使用済みにする').click();
  await text('ご利用日').waitFor();
  await leavePages(phone);
  await seen('btn_top_left').click();
  await hold(text('supported by'));
  await seen('btn_setting_privacy_policy').click();
  await title('プライバシーポリシー').waitFor();
  assert.equal(await page.getByText('Developer mode').count(), 0);
});
