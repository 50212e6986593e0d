import { isPlainStart } from '#/app/gate/plainStart';
import { getLogger, isLoggable } from '#/core/log/AppLogger';
import { maskUrl } from '#/core/log/masking';
import type { ParsedNotification } from '#/core/notifications/NotificationService';
import { isOwnLink } from '#/core/utils/links';
import { sleep } from '#/core/utils/waiting';
import { whenIdle } from '#/core/utils/whenIdle';
import { lifecycle } from '#/platform/lifecycle';
import { links } from '#/platform/links';

/** What the member has opened outside the app: one of the app's own links, or a notification. */
export type Arrival = { kind: 'link'; url: string } | { kind: 'notification'; notif: ParsedNotification };

const WAKING_UP = 100;
const loggable = isLoggable('logger');

/** Waits for a shell. A newer arrival replaces it. */
let waiting: Arrival | undefined;
/** All mounted shells. The first-run pages can contain another one, and the innermost gets the arrivals. */
const shells: ((arrival: Arrival) => void)[] = [];
/** Until the link that opened the window is known. */
let launch: Promise<void> | undefined;

async function deliver(): Promise<void> {
  // Phones deliver a link before the app is in front.
  if (lifecycle.phase() !== 'active') await sleep(WAKING_UP);
  const follow = shells.at(-1);
  if (!waiting || !follow) return;
  const arrival = waiting;
  waiting = undefined;
  follow(arrival);
}

/**
 * The only way in for links and tapped notifications. The shell follows each of them once, as soon as it is mounted.
 */
export function arrive(arrival: Arrival): void {
  waiting = arrival;
  void deliver();
}

/**
 * Follows the link that opened the window, and all that come later. It ignores those of others, such as the sign-in
 * providers. On Android, the back button can close the window while the code goes on running. The next window then has
 * a link of its own.
 */
export function followLinks(appName: string): () => void {
  const take = (url: string | null) => {
    if (!url) return;
    const isOwn = isOwnLink(url, appName);
    if (loggable) getLogger('logger').info(`[DeepLinkService] ${isOwn ? 'handle url' : 'ignore'}`, maskUrl(url));
    if (isOwn) arrive({ kind: 'link', url });
  };
  launch = isPlainStart()
    // After the restart of a broken app, phones give it the same link once more.
    .then((isPlain) => (isPlain ? null : links.initial()))
    .then(take, () => undefined);
  return links.subscribe(take);
}

/** The start uses it to choose the first tab. The link itself is followed later. */
export async function waitingLink(): Promise<string | undefined> {
  await launch;
  return waiting?.kind === 'link' ? waiting.url : undefined;
}

/** Each shell calls this when it is mounted. A waiting arrival comes once the first screen is idle. */
export function receiveArrivals(follow: (arrival: Arrival) => void): () => void {
  shells.push(follow);
  void whenIdle().then(deliver);
  return () => void shells.splice(shells.indexOf(follow), 1);
}
