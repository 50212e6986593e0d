import { ConfigLoader } from '#/core/config/ConfigLoader';
import { parseUrl } from '#/core/utils/links';
import type { ViewedPicture } from '#/uikit/pictures/PicturePage';

/*
 * How the app and a page of the customer site talk. The app opens the page under "/wv/load" and calls the page's
 * function `load` with what it wants to be shown. The page answers by going to an address whose path ends in "close",
 * "qr" or "products", or by posting a command.
 */

/** What comes with a command. */
export interface PageData {
  images?: ViewedPicture[];
  /** Coupons that the page's order already has. */
  couponIds?: string[];
}

export type PageArguments = { [name: string]: string | number | boolean | null | undefined };

export const loadAddress = (url: string): string => `${url}/wv/load`;

/** What stands after the last slash of the address's path. */
export const lastPathSegment = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

/** Written as literals, so that no value can become a part of the script. */
const literal = (value: unknown): string =>
  // Older web views take these two for line ends, also inside a text.
  (JSON.stringify(value) ?? 'undefined').replace(/\u2028/g, '\\u2028').replace(/\u2029/g, '\\u2029');

/** Calls a function of the page, whatever the arguments hold. A page without it is left as it is. */
export const pageCall = (name: string, ...values: unknown[]): string => `${name}(${values.map(literal).join(', ')})`;

/** Leads one page back within the shop. A page that has no way back itself asks the app to close it. */
export const backCall = `if (typeof backPage === 'function') backPage();
  else window.ReactNativeWebView.postMessage('{"command":"back"}');`;

export function loadCall(command: string | undefined, pageArguments: PageArguments = {}): string {
  const parameters = Object.fromEntries(
    Object.entries(pageArguments).map(([name, value]) => [name, String(value ?? '')]),
  );
  const view = { command, platformCode: ConfigLoader.activeEnv()?.PLATFORM_CODE, parameters };
  return `try { window.onload = ${pageCall('load', view)}; } catch (error) {} true;`;
}

const isRecord = (value: unknown): value is { [name: string]: unknown } =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isText = (value: unknown): value is string => typeof value === 'string';

function readImages(value: unknown): ViewedPicture[] | undefined {
  if (!Array.isArray(value)) return undefined;
  return value
    .filter(isRecord)
    .flatMap(({ url, displayName }) =>
      isText(url) && url !== '' ? [{ url, displayName: isText(displayName) ? displayName : undefined }] : [],
    );
}

/** Reads what a page has posted; nothing for a text that is no command record. */
export function readMessage(text: string): { command: string | undefined; data: PageData } | undefined {
  let message: unknown;
  try {
    message = JSON.parse(text);
  } catch {
    return undefined;
  }
  if (!isRecord(message)) return undefined;
  const { command, images, existing } = message;
  return {
    command: isText(command) ? command : undefined,
    data: {
      images: readImages(images),
      couponIds: Array.isArray(existing) ? existing.filter(isText) : undefined,
    },
  };
}

/** The shop marks the steps of an order, such as "e2s1"; its list of products is always the first. */
export function isFirstStep(execution: string | undefined): boolean {
  return Number(/s(\d+)/.exec(execution ?? '')?.[1]) === 1;
}

export const readAddress = (url: string) => {
  const { path, query } = parseUrl(url);
  return { segment: lastPathSegment(path), query };
};
