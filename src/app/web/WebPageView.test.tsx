/*
 * Tests the web page view against a mocked web page, whose latest props are kept so that the tests
 * can report navigation, loading and messages as a phone or browser would. `open` draws the view
 * and lets the starting delay pass, `page` reads the current props, and `report` plays a finished
 * navigation. Links that leave the app, scripts run in the page and calls to the host end up in
 * mocks. Timers are faked and one environment is loaded before each test, which decides which
 * sites count as the chain's own.
 */
import { createContext, runInNewContext } from 'node:vm';

import { act, render } from '@testing-library/react';
import { StrictMode } from 'react';

import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { WebPageProps } from '#/platform/webPage.types';
import type { Environment } from '#/resource/environment';

import { WebPageView } from './WebPageView';
import type { WebStackProps } from './webStack';

/**
 * Jest lifts `jest.mock` above the imports, and its factories may use outer variables whose names
 * start with `mock`.
 */
const mockRunScript = jest.fn<void, [string]>();
const mockDraw = jest.fn<null, [WebPageProps]>(() => null);
const mockLaunch = jest.fn();

jest.mock('#/platform/webPage', () => ({
  // Only addresses that start with this text are refused, so other pages without encryption can
  // still be opened in the tests.
  canShowPage: (url: string) => !url.startsWith('http://store.'),
  WebPage: (props: WebPageProps) => {
    const { useImperativeHandle } = jest.requireActual('react');
    // Gives the view a handle as the real component would, which lets it run scripts in the page.
    useImperativeHandle(props.ref, () => ({ runScript: mockRunScript, goBack: () => undefined }), []);
    return mockDraw(props);
  },
}));
jest.mock('#/core/communication', () => ({ Communication: { launchURL: (url: string) => mockLaunch(url) } }));
jest.mock('#/core/navigation/useTransitionEnd', () => {
  const { useEffect } = jest.requireActual('react');
  // The effect has no dependencies and so runs after each render, not once per transition. Tests
  // that go through it should not count its calls.
  return { useTransitionEnd: (settle: () => void) => useEffect(settle) };
});

const site = 'https://members.pelorin.example';
const environment = {
  name: 'test',
  BASE_URL: 'https://api.pelorin.example',
  CUSTOMER_URL: site,
  ONLINE_SHOP_URL: `${site}/shop/products`,
  PLATFORM_CODE: 'PELORIN',
  X_API_KEY: 'key',
} as Environment;

const navigate = jest.fn();

function open(screenProps: WebStackProps) {
  const draw = (connected: boolean) => {
    const screen = {
      navigation: { navigate, isFocused: () => true },
      route: {},
      screenProps: { connected, ...screenProps },
    };
    return <WebPageView {...(screen as unknown as Parameters<typeof WebPageView>[0])} />;
  };
  // Strict mode mounts effects twice, which shows whether the view mistakes the first cleanup for
  // the member leaving.
  const { rerender, unmount } = render(draw(true), { wrapper: StrictMode });
  // Matches the view's starting delay. Before that, only a spinner is drawn and `page` has nothing
  // to read.
  act(() => jest.advanceTimersByTime(500));
  return { connect: (connected: boolean) => act(async () => rerender(draw(connected))), unmount };
}
const shown = { url: `${site}/pay`, canGoBack: false, title: '', loading: false };
/**
 * Read this anew after each change, because handlers from an earlier render may hold old values.
 */
const page = () => mockDraw.mock.lastCall![0];
const report = (url: string, canGoBack = false) =>
  act(() => page().onNavigation?.({ url, canGoBack, title: '', loading: false }));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  ConfigLoader.load({ envs: [environment], active: 'test' }, false);
  AuthenticationHolder.authentication = { credentials: 'token' };
});
afterEach(() => jest.useRealTimers());

it('tells a load page what to show, at every report and with any text', () => {
  // A quote, a line break, a line separator and a backslash could each end or break a string in
  // the script if they were not escaped.
  const text = '"); alert(1); ("\n\u2028\\';
  // Giving cookies makes the view open the load address first instead of the page itself.
  open({ url: site, command: 'profile', cookies: { personId: text, first: true, retailerId: undefined } });
  expect(page().source.url).toBe(`${site}/wv/load`);
  report(`${site}/wv/load`);
  report(`${site}/wv/load?again`);
  expect(mockRunScript).toHaveBeenCalledTimes(2);

  const load = jest.fn();
  const [script] = mockRunScript.mock.calls[0]!;
  // Runs the script in a context of its own, where `load` takes the part of the page's function
  // and passes on what it got as JSON.
  runInNewContext(script, createContext({ window: {}, load: (view: unknown) => load(JSON.stringify(view)) }));
  // Parameters arrive as text: true becomes 'true' and a missing value becomes ''.
  expect(JSON.parse(load.mock.calls[0][0])).toEqual({
    command: 'profile',
    platformCode: 'PELORIN',
    parameters: { personId: text, first: 'true', retailerId: '' },
  });
  // A page that has not defined `load` must not make the script throw.
  expect(runInNewContext(script, createContext({ window: {} }))).toBe(true);
});

