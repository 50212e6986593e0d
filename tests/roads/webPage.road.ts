/*
 * Shows web pages in the app's page view inside a browser and checks what passes between page,
 * site and app. Small local HTTP servers play the sites and record the requests that reach them,
 * while the view's callbacks write to a list of events in the browser window. A test opens its
 * sites first, because their ports are only known then, next draws the view at an address, and
 * then polls the events until the expected one appears. What the servers were asked is compared
 * after that wait.
 */
import assert from 'node:assert/strict';
import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { test, type TestContext } from 'node:test';

import { openFacilities } from './facilities';
import type { Phone } from './phone';
import { PATIENCE } from './until';

interface Site {
  origin: string;
  requests: IncomingMessage[];
  /** The latest request for the path. */
  asked(path: string): IncomingMessage | undefined;
}

/** A site with the given pages. If a page's text begins with "->", it redirects to another address. */
async function openSite(context: TestContext, pages: { [path: string]: string }): Promise<Site> {
  const requests: IncomingMessage[] = [];
  const server = createServer((request, response) => {
    requests.push(request);
    // The key includes the query, so "/shop" and "/shop?kept" are two different pages. An address
    // without a page gives undefined and ends as a 404, while an empty text such as that of
    // "/logo.png" is still a 200.
    const page = pages[request.url ?? ''];
    if (page?.startsWith('->')) response.writeHead(302, { location: page.slice(2) }).end();
    else {
      const headers = { 'content-type': 'text/html; charset=utf-8', 'set-cookie': 'seat=4; Path=/' };
      response.writeHead(page === undefined ? 404 : 200, headers).end(page);
    }
  });
  // Port 0 lets the system pick a free port, so the address can only be read once the server
  // listens.
  await new Promise<void>((resolve) => server.listen(0, resolve));
  context.after(() => {
    server.close();
    // `close` alone waits for open connections, and the browser may keep some alive after the
    // test.
    server.closeAllConnections();
  });
  return {
    origin: `http://localhost:${(server.address() as AddressInfo).port}`,
    requests,
    asked: (path) => requests.findLast(({ url }) => url === path),
  };
}

type Event = [kind: string, value: unknown];

/**
 * Opens the address in a web page view that records what reaches the app, and refuses addresses that contain "refused".
 */
async function draw(
  { page }: Phone,
  url: string,
  headers: { [name: string]: string } = {},
  keepsHeadersAt?: string,
): Promise<void> {
  // This function runs in the browser and sees nothing of this module. Its inputs must therefore
  // be passed as plain data, and the callbacks have to be made inside it.
  await page.evaluate(
    ([url, headers, keepsHeadersAt]) => {
      // Each call starts a new list, so events of an earlier view cannot satisfy a later wait.
      // Callbacks of the earlier view still write to their own old list.
      const events: Event[] = [];
      const note = (kind: string) => (value: unknown) => void events.push([kind, value]);
      Object.assign(window, { events });
      window.draw('WebPage', {
        source: { url, headers },
        // Decides for each address whether the headers go along. With the site's origin as
        // `keepsHeadersAt`, "/next" on that site gets them; without it, the answer is undefined
        // for every address.
        headersFor: (address: string) =>
          keepsHeadersAt !== undefined && address.startsWith(keepsHeadersAt) ? headers : undefined,
        renewsView: true,
        userAgent: 'member-app/1',
        scriptBeforeLoad: 'window.early = "early";',
        ref: (handle: unknown) => Object.assign(window, { handle }),
        // The address is noted before the verdict is returned, so refused addresses appear among
        // the events too.
        shouldLoad: (address: string) => (note('asked')(address), !address.includes('refused')),
        onMessage: note('message'),
        onNavigation: note('navigation'),
        onLoadEnd: note('end'),
        onError: note('error'),
        onHeight: note('height'),
      });
    },
    [url, headers, keepsHeadersAt] as const,
  );
}

