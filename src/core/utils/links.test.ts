/*
 * Checks how links are built from templates, split into parts and found in texts. Deep links and
 * displayed addresses both go through `parseUrl`, so its handling of host and query shows in
 * either result.
 */
import {
  displayUrlWithoutProtocol,
  getHostName,
  mapParamsToUrl,
  parseDeeplinkUrl,
  parseUrl,
  validateUrl,
} from './links';

test('parameters are encoded, and replace only their first placeholder', () => {
  const url = 'https://shop.example/{name}?again={name}&id={id}';
  // The value contains "$&", which `replace` would expand in a plain replacement text. It has to
  // arrive encoded as "%24%26".
  expect(mapParamsToUrl(url, { name: "山 $&'", id: 7 })).toBe(
    "https://shop.example/%E5%B1%B1%20%24%26'?again={name}&id=7",
  );
});

test.each([
  ['pelorin://coupon', 'COUPON', '', {}],
  ['pelorin://Coupon/detail?id=5&title=a%20b+c&bad=%E0', 'COUPON', '/detail', { id: '5', title: 'a b c', bad: '%E0' }],
  ['pelorin:///detail?x', undefined, '/detail', { x: '' }],
  ['https://user@shop.example:8080/a#b', 'SHOP.EXAMPLE', '/a', {}],
])('deep link %s', (link, tab, path, params) => {
  // "%E0" alone is not valid UTF-8, so decoding throws and the raw text is kept. Three slashes
  // leave the host empty, which gives no tab.
  expect(parseDeeplinkUrl(link)).toMatchObject({ tab, path, params });
});

test('an address is shown without its scheme and "www.", and otherwise unchanged', () => {
  expect(displayUrlWithoutProtocol('HTTPS://www.Example.com/a?next=http://www.b.example')).toBe(
    'example.com/a?next=http://www.b.example',
  );
  // A "?" cannot be part of a scheme, so the "http:" inside the query is not mistaken for one.
  expect(displayUrlWithoutProtocol('example.com?next=http://b.example')).toBe('example.com?next=http://b.example');
  expect(parseUrl('http://a.example:80/x').hostname).toBe('a.example');
});

test.each([
  ['https://a.example:8080/x/y', 'https://a.example:8080'],
  ['a.example', ''],
])('scheme and host of %s', (url, expected) => {
  expect(getHostName(url)).toBe(expected);
});

test('web addresses are found in a text', () => {
  expect(validateUrl('see www.example.com/a?b=1 and https://b.example.jp')).toEqual([
    'www.example.com/a?b=1',
    'https://b.example.jp',
  ]);
  // A bare number has no dot followed by letters, so a barcode is not taken for an address.
  expect(validateUrl('4901234567894')).toBeNull();
});
