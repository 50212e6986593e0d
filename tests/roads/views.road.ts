/*
 * Single views are drawn into a bare page through `window.draw`, and the roads check what they
 * show and what they report. Callbacks run inside the page, so they push their reports into an
 * array on its window, from which `heard` fetches them. Each road has to set up that array before
 * it draws. Objects that a view hands out through `ref` are kept on the window as well, so that
 * later calls into the page can reach them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import splash from '../../resources/animations/anim_splash.json';
import { openFacilities } from './facilities';
import type { Phone } from './phone';
import { until } from './until';

type Heard = Window & { heard: unknown[] };

/** What the view has reported so far. Waits until there are this many reports. */
async function heard({ page }: Phone, count: number): Promise<unknown[]> {
  await page.waitForFunction((count) => (window as unknown as Heard).heard.length >= count, count);
  // `splice(0)` returns the reports and empties the array, so the next call counts from zero
  // again. With a `count` of 0, the function does not wait for any report.
  return page.evaluate(() => (window as unknown as Heard).heard.splice(0));
}

test('HTML from outside is shown, measured and kept from doing anything', async (context) => {
  const phone = await openFacilities(context, { expectedErrors: /Content Security Policy|ERR_|404/ });
  await phone.page.evaluate(() => {
    const heard: unknown[] = [];
    const attack = 'parent.postMessage({ height: 9999 }, "*")';
    // The markup tries to post a height of 9999 in several ways: on load, from a script, from a
    // failing picture and through a link. It also asks the page to move to `/gone`.
    const view = {
      html: `<html><head><style>body { margin: 0 }</style><meta http-equiv="refresh" content="0;url=/gone"></head>
        <body onload='${attack}'><script>${attack}</script><img src="/none.png" onerror='${attack}' style="display:none">
        <p style="height:333px;margin:0"><a href="javascript:${encodeURIComponent(attack)}">trap</a>
        <a href="https://example.com/menu">menu</a></p></body></html>`,
      onHeight: (height: number) => heard.push(height),
      onLink: (address: string) => heard.push(address),
    };
    Object.assign(window, { heard, view });
    window.draw('HtmlView', { ...view, style: { display: 'none' } });
  });
  // What has no place on the screen yet has no height.
  const content = phone.page.frameLocator('iframe');
  await content.getByText('trap').waitFor({ state: 'attached' });
  await phone.page.evaluate(() => window.draw('HtmlView', (window as unknown as { view: object }).view));
  // The only report is the paragraph's 333 pixels. It shows that neither the hidden drawing before
  // nor a posted 9999 was taken for a height.
  assert.deepEqual(await heard(phone, 1), [333]);
  // This link is pressed first on purpose: the check below expects the menu's address alone, so a
  // report caused by this press would break it.
  await content.getByText('trap').click();
  await content.getByText('menu').click();
  assert.deepEqual(await heard(phone, 1), ['https://example.com/menu']);
});

test('a map shows its region, moves, and tells what is touched', async (context) => {
  const phone = await openFacilities(context);
  const strangers: string[] = [];
  // Collects http requests to any other origin. Listening begins before the map is drawn, so that
  // its first requests are caught too.
  phone.page.on('request', (request) => {
    if (!request.url().startsWith(phone.origin) && /^http/.test(request.url())) strangers.push(request.url());
  });
  await phone.page.evaluate(() => {
    const heard: unknown[] = [];
    Object.assign(window, { heard });
    const region = { latitude: 35.68, longitude: 139.76, latitudeDelta: 0.09, longitudeDelta: 0.09 };
    window.draw('MapView', {
      style: { height: 400 },
      initialRegion: region,
      markers: [{ id: 'ginza', label: '銀座店', position: { latitude: 35.67, longitude: 139.765 } }],
      ref: (map: unknown) => Object.assign(window, { map }),
      onReady: () => heard.push('ready'),
      onMarkerPress: (id: string) => heard.push(id),
      // Rounded to three decimals, so that tiny differences in the map's arithmetic do not matter.
      onRegionChange: ({ latitude, longitudeDelta }: typeof region) =>
        heard.push([latitude.toFixed(3), longitudeDelta.toFixed(3)]),
    });
  });
  await phone.page.getByRole('button', { name: '銀座店' }).click();
  assert.deepEqual(await heard(phone, 2), ['ready', 'ginza']);
  await phone.page.evaluate(() => {
    const { map } = window as unknown as { map: { animateTo(region: object, duration: number): void } };
    map.animateTo({ latitude: 35.7, longitude: 139.7, latitudeDelta: 0.001, longitudeDelta: 0.01 }, 200);
  });
  // The first report after the call already has the target's values, so the steps of the movement
  // are not reported.
  assert.deepEqual(await heard(phone, 1), [['35.700', '0.010']]);
  assert.deepEqual(strangers, []);
});

