/*
 * Provides push messaging in the browser with a random token kept in the key-value store, while
 * messages and taps come from the phone controls' events.
 */
import { keyValueStore } from './keyValueStore.web';
import { onPhoneEvent, phoneStart } from './phoneControls.web';
import type { Push, PushMessage } from './push.types';

const TOKEN_KEY = 'browser.pushToken';
const tokenListeners = new Set<(token: string) => void>();

let initial: PushMessage | null = phoneStart.push;
let asking: Promise<string> | undefined;

async function findToken(): Promise<string> {
  const known = await keyValueStore.getItem(TOKEN_KEY);
  if (known !== null) return known;
  const token = `browser-${crypto.randomUUID()}`;
  await keyValueStore.setItem(TOKEN_KEY, token);
  // Listeners hear only of a newly created token. A stored one has already returned above.
  for (const listener of tokenListeners) listener(token);
  return token;
}

export const push: Push = {
  permission: async () => 'authorized',
  requestPermission: async () => 'authorized',
  // Calls share one promise, so two callers at the same time cannot create two different tokens.
  getToken: () => (asking ??= findToken()),
  onTokenRefresh(listener) {
    tokenListeners.add(listener);
    return () => void tokenListeners.delete(listener);
  },
  onMessage: (listener) => onPhoneEvent('message', listener),
  onOpened: (listener) => onPhoneEvent('messageTapped', listener),
  async initialMessage() {
    const message = initial;
    // Emptied on the first call, so later calls get null.
    initial = null;
    return message;
  },
};
