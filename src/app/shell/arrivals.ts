import { getLogger, isLoggable } from '#/core/log/AppLogger';
import { maskUrl } from '#/core/log/masking';
import type { ParsedNotification } from '#/core/notifications/NotificationService';
import { isOwnLink } from '#/core/utils/links';
import { sleep } from '#/core/utils/waiting';
import { whenIdle } from '#/core/utils/whenIdle';
import { lifecycle } from '#/platform/lifecycle';
import { links } from '#/platform/links';

/** What comes to the app from outside: a link of its own, or a notification that the member has tapped. */
export type Arrival = { kind: 'link'; url: string } | { kind: 'notification'; notif: ParsedNotification };

const WAKING_UP = 100;
const loggable = isLoggable('logger');

/** Until there is a shell to follow it. The member means the last one. */
let waiting: Arrival | undefined;
/** The first-run pages and the shell within them: the innermost one follows. */
const shells: ((arrival: Arrival) => void)[] = [];
/** The link that opened the app counts once, however often the app is built anew. */
let launch: Promise<void> | undefined;

async function deliver(): Promise<void> {
  // A phone hands a link over before the app is in front.
  if (lifecycle.phase() !== 'active') await sleep(WAKING_UP);
  const follow = shells.at(-1);
  if (!waiting || !follow) return;
  const arrival = waiting;
  waiting = undefined;
  follow(arrival);
}

/** The one way in: everything from outside is followed once, as soon as the app can. */
export function arrive(arrival: Arrival): void {
  waiting = arrival;
  void deliver();
}

/** For the app's root. Other links than the edition's own belong to others, such as the sign-in providers. */
export function followLinks(appName: string): () => void {
  const take = (url: string | null) => {
    if (!url) return;
    const isOwn = isOwnLink(url, appName);
    if (loggable) getLogger('logger').info(`[DeepLinkService] ${isOwn ? 'handle url' : 'ignore'}`, maskUrl(url));
    if (isOwn) arrive({ kind: 'link', url });
  };
  launch ??= links.initial().then(take, () => undefined);
  return links.subscribe(take);
}

/** For the start, which begins with the tab that a link asks for. The link itself is followed later. */
export async function waitingLink(): Promise<string | undefined> {
  await launch;
  return waiting?.kind === 'link' ? waiting.url : undefined;
}

/** For a shell while it is mounted. What waits comes when the first screen has settled. */
export function receiveArrivals(follow: (arrival: Arrival) => void): () => void {
  shells.push(follow);
  void whenIdle().then(deliver);
  return () => void shells.splice(shells.indexOf(follow), 1);
}
