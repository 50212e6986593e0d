/*
 * Checks which headers CustomHeaderWebView hands on, for its first page and for pages opened from
 * it. WebPage is replaced by a mock that draws nothing and records its props, so each test renders
 * the view and then reads the last recorded call. The settings and the environment loaded
 * beforehand decide which addresses count as the platform's own.
 */
import { render } from '@testing-library/react';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { WebPageProps } from '#/platform/webPage.types';
import type { Environment } from '#/resource/environment';
import { settings } from '#/resource/settings';

import { CustomHeaderWebView } from './CustomHeaderWebView';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with "mock". The arrow function in the factory reads this one at render time, when
 * it is already set.
 */
const mockDraw = jest.fn<null, [WebPageProps]>(() => null);
jest.mock('#/platform/webPage', () => ({ WebPage: (props: WebPageProps) => mockDraw(props) }));

const site = 'https://members.pelorin.example';
const argument = { 'X-ARG-storeId': '12' };
const all = { ...argument, authorization: 'Bearer secret', 'x-api-key': 'key' };

beforeAll(() => {
  settings.platformDomain = 'pelorin.example';
  const environment = { name: 'test', BASE_URL: site, CUSTOMER_URL: site, ONLINE_SHOP_URL: site } as Environment;
  ConfigLoader.load({ envs: [environment], active: 'test' }, false);
});

// The plain HTTP address gets undefined although its host matches, since the first page used
// HTTPS. The last two contain the host's name only in the query or as the start of a longer host.
test.each([
  [`${site}/next`, all],
  ['http://members.pelorin.example/next', undefined],
  ['https://blog.pelorin.example/next', argument],
  ['https://elsewhere.example/?members.pelorin.example', undefined],
  ['https://members.pelorin.example.elsewhere.example/', undefined],
])('a page at %s gets %p', (url, headers) => {
  render(<CustomHeaderWebView source={{ uri: `${site}/first`, headers: all }} />);
  const page = mockDraw.mock.lastCall![0];
  expect(page.source.headers).toEqual(all);
  expect(page.headersFor?.(url)).toEqual(headers);
});

test('a first page on another site gets no credentials, and a new source does not replace it', () => {
  const { rerender } = render(<CustomHeaderWebView source={{ uri: 'https://elsewhere.example/', headers: all }} />);
  rerender(<CustomHeaderWebView source={{ uri: site, headers: all }} />);
  expect(mockDraw.mock.lastCall![0].source).toEqual({ url: 'https://elsewhere.example/', headers: argument });
});
