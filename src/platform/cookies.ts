import CookieManager, { type IOSCookieStore } from '@preeternal/react-native-cookie-manager';

import type { Cookies } from './cookies.types';

/**
 * iOS has two cookie stores. Web pages copy the cookies of the first one when they load, and keep their own in the
 * second. Android has only one store, which it uses for both names.
 */
const STORES: IOSCookieStore[] = ['foundation', 'webKit'];

export const cookies: Cookies = {
  async header(url) {
    for (const iosCookieStore of STORES) {
      const header = await CookieManager.getCookieHeader(url, { iosCookieStore });
      if (header !== '') return header;
    }
    return '';
  },
  async setFromText(url, setCookie) {
    await CookieManager.setFromResponse(url, setCookie);
  },
  async clear(url) {
    for (const iosCookieStore of STORES) {
      for (const { name } of await CookieManager.getAsArray(url, { iosCookieStore })) {
        try {
          await CookieManager.clearByName(url, name, { iosCookieStore });
        } catch {
          // Older Android web views cannot delete a cookie, but they let it expire.
          await CookieManager.setFromResponse(url, `${name}=; Path=/; Max-Age=0`);
        }
      }
    }
  },
  async clearAll() {
    await CookieManager.clearAllStores();
  },
};