const events = ({ page }: Phone, kind: string): Promise<unknown[]> =>
  page.evaluate((kind) => {
    const { events } = window as unknown as { events: Event[] };
    return events.filter(([name]) => name === kind).map(([, value]) => value);
  }, kind);

/**
 * Looks through everything noted since the last `draw`, so an event that came before this call
 * counts as well. On timeout, the failure lists the values that did arrive.
 */
async function until(phone: Phone, kind: string, fits: (value: never) => boolean): Promise<void> {
  const deadline = Date.now() + PATIENCE;
  while (!(await events(phone, kind)).some((value) => fits(value as never))) {
    assert.ok(Date.now() < deadline, `no such ${kind}: ${JSON.stringify(await events(phone, kind))}`);
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
}
const ended = (phone: Phone, url: string) => until(phone, 'end', (state: { url: string }) => state.url === url);
const called = (phone: Phone, operation: 'goBack' | 'reload') =>
  phone.page.evaluate(
    (name) => (window as unknown as { handle: Record<string, () => void> }).handle[name]?.(),
    operation,
  );

test('the headers of a page go to its own site only', async (context) => {
  const other = await openSite(context, { '/away': 'elsewhere' });
  const site = await openSite(context, {
    '/shop': '<img src="/logo.png"><a href="/next">next</a>',
    '/shop?kept': '<a href="/next">next</a>',
    '/next': 'next page',
    '/logo.png': '',
    '/moved': '->/shop',
    '/leaves': `->${other.origin}/away`,
  });
  const phone = await openFacilities(context);
  const headers = { Authorization: 'Bearer secret', 'X-ARG-storeId': '12' };

  await draw(phone, `${site.origin}/moved`, headers);
  await ended(phone, `${site.origin}/shop`);
  // Both the redirecting address and its target on the same site must have received the headers.
  for (const path of ['/moved', '/shop']) {
    const sent = site.asked(path)?.headers;
    assert.deepEqual([sent?.authorization, sent?.['x-arg-storeid']], ['Bearer secret', '12'], path);
    assert.equal(sent?.['user-agent'], 'member-app/1');
  }
  await phone.page.frameLocator('iframe').getByText('next').click();
  await ended(phone, `${site.origin}/next`);
  assert.equal(site.asked('/next')?.headers.cookie, 'seat=4');
  assert.equal(((await events(phone, 'end')).at(-1) as { canGoBack: boolean }).canGoBack, true);
  // Without `keepsHeadersAt`, neither a followed link nor an image of the page carries the
  // headers, though the cookie above did go along.
  for (const path of ['/next', '/logo.png']) assert.equal(site.asked(path)?.headers.authorization, undefined, path);

  // The same link again, but now the headers are kept for this origin. "/next" then receives them,
  // and there is nothing to go back to, unlike after the first click.
  await draw(phone, `${site.origin}/shop?kept`, headers, site.origin);
  await phone.page.frameLocator('iframe').getByText('next').click();
  await ended(phone, `${site.origin}/next`);
  assert.equal(site.asked('/next')?.headers.authorization, 'Bearer secret');
  assert.equal(((await events(phone, 'end')).at(-1) as { canGoBack: boolean }).canGoBack, false);

  await draw(phone, `${site.origin}/leaves`, headers);
  await ended(phone, `${other.origin}/away`);
  // The other site differs only in its port, which is enough to make it a different origin.
  const stranger = other.asked('/away')?.headers;
  assert.deepEqual([stranger?.authorization, stranger?.['x-arg-storeid']], [undefined, undefined]);
});

test('a page talks with the app and reaches nothing of it', async (context) => {
  const phone = await openFacilities(context, { expectedErrors: /blocked by CORS policy|ERR_FAILED/ });
  // `attempt` notes a name only if its action does not throw, and "cookies" is noted only if the
  // request to the app's origin is answered readably. The message is posted after that request has
  // settled either way, so `reached` is complete by then. `early` exists only if the script before
  // load ran first; otherwise no message would come.
  const site = await openSite(context, {
    '/talk': `<!doctype html><title>Talk</title><body style="margin:0"><div style="height:1234px"></div><script>
      const reached = [];
      const attempt = (name, action) => { try { action(); reached.push(name); } catch {} };
      attempt('storage', () => parent.localStorage.length);
      attempt('databases', () => parent.indexedDB.databases());
      attempt('document', () => parent.document.body);
      attempt('own database', () => indexedDB.open('x'));
      localStorage.setItem('cart', 'noodles');
      document.cookie = 'table=7; Path=/';
      fetch('${phone.origin}/_jar?url=${encodeURIComponent(phone.origin)}', { method: 'POST', body: 'stolen=1' })
        .then((reply) => reached.push('cookies'), () => 0)
        .then(() => ReactNativeWebView.postMessage(JSON.stringify({ reached, early, cookie: document.cookie })));
    </script>`,
    '/again': '<script>ReactNativeWebView.postMessage(localStorage.getItem("cart") + " " + document.cookie)</script>',
  });
  await phone.page.evaluate(() => localStorage.setItem('secret', 'of the app'));
  await draw(phone, `${site.origin}/talk`);
  await until(phone, 'message', () => true);
  assert.deepEqual(JSON.parse(String((await events(phone, 'message'))[0])), {
    reached: [],
    early: 'early',
    cookie: 'seat=4; table=7',
  });
  // The body has no margin, so the reported height is exactly that of the div.
  await until(phone, 'height', (height) => height === 1234);

  await phone.page.evaluate(() => {
    const { handle } = window as unknown as { handle: { runScript(script: string): void } };
    // Makes the page shorter and changes its address without a load. Both must be reported, the
    // height also when it shrinks.
    handle.runScript('document.querySelector("div").style.height = "50px"; history.pushState(0, "", "/talk/step2")');
  });
  await until(phone, 'height', (height) => height === 50);
  await until(phone, 'navigation', ({ url }: { url: string }) => url === `${site.origin}/talk/step2`);

  await draw(phone, `${site.origin}/again`);
  // The cart and "table=7" were stored by the page in the earlier view, so they outlast it.
  await until(phone, 'message', (text) => text === 'noodles table=7; seat=4');
});

test('no load happens that the app refuses, and the page stays', async (context) => {
  const site = await openSite(context, {
    '/start': `<a href="/refused/link">link</a> <button onclick="location.href = '/refused/script'">script</button>
      <a href="/leads">redirect</a> <a href="tel:0312345678">call</a> <a href="otherapp://refused">app</a>
      <form method="post" action="/order"><input name="dish" value="ramen"><button>order</button></form>`,
    '/leads': '->/refused/redirect',
    '/order': 'ordered',
  });
  const phone = await openFacilities(context);
  const start = `${site.origin}/start`;
  await draw(phone, start);
  await ended(phone, start);
  const frame = phone.page.frameLocator('iframe');
  for (const [name, address] of [
    ['link', `${site.origin}/refused/link`],
    ['script', `${site.origin}/refused/script`],
    ['redirect', `${site.origin}/refused/redirect`],
    ['app', 'otherapp://refused'],
  ] as const) {
    await frame.getByText(name, { exact: true }).click();
    // For "redirect", the link itself leads to "/leads", and the expected question is about the
    // address it redirects to.
    await until(phone, 'asked', (asked) => asked === address);
    // The order button belongs to the start page, so seeing it proves that the refused load has
    // not replaced the page.
    assert.ok(await frame.getByText('order').isVisible(), `${name}: the page is gone`);
  }
  // Being asked is not enough: a refused address must not even be requested from the site.
  assert.deepEqual(
    site.requests.filter(({ url }) => url?.includes('refused')),
    [],
  );

  await frame.getByText('order').click();
  await ended(phone, `${site.origin}/order`);
  assert.equal(site.asked('/order')?.method, 'POST');
  await called(phone, 'goBack');
  const isBack = ({ url, canGoBack }: { url: string; canGoBack: boolean }) => url === start && !canGoBack;
  await until(phone, 'navigation', isBack);
});
