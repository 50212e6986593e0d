import type { PageOrder, PageReport } from '#/platform/pageGateway.types';

export interface PageSetup {
  page: string;
  /** The real address of the page. */
  url: string;
  /** Where the gateway serves this page's site: "/__wv/<id>/". */
  prefix: string;
  cookies: string;
  storage: { local: StoredItems; session: StoredItems };
  scriptBeforeLoad: string;
  scriptAfterLoad: string;
}
export type StoredItems = { [key: string]: string };

type WithoutPage<Report> = Report extends PageReport ? Omit<Report, 'page'> : never;

/**
 * Runs in the page before everything else. The gateway inserts it as text, so it must not use anything from outside
 * itself. The page is in a sandboxed frame, where the browser blocks storage and cookies. The gateway keeps them
 * instead.
 */
export function pageScript(setup: PageSetup): void {
  const site = new URL(setup.url);
  const report = (message: WithoutPage<PageReport>) => window.parent.postMessage({ page: setup.page, ...message }, '*');
  const nativeFetch = window.fetch.bind(window);

  /** The real address, without the gateway. */
  const realAddress = (address: string | URL): string => {
    const text = String(address);
    if (/^\/(?!\/|__wv\/)/.test(text)) return new URL(text, site).href;
    const { origin, href } = new URL(text, document.baseURI);
    if (!href.startsWith(`${location.origin}${setup.prefix}`)) return href;
    return href.slice(origin.length + setup.prefix.length).replace('/', '://');
  };
  /** The page's own site is reached through the gateway, which knows its cookies. Other sites are reached directly. */
  const gatewayAddress = (address: string | URL): string => {
    const real = realAddress(address);
    return real.startsWith(`${site.origin}/`) ? setup.prefix + real.replace('://', '/') : real;
  };
  /** Synchronous, because a page expects a cookie or a stored item to be set at once. */
  const tellGateway = (what: string, text: string): string => {
    const request = new NativeRequest();
    nativeOpen.call(request, 'POST', `${setup.prefix}${what}`, false);
    request.send(text);
    return request.responseText;
  };
  const NativeRequest = window.XMLHttpRequest;
  const nativeOpen = NativeRequest.prototype.open as (
    this: XMLHttpRequest,
    method: string,
    url: string | URL,
    ...rest: unknown[]
  ) => void;

  Object.assign(window, {
    ReactNativeWebView: { postMessage: (text: unknown) => report({ kind: 'message', text: String(text) }) },
    fetch: (input: RequestInfo | URL, options?: RequestInit) =>
      nativeFetch(
        input instanceof Request ? new Request(gatewayAddress(input.url), input) : gatewayAddress(input),
        options,
      ),
    open: (address: string | URL) => {
      report({ kind: 'wanted', url: realAddress(address) });
      return null;
    },
  });
  Object.assign(NativeRequest.prototype, {
    open(this: XMLHttpRequest, method: string, address: string | URL, ...rest: unknown[]) {
      // Passes the arguments on unchanged. A missing third argument means "asynchronous", but `undefined` does not.
      nativeOpen.call(this, method, gatewayAddress(address), ...rest);
    },
  });

  let cookies = setup.cookies;
  Object.defineProperty(document, 'cookie', {
    get: () => cookies,
    set: (text: string) => {
      cookies = tellGateway('_cookie', String(text));
    },
  });
  for (const kind of ['local', 'session'] as const) {
    const items = new Map(Object.entries(setup.storage[kind]));
    const keep = () => tellGateway(`_${kind}`, JSON.stringify(Object.fromEntries(items)));
    const methods = {
      getItem: (key: string) => items.get(String(key)) ?? null,
      setItem: (key: string, value: string) => void (items.set(String(key), String(value)), keep()),
      removeItem: (key: string) => void (items.delete(String(key)), keep()),
      clear: () => void (items.clear(), keep()),
      key: (index: number) => [...items.keys()][index] ?? null,
    };
    const storage = new Proxy<object>(methods, {
      get: (_, key) =>
        key === 'length' ? items.size : key in methods ? Reflect.get(methods, key) : items.get(String(key)),
      set: (_, key, value) => (methods.setItem(String(key), value as string), true),
      deleteProperty: (_, key) => (methods.removeItem(String(key)), true),
      has: (_, key) => key in methods || items.has(String(key)),
      ownKeys: () => [...items.keys()],
      getOwnPropertyDescriptor: (_, key) =>
        items.has(String(key)) ? { value: items.get(String(key)), configurable: true, enumerable: true } : undefined,
    });
    Object.defineProperty(window, `${kind}Storage`, { value: storage });
  }

  // The app keeps the page's history. The browser's own history belongs to the app around the frame.
  const nativeReplace = history.replaceState.bind(history);
  const moveTo = (replaces: boolean) => (state: unknown, _unused: string, address?: string | URL | null) => {
    nativeReplace(state, '');
    if (address != null) report({ kind: 'address', url: realAddress(address), replaces });
  };
  const goBack = () => report({ kind: 'back' });
  Object.assign(history, {
    pushState: moveTo(false),
    replaceState: moveTo(true),
    back: goBack,
    go: (steps = 0) => (steps < 0 ? goBack() : steps === 0 ? location.reload() : undefined),
  });
  window.addEventListener('hashchange', () =>
    report({ kind: 'address', url: realAddress(location.href), replaces: false }),
  );

  // When the page starts a load, the gateway holds it and the old page stays. This asks the gateway for the new
  // address.
  window.addEventListener('beforeunload', () => {
    nativeFetch(`${setup.prefix}_wanted`)
      .then((reply) => (reply.status === 200 ? reply.json() : undefined))
      .then((wanted?: { url: string; form?: string }) => wanted && report({ kind: 'wanted', ...wanted }))
      .catch(() => undefined); // The app has already loaded another page.
  });
  // A sandboxed frame silently ignores new windows and links to other apps, so the app handles them.
  window.addEventListener('click', (event) => {
    const link = event.target instanceof Element ? event.target.closest('a') : null;
    const written = link?.getAttribute('href');
    if (!link || !written || event.defaultPrevented) return;
    const elsewhere = link.target !== '' && link.target !== '_self';
    const address = realAddress(written);
    if (!elsewhere && address.startsWith(`${site.origin}/`)) return;
    if (address.startsWith('javascript:')) return;
    event.preventDefault();
    report({ kind: 'wanted', url: address });
  });

  window.addEventListener('message', ({ source, data }: MessageEvent<PageOrder>) => {
    if (source === window.parent && typeof data?.run === 'string') run(data.run);
  });
  const run = (script: string) => {
    try {
      (0, eval)(script);
    } catch (error) {
      console.error(error);
    }
  };

  window.addEventListener('scroll', () => report({ kind: 'scroll', x: window.scrollX, y: window.scrollY }), {
    passive: true,
  });
  let height = -1;
  const measured = new ResizeObserver(() => {
    // `scrollHeight` is never smaller than the frame itself.
    const next = document.documentElement.getBoundingClientRect().height;
    if (next !== height) report({ kind: 'height', height: (height = next) });
  });
  window.addEventListener('DOMContentLoaded', () => measured.observe(document.documentElement));
  window.addEventListener('load', () => {
    run(setup.scriptAfterLoad);
    report({ kind: 'loaded', title: document.title });
  });
  report({ kind: 'start' });
  run(setup.scriptBeforeLoad);
}
