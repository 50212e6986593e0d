/*
 * Plays the part of Android's web view to check which requests `WebPage` turns into a new source
 * with headers, which it lets through, and which ends of loads it reports. The mocked `WebView`
 * draws nothing and only records its props, whose handlers are then called directly: `ask` sends a
 * request, `arrive` a whole load. Each test begins with the shop's page loaded.
 */
import { act, render } from '@testing-library/react';
import type { WebViewProps } from 'react-native-webview';

// With its extension, the import finds the file for phones, not the one for browsers.
import { WebPage } from './webPage.tsx';

const mockOpen = jest.fn((_url: string) => Promise.resolve());
const mockDraw = jest.fn<null, [WebViewProps & { source: { uri: string; headers?: object } }]>(() => null);
// Jest lifts these calls above the imports and lets a factory name outer variables only if they
// begin with `mock`. The inner arrow functions read them late, once they are set.
jest.mock('react-native-webview', () => ({ WebView: (props: never) => mockDraw(props) }));
jest.mock('./os', () => ({ os: { name: 'android' } }));
jest.mock('./links', () => ({ links: { open: (url: string) => mockOpen(url) } }));

const shop = 'https://shop.example';
const member = { member: '7' };
const reports = jest.fn();
const web = () => mockDraw.mock.lastCall![0];
const event = (url: string, loading: boolean) =>
  ({ nativeEvent: { url, loading, title: '', canGoBack: false } }) as never;

/** Android asks about links, scripts and redirects, and never says which of them it is. */
function ask(url: string): boolean {
  let answer = true;
  act(() => {
    answer = web().onShouldStartLoadWithRequest!({ url } as never);
  });
  // It reports the end of a load that was refused, too.
  if (!answer) act(() => web().onLoad!(event(url, false)));
  return answer;
}
function arrive(url: string): void {
  act(() => web().onLoadStart!(event(url, true)));
  // `loading` is still true here, so the false that the tests expect must come from `WebPage`
  // itself.
  act(() => web().onLoad!(event(url, true)));
}

beforeEach(() => {
  jest.clearAllMocks();
  render(
    <WebPage
      source={{ url: shop, headers: member }}
      headersFor={(url) => (url.startsWith(shop) ? member : undefined)}
      onLoadEnd={({ url, loading }) => reports(url, loading)}
    />,
  );
  arrive(shop);
  reports.mockClear();
});

test.each<[string, string[], string, string[]]>([
  ['a tapped link gets the headers', [`${shop}/2`], `${shop}/2`, []],
  ['so does the page that the link leads on to', [`${shop}/2`, `${shop}/3`], `${shop}/3`, []],
  ['a link that leads to itself is followed', [`${shop}/2`, `${shop}/2`], `${shop}/2`, [`${shop}/2`]],
  ['a form that leads back to its own page shows that page again', [shop], shop, [shop]],
  ['other sites get no headers', ['https://pay.example'], shop, ['https://pay.example']],
])('on Android, %s', (_name, requests, source, followed) => {
  // Keeps the requests that the view may load itself. For /2 and again /2, the first is refused
  // and becomes the source, and the second matches the address being opened, so one remains.
  expect(requests.filter(ask)).toEqual(followed);
  expect(web().source).toEqual({ uri: source, headers: member });
  expect(reports).not.toHaveBeenCalled();
  // The start of this load clears the refused address, so now its end is reported.
  arrive(source);
  expect(reports.mock.calls).toEqual([[source, false]]);
});

test("pages without encryption open in the phone's browser", () => {
  expect(ask('http://store.example')).toBe(false);
  expect(mockOpen.mock.calls).toEqual([['http://store.example']]);
});
