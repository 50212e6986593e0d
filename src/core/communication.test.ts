/*
 * Checks which addresses Communication passes on to the platform and which tabs it lets links
 * open. A recorder stands in for the opening call, and the tests compare what it received. The
 * last touch and the edition's name are module state that carries over between tests; only the
 * record is emptied.
 */
import { links } from '#/platform/links';
import { R } from '#/resource/registry';

import { editionInForce } from './appInfo';
import { Communication } from './communication';

const opened = jest.spyOn(links, 'open').mockResolvedValue();
/**
 * The methods under test return nothing to await, and they open an address only after an awaited
 * check. The timer lets those promise steps run first.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
beforeEach(() => opened.mockClear());

test('calls and mails open only with valid arguments', async () => {
  Communication.phoneCall('03-1234-5678', true);
  Communication.phoneCall(312345678 as never, false);
  // The cast hides the second parameter, so a call with one argument compiles and reaches the
  // check of the count.
  (Communication.phoneCall as (phoneNumber: string) => void)('03-1234-5678');
  Communication.sendMail('nobody');
  Communication.sendMail('shop@example.jp');
  Communication.launchURL('');
  await settle();
  expect(opened.mock.calls).toEqual([['tel:03-1234-5678'], ['mailto:shop@example.jp']]);
});

test('two quick touches open a page once, and texts from outside open no other app', async () => {
  const clock = jest.spyOn(performance, 'now');
  // 5300 is 300 ms after the first touch, below the limit of 1000, so it is dropped. 5400 has
  // another address and opens; 6500 comes 1100 ms later and opens again.
  const touches = [
    ['https://a.example', 5000],
    ['https://a.example', 5300],
    ['https://b.example', 5400],
    ['https://b.example', 6500],
  ] as const;
  for (const [url, at] of touches) {
    clock.mockReturnValue(at);
    Communication.launchURL(url);
  }
  clock.mockRestore();
  editionInForce.name = 'Pelorin';
  for (const url of ['sms:119', 'other://coupon', 'pelorin://coupon', 'app://store_list', 'tel:119']) {
    Communication.followLink(url);
  }
  await settle();
  expect(opened.mock.calls.flat()).toEqual([
    'https://a.example',
    'https://b.example',
    'https://b.example',
    'pelorin://coupon',
    'pelorin://stores',
    'tel:119',
  ]);
});

test('links open every tab that has its own screen', () => {
  const { WEB, BOOKING, CAMERA } = R.Enums.TAB_POSITION;
  expect([undefined, -1, WEB, BOOKING, CAMERA, 0].map(Communication.canHandleDeeplinkTab)).toEqual([
    false,
    false,
    false,
    false,
    false,
    true,
  ]);
  // The core's bar has a settings button, which adds one level around the other screens.
  const { prefixes, config } = Communication.deepLink('Pelorin');
  // The outer Main is the level added for the settings button; the inner one, under Home, holds
  // the tabs.
  const tabs = config.screens.Main?.screens?.Home?.screens?.Main?.screens;
  expect(prefixes).toEqual(['pelorin://']);
  expect(tabs?.COUPON).toEqual({ path: 'coupon' });
  expect(Object.keys(R.Enums.TAB_POSITION).filter((name) => !tabs?.[name])).toEqual(['BOOKING', 'CAMERA', 'WEB']);
});

test('links do not open the stores tab if it shows the favourites', () => {
  jest.replaceProperty(R, 'Layout', { ...R.Layout, useTabStoreAsFavoriteStores: true });
  expect(Communication.canHandleDeeplinkTab(R.Enums.TAB_POSITION.STORES)).toBe(false);
});
