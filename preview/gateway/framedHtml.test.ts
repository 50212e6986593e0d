/** @jest-environment node */
import { framedHtml } from './framedHtml';

/**
 * The closing tag in `scriptBeforeLoad` is deliberate: the setup is embedded as JSON with `<`
 * escaped, so it must not end the page script early.
 */
const setup = {
  page: 'id',
  url: 'https://shop.example.com/menu/list',
  prefix: '/__wv/id/',
  cookies: '',
  storage: { local: {}, session: {} },
  scriptBeforeLoad: '</script><b>',
  scriptAfterLoad: '',
};
const site = '/__wv/id/https/shop.example.com';

// Relative addresses stay, since the browser resolves them inside the gateway's folder. Pictures
// and scripts of other sites stay too, but navigation to another site is rewritten.
it.each([
  ['<a href="/cart">', `<a href="${site}/cart">`],
  ['<a href="cart">', '<a href="cart">'],
  ['<img src=https://shop.example.com/a.png>', `<img src=${site}/a.png>`],
  ['<img src="//cdn.example.com/a.png">', '<img src="//cdn.example.com/a.png">'],
  ['<script src="https://cdn.example.com/a.js">', '<script src="https://cdn.example.com/a.js">'],
  ['b { background: url(/b.png) }', `b { background: url(${site}/b.png) }`],
  ['location.href = "https://pay.example.com/go"', 'location.href = "/__wv/id/https/pay.example.com/go"'],
  ["open('pelorin://coupon?id=' + id)", "open('/__wv/id/pelorin/coupon?id=' + id)"],
])('leads %s through the gateway only where necessary', (written, framed) => {
  expect(framedHtml(written, setup).endsWith(`</script>${framed}`)).toBe(true);
});

it('puts its own script first, but after the document type', () => {
  const html = framedHtml('<!doctype html><html><script>first()</script></html>', setup);
  expect(html).toMatch(/^<!doctype html><script>/);
  // The first closing tag must be the one right before `<html>`; an unescaped one from `setup`
  // would come earlier.
  expect(html.indexOf('</script>')).toBe(html.indexOf('</script><html>'));
});
