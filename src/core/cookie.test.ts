/*
 * Checks that cookies survive writing and reading, and that their attributes come out right. A map
 * replaces the platform's cookie store and keeps names and values still encoded, so the real
 * encoding and parsing are tested together.
 */
import { cookies } from '#/platform/cookies';

import { Cookie, serializeCookie, setCookies } from './cookie';

const url = 'https://shop.example:8080/page';
const jar = new Map<string, string>();
jest.spyOn(cookies, 'clear').mockImplementation(async () => jar.clear());
jest.spyOn(cookies, 'header').mockImplementation(async () => [...jar].map((pair) => pair.join('=')).join('; '));
// Takes the value up to the first semicolon and drops the attributes. A semicolon inside a value
// survives because it arrives as %3B.
jest.spyOn(cookies, 'setFromText').mockImplementation(async (_url, text) => {
  const [, name = '', value = ''] = /^([^=]*)=([^;]*)/.exec(text) ?? [];
  jar.set(name, value);
});

test('new cookies replace the old ones and read back as written', async () => {
  await setCookies(url, { old: 1 });
  await setCookies(url, { name: '山 田; a=b', empty: '' });
  expect(await Cookie.get(url)).toEqual({ name: '山 田; a=b', empty: '' });
  // An empty cookie appears among all cookies as an empty text, but reads as null by name.
  expect([await Cookie.get(url, 'name'), await Cookie.get(url, 'empty'), await Cookie.get(url, 'old')]).toEqual([
    '山 田; a=b',
    null,
    null,
  ]);
  await setCookies(url);
  expect(await Cookie.get(url)).toBeNull();
});

test('a cookie is valid for the whole domain, without its port, for one minute', () => {
  jest.useFakeTimers({ now: Date.UTC(2024, 2, 5) });
  expect(serializeCookie(url, { a: 1 }, false)).toEqual({
    url,
    a: 'a=1; Path=/; Domain=.shop.example; Expires=Tue, 05 Mar 2024 00:01:00 GMT',
  });
  jest.useRealTimers();
});
