import type { RemoteValues } from './remoteConfig.types';

/** In milliseconds, as on phones: nothing may wait for the values forever. */
const FETCH_LIMIT = 10_000;

let active: { [key: string]: string } = {};
let fetchedAt = -Infinity;

/** The values are kept only until the page reloads, so changes by a test or a developer apply at the next start. */
export const remoteConfig: RemoteValues = {
  async fetch(maxAgeSeconds) {
    if (Date.now() - fetchedAt < maxAgeSeconds * 1000) return false;
    const response = await fetch('/_remote-config', { signal: AbortSignal.timeout(FETCH_LIMIT) });
    if (!response.ok) throw new Error(`Remote configuration answered ${response.status}`);
    const fetched = (await response.json()) as { [key: string]: unknown };
    const texts = Object.fromEntries(Object.entries(fetched).map(([key, value]) => [key, String(value)]));
    const changed = JSON.stringify(texts) !== JSON.stringify(active);
    active = texts;
    fetchedAt = Date.now();
    return changed;
  },
  getText: (key) => active[key] ?? '',
};
