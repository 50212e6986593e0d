import type { Cookies } from './cookies.types';

/** In-app pages load through the preview server's gateway, which keeps their cookies apart from the app's own. */
async function askJar(method: string, url?: string, body?: string): Promise<string> {
  const query = url === undefined ? '' : `?url=${encodeURIComponent(url)}`;
  const response = await fetch(`/_jar${query}`, { method, ...(body === undefined ? {} : { body }) });
  if (!response.ok) throw new Error(`The cookie jar answered ${response.status}`);
  return response.text();
}

export const cookies: Cookies = {
  header: (url) => askJar('GET', url),
  async setFromText(url, setCookie) {
    await askJar('POST', url, setCookie);
  },
  async clear(url) {
    await askJar('DELETE', url);
  },
  async clearAll() {
    await askJar('DELETE');
  },
};
