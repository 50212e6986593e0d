import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { WebPageOptions } from '#/core/navigation/routes';
import { parseUrl } from '#/core/utils/links';
import type { ViewedPicture } from '#/uikit/pictures/PicturePage';

/*
 * How the app and a page of the customer site communicate. The app opens the address "/wv/load" and calls the page's
 * function `load` with what to show. The page answers by opening an address that ends in "close", "qr" or "products",
 * or by posting a command.
 */

/** The data of a command. */
export interface PageData {
  images?: ViewedPicture[];
  /** Coupons that are already in the order. */
  couponIds?: string[];
}

export const loadAddress = (url: string): string => `${url}/wv/load`;

export const lastPathSegment = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

/** Writes values as literals, so that no value can inject code into the script. */
const literal = (value: unknown): string =>
  // Older web views treat these two characters as line ends, even inside a string.
  (JSON.stringify(value) ?? 'undefined').replace(/\u2028/g, '\\u2028').replace(/\u2029/g, '\\u2029');

/** A script that calls a function of the page. */
export const pageCall = (name: string, ...values: unknown[]): string => `${name}(${values.map(literal).join(', ')})`;

/** Goes one page back within the shop. A page without its own `backPage` asks the app to close it. */
export const backCall = `if (typeof backPage === 'function') backPage();
  else window.ReactNativeWebView.postMessage('{"command":"back"}');`;

export function loadCall(command: string | undefined, pageArguments: WebPageOptions['cookies'] = {}): string {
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

/** Reads a posted command. Returns undefined for any other text. */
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

/** The shop numbers the steps of an order, such as "e2s1". The list of products is always the first step. */
export function isFirstStep(execution: string | undefined): boolean {
  return Number(/s(\d+)/.exec(execution ?? '')?.[1]) === 1;
}

export const readAddress = (url: string) => {
  const { path, query } = parseUrl(url);
  return { segment: lastPathSegment(path), query };
};
