import assert from 'node:assert/strict';
import { after, type TestContext } from 'node:test';

import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild, type WebBuildOptions } from '../../scripts/lib/webBuild';
import type {} from '../../src/platform/phoneControls.web';
import { type InFront, inFront } from './inFront';
import { PATIENCE } from './until';

export const sizes = {
  small: { width: 320, height: 568 },
  usual: { width: 390, height: 844 },
  large: { width: 430, height: 932 },
};

interface PhoneOptions extends Partial<WebBuildOptions> {
  size?: keyof typeof sizes;
  /** Query of the first address, such as "link=pelorin://coupon". */
  query?: string;
  /** More arguments for the browser. Such a phone gets its own browser. */
  browserArguments?: string[];
  /** Console errors that this road expects. */
  expectedErrors?: RegExp;
}

export interface Phone extends InFront {
  page: Page;
  context: BrowserContext;
  origin: string;
  /** Calls a control address of the preview. */
  control<Reply>(path: string, body?: unknown): Promise<Reply>;
  /** Opens the app again, as after a restart of the phone. The storage is kept. */
  reopen(query?: string): Promise<void>;
  /** Presses the phone's back button. */
  back(): Promise<void>;
  setOnline(on: boolean): Promise<void>;
}

let shared: Promise<Browser> | undefined;
const launch = (args: string[] = []) =>
  chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium', args });

/** Opens the built app on a page of a phone's size, with its own platform server. Both end with the test. */
export async function openPhone(test: TestContext, options: PhoneOptions = {}): Promise<Phone> {
  const { edition = 'resources', entry, forMembers, size = 'usual', query = '' } = options;
  const { browserArguments, expectedErrors } = options;
  const app = staticFiles(await webBuild({ edition, entry, forMembers }));
  const preview = await startPreview({ port: 0, app });
  const origin = `http://localhost:${preview.port}`;
  const browser = browserArguments ? await launch(browserArguments) : await (shared ??= launch());
  const context = await browser.newContext({
    viewport: sizes[size],
    screen: sizes[size],
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'ja-JP',
    timezoneId: 'Asia/Tokyo',
    permissions: ['camera', 'geolocation'],
  });
  context.setDefaultTimeout(PATIENCE);
  // tsx adds calls of this helper to functions, but pages do not have it.
  await context.addInitScript('window.__name = (value) => value');
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error.stack ?? error)));
  page.on('console', (message) => {
    if (message.type() === 'error' && !expectedErrors?.test(message.text())) errors.push(message.text());
  });
  test.after(async () => {
    await context.close();
    if (browserArguments) await browser.close();
    await preview.close();
    assert.deepEqual(errors, [], 'the page reported errors');
  });
  await page.goto(`${origin}/?${query}`);

  return {
    ...inFront(page),
    page,
    context,
    origin,
    async control(path, body) {
      const request = body === undefined ? {} : { method: 'POST', body: JSON.stringify(body) };
      const reply = await fetch(`${origin}/_control/${path}`, request);
      assert.ok(reply.ok, `${path}: ${reply.status}`);
      return (await reply.json().catch(() => undefined)) as never;
    },
    async reopen(next = '') {
      await page.goto(`${origin}/?${next}`);
    },
    back: () => page.evaluate(() => window.__phone.back()),
    setOnline: (on) => page.evaluate((isOnline) => window.__phone.setOnline(isOnline), on),
  };
}

after(async () => (await shared)?.close());
