/*
 * Stores cookies in a fresh jar for each test and checks the Cookie header that comes back, first
 * for one cookie at varying addresses, then for several that share a jar.
 */
import { CookieJar } from './cookieJar';

/**
 * Without a Path attribute, a cookie gets this path up to its last slash, `/menu`, so the first
 * row fails on the host alone.
 */
const shop = 'https://shop.example.com/menu/list';

// [set by, text, asked for, header]
it.each([
  ['the host itself only', 'a=1', 'https://example.com/menu/', ''],
  ['hosts under the domain', 'a=1; Domain=.example.com; Path=/', 'https://www.example.com/', 'a=1'],
  ['no foreign domain', 'a=1; Domain=other.com', 'https://other.com/menu/', ''],
  ['the folder of the page', 'a=1', 'https://shop.example.com/menu/x', 'a=1'],
  ['no folder that begins alike', 'a=1; Path=/menu', 'https://shop.example.com/menus', ''],
  ['no plain connection when secure', 'a=1; Secure; Path=/', 'http://shop.example.com/', ''],
  ['nobody once it has expired', 'a=1; Path=/; Expires=Thu, 01 Jan 1970 00:00:00 GMT', shop, ''],
])('a cookie goes to %s', (_, text, url, header) => {
  const jar = new CookieJar();
  jar.set(shop, text);
  expect(jar.header(url)).toBe(header);
});

it('hides some cookies from scripts, replaces cookies, and clears them by host', () => {
  const jar = new CookieJar();
  jar.set(shop, 'session=secret; HttpOnly; Path=/');
  jar.set(shop, 'theme=dark; Path=/');
  jar.set(shop, 'theme=light; Path=/');
  // `true` marks a script's write, which is dropped because the stored `session` cookie is
  // HttpOnly.
  jar.set(shop, 'session=forged; Path=/', true);
  jar.set('https://other.com/', 'b=2');
  // Paths are equally long, so the order of storing decides.
  expect(jar.header(shop)).toBe('session=secret; theme=light');
  expect(jar.header(shop, true)).toBe('theme=light');
  jar.clear(shop);
  expect([jar.header(shop), jar.header('https://other.com/')]).toEqual(['', 'b=2']);
});
