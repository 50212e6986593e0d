/** @jest-environment node */
import { request } from 'node:http';

import type { PageAnswer } from '#/platform/pageGateway.types';

import { startPreview, type Preview } from './server';

let preview: Preview;
/**
 * Known only after the start, because port 0 lets the system pick a free port. The table of cases
 * is built before that and so writes PORT instead.
 */
let origin = '';

beforeAll(async () => {
  preview = await startPreview({ port: 0, app: async (_request, response) => void response.end('the app') });
  origin = `http://localhost:${preview.port}`;
  // Must run before the server's own listener, which would otherwise see the real address.
  // `remoteAddress` is a getter on the socket's prototype, so an own property has to cover it. The
  // server takes one request per connection, so a pretended address cannot carry over to the next
  // request.
  preview.server.prependListener('request', ({ headers, socket }) => {
    const address = headers['x-test-address'];
    if (address) Object.defineProperty(socket, 'remoteAddress', { value: address });
  });
});
afterAll(() => preview.close());

type Headers = { [name: string]: string };

/** `fetch` would set some of these headers itself. */
function send(method: string, path: string, headers: Headers, body = ''): Promise<{ status?: number; text: string }> {
  // Resolving with the promise of the body makes `send` wait until the whole answer has been read.
  return new Promise((resolve, reject) => {
    const { port } = preview;
    const sent = request({ host: '127.0.0.1', port, path, method, headers }, (answer) => {
      const chunks = answer.toArray() as Promise<Buffer[]>;
      resolve(chunks.then((all) => ({ status: answer.statusCode, text: Buffer.concat(all).toString() })));
    });
    sent.on('error', reject).end(body);
  });
}

/**
 * The order must match the keys of `statuses`, because the final comparison is between arrays.
 */
const everything = ['_control', '_provider', '__wv', '_jar', 'server', 'customer'];
const forPhones = ['server', 'customer'];

it.each<[string, Headers, string[]]>([
  ['a program of this machine', {}, everything],
  ['the app', { host: '127.0.0.1:PORT', origin: 'http://127.0.0.1:PORT' }, everything],
  ['the app over IPv6', { 'x-test-address': '::1', host: '[::1]:PORT', origin: 'http://[::1]:PORT' }, everything],
  ['a phone in the network', { 'x-test-address': '::ffff:192.168.1.7', host: '192.168.1.5:PORT' }, forPhones],
  ['a phone that claims to be here', { 'x-test-address': 'fe80::7', host: 'localhost:PORT' }, forPhones],
  ['a page of another site', { origin: 'https://other.example' }, forPhones],
  ['a page in a sealed frame', { origin: 'null' }, forPhones],
  ['a site whose name leads here', { host: 'other.example:PORT', origin: 'http://other.example:PORT' }, forPhones],
])('%s reaches what it needs', async (_, given, expected) => {
  // `given` comes after the default host, so a case can replace it.
  const headers = Object.fromEntries(
    Object.entries({ host: 'localhost:PORT', ...given }).map(([name, value]) => [
      name,
      value.replace('PORT', String(preview.port)),
    ]),
  );
  const page = JSON.stringify({ url: `${origin}/_control/members`, view: 'one' });
  const statuses = {
    _control: await send('POST', '/_control/reset', headers),
    _provider: await send('GET', '/_provider/line', headers),
    __wv: await send('POST', '/__wv', headers, page),
    _jar: await send('GET', `/_jar?url=${origin}`, headers),
    server: await send('POST', '/server/api/auth/signin', headers, '{}'),
    customer: await send('GET', '/customer/views/profile', headers),
  };
  // Only 403 counts as refused; any other status means that the place was reached. For a phone,
  // the first four places must be refused.
  const refused = Object.entries(statuses).flatMap(([place, { status }]) => (status === 403 ? [place] : []));
  expect(refused).toEqual(everything.filter((place) => !expected.includes(place)));
});

it('does not carry the form of a page in the app to the control addresses', async () => {
  // The page's site is this server too, but under another host name.
  const site = `http://127.0.0.1:${preview.port}`;
  const open = async (wanted: object) =>
    JSON.parse((await send('POST', '/__wv', {}, JSON.stringify({ view: 'one', ...wanted }))).text) as PageAnswer;
  const page = await open({ url: `${site}/customer/views/profile` });
  // Narrows the type so that `page.id` can be used, and names the actual kind if the test fails.
  if (page.kind !== 'page') throw new Error(page.kind);
  const form = { origin: 'null', accept: 'text/html', 'content-type': 'text/plain' };
  await send('POST', `/__wv/${page.id}/${origin.replace('://', '/')}/_control/reset`, form, 'a=1');
  const wanted = JSON.parse((await send('GET', `/__wv/${page.id}/_wanted`, { origin: 'null' })).text) as object;
  expect(wanted).toMatchObject({ url: `${origin}/_control/reset` });
  // Opening the wanted address as a page must also end in a refusal, even though this caller is
  // local.
  expect(await open(wanted)).toMatchObject({ kind: 'page', status: 403 });
});

it('does not let an uploaded page run with the origin of the app', async () => {
  const form = new FormData();
  form.append('file', new Blob(['<script>fetch("/_control/data")</script>'], { type: 'text/html' }), 'report.html');
  const upload = { method: 'POST', headers: { Authorization: 'Bearer any' }, body: form };
  const { file } = (await (await fetch(`${origin}/api/files.upload`, upload)).json()) as {
    file: { permalink: string };
  };
  const { headers } = await fetch(file.permalink);
  // Without further permissions, `sandbox` makes a browser give the page an opaque origin and run
  // none of its scripts.
  expect(headers.get('content-security-policy')).toBe('sandbox');
});