// The columns are the address, extra props, the expected calls of `callback` and the number of
// cancellations. An order calls back without a command, and an unknown action such as 'later'
// closes the page but tells nobody.
it.each<[string, WebStackProps, unknown[][], number]>([
  ['/close', {}, [['back']], 0],
  ['/close', { goBackToRoot: true }, [['popToTop']], 0],
  ['/close?action=orderPlaced', {}, [[]], 0],
  ['/close?action=cancel', {}, [], 1],
  ['/close?action=later', {}, [], 0],
])('closes once at %s', (address, screenProps, calls, cancellations) => {
  const callback = jest.fn();
  const cancelCallback = jest.fn();
  open({ url: `${site}/x`, callback, cancelCallback, ...screenProps });
  report(site + address);
  // The first close wins. A second one and a request to scan are both ignored from then on.
  report(`${site}/close`);
  report(`${site}/qr?mode=SEARCH_STORE`);
  expect(callback.mock.calls).toEqual(calls);
  expect(cancelCallback).toHaveBeenCalledTimes(cancellations);
  expect(navigate).not.toHaveBeenCalled();
});

it('hears its own page and the own sites, and no others', () => {
  const callback = jest.fn();
  open({ url: 'https://partner.example/start', callback, cookies: { personId: '7' } });
  const post = (from: string, text = '{"command":"couponAdd","existing":["a",1]}') => page().onMessage?.(text, from);
  // Another host, an own host without encryption, the page's host as the start of a longer one,
  // and an own host as mere user name before the real host.
  const strangers = [
    'https://elsewhere.example',
    'http://members.pelorin.example',
    'https://partner.example.elsewhere.example',
    'https://members.pelorin.example@elsewhere.example',
  ];
  for (const stranger of strangers) {
    for (const path of ['/load', '/qr', '/close']) report(stranger + path);
    post(`${stranger}/x`);
  }
  expect([callback, mockRunScript, navigate].map((mock) => mock.mock.calls.length)).toEqual([0, 0, 0]);

  // Text that is not a valid message is dropped without a call.
  post('https://partner.example/x', 'no command');
  post('https://partner.example/x');
  // Only text counts as a coupon id, so the 1 in ["a",1] is left out.
  expect(callback.mock.calls).toEqual([['couponAdd', { images: undefined, couponIds: ['a'] }]]);
  // The page shown belongs to a partner, yet an own site is heard too.
  report(`${site}/qr?mode=SEARCH_STORE`);
  expect(navigate).toHaveBeenCalledWith('ScanQR', { mode: 'SEARCH_STORE' });
});

// Port 443 is the default for https, so that address is still an own site. A header the caller has
// set is kept whatever its case. In the fourth address the backslash ends the host as a slash
// would, so the host is elsewhere.example.
it.each([
  [`${site}/shop`, {}, { Authorization: 'Bearer token', 'x-api-key': 'key' }],
  [`${site}:443/shop`, { authorization: 'own' }, { authorization: 'own', 'x-api-key': 'key' }],
  ['http://members.pelorin.example/shop', {}, {}],
  ['https://elsewhere.example\\@members.pelorin.example/', {}, {}],
  ['https://elsewhere.example/?members.pelorin.example', {}, {}],
])('gives credentials to own sites only: %s', (url, headers, sent) => {
  open({ url, headers: { 'X-ARG-storeId': '1', ...headers } });
  expect(page().source.headers).toEqual({ 'X-ARG-storeId': '1', ...sent });
});

it("leaves a page without encryption to the phone's browser", () => {
  const onBackPress = jest.fn();
  open({ url: 'http://store.example', onBackPress });
  expect(mockLaunch).toHaveBeenCalledWith('http://store.example');
  // With a way back the view leaves the screen. Without one it would stay and offer another try.
  expect(onBackPress).toHaveBeenCalled();
  expect(mockDraw).not.toHaveBeenCalled();
});

it('closes if its first page redirects there, and stays open for a link', () => {
  const onBackPress = jest.fn();
  open({ url: site, onBackPress });
  const load = (url: string) => page().shouldLoad?.(url);
  // Nothing has loaded yet, so the refused address goes to the browser and the screen closes, once
  // each.
  expect([load(site), load('http://store.example')]).toEqual([true, false]);
  expect([mockLaunch.mock.calls.length, onBackPress.mock.calls.length]).toEqual([1, 1]);
  // From here on the member has something to come back to, so the same address no longer closes
  // the screen.
  act(() => page().onLoadEnd?.(shown));
  expect(load('http://store.example')).toBe(true);
  expect(onBackPress).toHaveBeenCalledTimes(1);
});

