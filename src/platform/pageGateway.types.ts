/**
 * In the browser, an in-app page is shown in a sandboxed frame. The local server fetches the page and adds what a
 * phone's web view would: request headers, cookies and a channel to the app. These are the messages between the
 * app, the server and the page.
 */

/** The app's request for a page, sent before the frame shows anything of it. */
export interface PageRequest {
  url: string;
  /** The same id for all pages of one view. They share their session storage. */
  view: string;
  headers?: { [name: string]: string };
  userAgent?: string;
  scriptBeforeLoad?: string;
  scriptAfterLoad?: string;
  /** The id of a form that the page has submitted and that waits on the server. */
  form?: string;
}

export type PageAnswer =
  /** The frame may now load the address. Only `scripted` pages send reports. */
  | { kind: 'page'; id: string; address: string; scripted: boolean; status: number }
  | { kind: 'redirect'; url: string }
  /** The server had nothing to show, so the old page stays. */
  | { kind: 'empty' }
  | { kind: 'error'; description: string };

/** What the page tells the app. `page` is the id from the answer. */
export type PageReport = { page: string } & (
  | { kind: 'start' }
  | { kind: 'loaded'; title: string }
  /** The page has changed its address without a load. */
  | { kind: 'address'; url: string; replaces: boolean }
  /** The page wants to open an address, and waits for the app's decision. */
  | { kind: 'wanted'; url: string; form?: string }
  | { kind: 'back' }
  | { kind: 'message'; text: string }
  | { kind: 'height'; height: number }
  | { kind: 'scroll'; x: number; y: number }
);

/** What the app tells the page. */
export interface PageOrder {
  run: string;
}