test('an animation ends on time, and says so when it is stopped before', async (context) => {
  const phone = await openFacilities(context);
  await phone.page.evaluate((source) => {
    const heard: unknown[] = [];
    Object.assign(window, { heard });
    window.draw('AnimationView', {
      ...{ source, duration: 500, style: { width: 200, height: 200 } },
      ref: (player: unknown) => Object.assign(window, { player }),
      onEnd: (cancelled: boolean) => heard.push(cancelled),
    });
  }, splash);
  await phone.page.locator('svg').waitFor();
  const call = (operation: 'play' | 'reset') =>
    phone.page.evaluate(
      (name) => (window as unknown as { player: Record<string, () => void> }).player[name]?.(),
      operation,
    );
  // Takes what is there without waiting, because an empty answer is a valid result here.
  const told = () => heard(phone, 0);

  // The page's own clock, because other programs cannot slow it down.
  await phone.page.clock.install();
  // From here the page's time stands still and moves only through `runFor`.
  await phone.page.clock.pauseAt(Date.now() + 60_000);
  await call('play');
  // The animation lasts 500 ms: at 450 nothing may be reported, and at 450 + 150 = 600 it has
  // ended by itself, which gives `false`.
  await phone.page.clock.runFor(450);
  assert.deepEqual(await told(), []);
  await phone.page.clock.runFor(150);
  assert.deepEqual(await told(), [false]);
  await call('play');
  await phone.page.clock.runFor(100);
  // Stopped after 100 of 500 ms, so the report is `true`, for cancelled.
  await call('reset');
  assert.deepEqual(await told(), [true]);
});

test('a text that may shrink fits again after the window, its words or its font have changed', async (context) => {
  const { page } = await openFacilities(context);
  const draw = (children: string, place?: object) =>
    page.evaluate(
      ([text, style]) => {
        // The given style comes last and can override these values. `Narrow` is not loaded at
        // first, so the text starts in a substitute font.
        const look = { fontFamily: 'Narrow', fontSize: 20, lineHeight: 30, ...style };
        window.draw('Text', { adjustsFontSizeToFit: true, numberOfLines: 1, children: text, style: look });
      },
      [children, place] as const,
    );
  const text = page.locator('[dir=auto]');
  const size = () => text.evaluate((view) => Number.parseFloat(getComputedStyle(view).fontSize));

  // In the middle, a text is only as wide as its letters.
  await draw('長い店名の焼肉ペロリン', { alignSelf: 'center' });
  await until(async () => (await size()) === 20);
  await page.setViewportSize({ width: 150, height: 800 });
  // The text has 11 characters, each about as wide as the font size. At 20 it needs some 220
  // pixels, so for 150 the size must fall to about 13.6 or less, and at 390 it can be 20 again.
  await until(async () => (await size()) <= 150 / 11);
  await page.setViewportSize({ width: 390, height: 800 });
  await until(async () => (await size()) === 20);

  const path = require.resolve('@expo-google-fonts/oswald/700Bold/Oswald_700Bold.ttf');
  await page.route('**/narrow.ttf', (route) => route.fulfill({ path }));
  // Drawn before the font is added, so the size is first fitted to the substitute's letters and
  // has to grow once the narrow ones arrive.
  await draw('W'.repeat(40));
  await page.evaluate(() => window.facilities.addFont({ family: 'Narrow', file: '/narrow.ttf' as never, late: true }));
  // With the letters of any usual font it would be 12 at most.
  await until(async () => (await size()) > 13);
});
