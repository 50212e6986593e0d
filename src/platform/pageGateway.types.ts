/**
 * In the browser an in-app page stands in a sealed frame and is fetched by the local server, which adds what a
 * phone's web view would: request headers, cookies, a channel to the app. This is what the three say to each other.
 */

/** The app asks for a page, before the frame shows anything of it. */
export interface PageRequest {
  url: string;
  /** The same for all pages of one view; their session storage belongs to it. */
  view: string;
  headers?: { [name: string]: string };
  userAgent?: string;
  scriptBeforeLoad?: string;
  scriptAfterLoad?: string;
  /** A form that the page has sent and that waits at the server. */
  form?: string;
}

export type PageAnswer =
  /** The frame may now go to the address. Only `scripted` pages report anything. */
  | { kind: 'page'; id: string; address: string; scripted: boolean; status: number }
  | { kind: 'redirect'; url: string }
  /** The server had nothing to show; the old page stays. */
  | { kind: 'empty' }
  | { kind: 'error'; description: string };

/** What the page tells the app. `page` is the id from the answer. */
export type PageReport = { page: string } & (
  | { kind: 'start' }
  | { kind: 'loaded'; title: string }
  /** Changed by the page without a load. */
  | { kind: 'address'; url: string; replaces: boolean }
  /** The page wants to go somewhere, and waits for the app's decision. */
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