it('opens links to other hosts outside, seen from the first page of an order', () => {
  const inside = (url: string) => page().shouldLoad?.(url);
  open({ url: `${site}/shop`, useDeviceBrowser: true });
  // Until the first page has loaded there is no host to compare with, so a detour through a login
  // page stays inside.
  expect(inside('https://login.example')).toBe(true);
  report(`${site}/shop`);
  // The end of loading makes the last reported address the one whose host counts as inside.
  act(() => page().onLoadEnd?.({ url: `${site}/shop`, canGoBack: false, title: '', loading: false }));
  expect([inside(`${site}/next`), inside('https://shop.example/products')]).toEqual([true, false]);
  expect(mockLaunch.mock.calls).toEqual([['https://shop.example/products']]);

  // None of these is a first step, so the host stays the same. 'e2s10' shows that merely starting
  // like 'e2s1' is not enough.
  for (const execution of ['e2s2', 'e2s10', '']) report(`https://shop.example/products?execution=${execution}`);
  expect(inside('https://shop.example/cart')).toBe(false);
  // The first step of an order moves the host to shop.example, and its cart now opens inside.
  report('https://shop.example/products?execution=e2s1');
  expect(inside('https://shop.example/cart')).toBe(true);
});

it('leaves the screen when back leads to a page that only moves on, not when the member does', () => {
  const onBackPress = jest.fn();
  let goBack: (() => void) | undefined;
  open({ url: `${site}/moves`, onBackPress, onWebviewNavigationChanged: (back) => (goBack = back) });
  // Goes back from `url` to the page that moves on, waits, and then asks for `url` again. After
  // 2000 ms that is taken for the member's own choice, after 50 ms for the page moving on by
  // itself.
  const returnTo = (url: string, after: number) => {
    // The step back is only handed out when the page reports that it can go back.
    report(url, true);
    goBack?.();
    report(`${site}/moves`);
    act(() => jest.advanceTimersByTime(after));
    return page().shouldLoad?.(url);
  };
  expect(page().shouldLoad?.(`${site}/shop`)).toBe(true);
  expect(returnTo(`${site}/shop`, 2000)).toBe(true);
  expect(onBackPress).not.toHaveBeenCalled();
  expect(returnTo(`${site}/shop`, 50)).toBe(false);
  expect(onBackPress).toHaveBeenCalledTimes(1);
});

// The columns after the name say whether the page had loaded, what the host answers and how often
// it is asked.
it.each([
  ['that the member has not seen loads again at once', false, true, 0],
  ['that the member has seen loads again once its host agrees', true, true, 1],
  ['that the member has seen stays away if its host says so', true, false, 1],
])('after a lost connection a page %s', async (_name, hasLoaded, answer, questions) => {
  let decide: (isAllowed: boolean) => void = () => undefined;
  // The test settles the answer by hand, so it can look at the view while the question is still
  // open.
  const mayLoad = jest.fn(() => new Promise<boolean>((resolve) => (decide = resolve)));
  const onLeave = jest.fn();
  const { connect, unmount } = open({ url: `${site}/pay`, mayLoad, onLeave });
  if (hasLoaded) act(() => page().onLoadEnd?.({ url: `${site}/pay`, canGoBack: false, title: '', loading: false }));
  await connect(false);
  // Forgets earlier draws, so that what is counted below comes from after the reconnection.
  mockDraw.mockClear();
  await connect(true);
  // An unseen page is drawn at once and nobody is asked. A seen one waits, with one question sent.
  expect([mayLoad.mock.calls.length, mockDraw.mock.calls.length > 0]).toEqual([questions, !hasLoaded]);
  await act(async () => decide(answer));
  expect(mockDraw.mock.calls.length > 0).toBe(answer);

  expect(onLeave).not.toHaveBeenCalled();
  // The view tells the host one microtask after unmounting, so `act` has to be awaited here.
  await act(async () => unmount());
  expect(onLeave).toHaveBeenCalledTimes(1);
});

it.each<[string, () => unknown]>([
  ['sends a form, which phones only report as a new load', () => page().onNavigation?.({ ...shown, loading: true })],
  ['sends a form that is never answered in a browser', () => page().shouldLoad?.(`${site}/pay`)],
  ['shows its next step', () => report(`${site}/pay#sent`)],
  ['posts something', () => page().onMessage?.('', site)],
])('tells once that a loaded page may have sent something: it %s', (_name, happen) => {
  const onAct = jest.fn();
  open({ url: site, cookies: {}, onAct });
  // Plays the whole way from the load address to the page. None of it may count as an act, because
  // the page has not loaded before its own `onLoadEnd`, and the last report repeats a known
  // address.
  for (const url of [`${site}/wv/load`, shown.url]) {
    page().shouldLoad?.(url);
    act(() => page().onNavigation?.({ ...shown, url, loading: true }));
    act(() => page().onLoadEnd?.({ ...shown, url }));
    act(() => page().onNavigation?.({ ...shown, url }));
  }
  expect(onAct).not.toHaveBeenCalled();
  act(() => void happen());
  // The second time must not be told again.
  act(() => void happen());
  expect(onAct).toHaveBeenCalledTimes(1);
});
