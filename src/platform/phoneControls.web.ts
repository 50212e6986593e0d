import type { AppPhase } from './lifecycle.types';
import type { LocalNotification } from './localNotifications.types';
import type { PermissionKind, PermissionStatus } from './permissions.types';
import type { Coordinates } from './position.types';
import type { PushMessage } from './push.types';

/**
 * Simulates the phone around the app. Through `window.__phone`, developers and tests can do what the system, the
 * phone's owner or another app does on a phone. Only the browser's files import this one.
 */
interface PhoneEvents {
  /** A link delivered to the running app. */
  link: string;
  /** A push message that arrives while the app is in front. */
  message: PushMessage;
  /** A tap on a push message that the system showed. */
  messageTapped: PushMessage;
  notificationTapped: LocalNotification;
  online: boolean;
  position: Coordinates | null;
  /** The text of a code in front of the camera. */
  scan: string;
  textSize: number;
  phase: AppPhase;
}

export interface ReportedAnalytics {
  kind: 'event' | 'screen' | 'userId' | 'userProperty';
  name: string;
  parameters?: { [key: string]: unknown };
  value?: string | null;
}

export interface ShownNotification extends LocalNotification {
  id: string;
  /** Does the same as a member's tap. */
  tap(): void;
}

export interface PhoneControls {
  /** Delivers a link to the app, as another app or the system does. */
  openLink(url: string): void;
  push(message: PushMessage, options?: { tapped?: boolean }): void;
  /** False tells the app that it is offline, and makes its requests fail. */
  setOnline(on: boolean): void;
  /** Null means that the phone finds no position. */
  setPosition(coordinates: Coordinates | null): void;
  /** Sets the member's answer to the phone's question, even before the phone asks. */
  setPermission(kind: PermissionKind, status: PermissionStatus): void;
  scan(text: string): void;
  /** The text size from the phone's settings. 1 is the default. */
  setTextSize(scale: number): void;
  background(): void;
  foreground(): void;
  /** The hardware back button. */
  back(): void;
  /** Addresses that the app has opened outside itself, oldest first. */
  links: string[];
  notifications: ShownNotification[];
  /** What screen readers were told to say, oldest first. */
  announcements: string[];
  analytics: ReportedAnalytics[];
  badge: number;
}

declare global {
  interface Window {
    __phone: PhoneControls;
  }
}

type Listener<Value> = (value: Value) => void;
const listeners: { [Name in keyof PhoneEvents]: Set<Listener<PhoneEvents[Name]>> } = {
  link: new Set(),
  message: new Set(),
  messageTapped: new Set(),
  notificationTapped: new Set(),
  online: new Set(),
  position: new Set(),
  scan: new Set(),
  textSize: new Set(),
  phase: new Set(),
};

export function onPhoneEvent<Name extends keyof PhoneEvents>(
  name: Name,
  listener: Listener<PhoneEvents[Name]>,
): () => void {
  listeners[name].add(listener);
  return () => void listeners[name].delete(listener);
}

function emit<Name extends keyof PhoneEvents>(name: Name, value: PhoneEvents[Name]): void {
  for (const listener of [...listeners[name]]) listener(value);
}

/** What the controls have set. For values that are undefined, the browser's own state counts. */
export const phoneState: {
  online?: boolean;
  position?: Coordinates | null;
  permissions: { [Kind in PermissionKind]?: PermissionStatus };
  textSize: number;
  phase: AppPhase;
  backListeners: (() => boolean)[];
} = { permissions: {}, textSize: 1, phase: 'active', backListeners: [] };

export function setPhase(phase: AppPhase): void {
  if (phoneState.phase === phase) return;
  phoneState.phase = phase;
  emit('phase', phase);
}

// A page in a hidden tab counts as an app in the background.
document.addEventListener('visibilitychange', () => setPhase(document.hidden ? 'background' : 'active'));

let connectedFetch: typeof fetch | undefined;

/** Makes requests fail as they do without a network. The app's own files (`blob:`, `data:`) still load. */
function cutNetwork(cut: boolean): void {
  if (!cut) {
    if (connectedFetch) window.fetch = connectedFetch;
    connectedFetch = undefined;
  } else if (!connectedFetch) {
    const original = window.fetch;
    connectedFetch = original;
    window.fetch = async (input, init) => {
      const address = input instanceof Request ? input.url : String(input);
      if (/^(blob|data):/.test(address)) return original(input, init);
      throw new TypeError('Failed to fetch');
    };
  }
}

export function tapNotification(notification: LocalNotification): void {
  emit('notificationTapped', notification);
  setPhase('active');
}

function readStart(): { link: string | null; push: PushMessage | null } {
  const address = new URL(location.href);
  const link = address.searchParams.get('link');
  const push = address.searchParams.get('push');
  if (link === null && push === null) return { link, push: null };
  // Both only belong to this start. After a reload, the app starts as if from its icon.
  address.searchParams.delete('link');
  address.searchParams.delete('push');
  history.replaceState(history.state, '', address);
  try {
    return { link, push: push === null ? null : (JSON.parse(push) as PushMessage) };
  } catch {
    console.error('The start parameter "push" is not JSON:', push);
    return { link, push: null };
  }
}

/** What opened the app, from the address `/?link=...` or `/?push={...}`. */
export const phoneStart = readStart();

/** False if no listener has handled the press. */
export const pressBack = (): boolean => [...phoneState.backListeners].reverse().some((listener) => listener());

export const phone: PhoneControls = {
  openLink(url) {
    // As on phones, the link arrives before the app counts as being in front.
    emit('link', url);
    setPhase('active');
  },
  push(message, { tapped = false } = {}) {
    if (tapped) {
      emit('messageTapped', message);
      setPhase('active');
    } else if (phoneState.phase === 'active') {
      emit('message', message);
    } else if (message.notification) {
      // In the background, the system shows the message by itself. The app only gets it when the member taps it.
      const { title = '', body = '', image } = message.notification;
      const id = message.messageId ?? crypto.randomUUID();
      phone.notifications.push({
        id,
        title,
        body,
        ...(image === undefined ? {} : { image }),
        ...(message.data ? { data: message.data } : {}),
        tap() {
          phone.notifications = phone.notifications.filter((notification) => notification.id !== id);
          phone.push(message, { tapped: true });
        },
      });
    }
  },
  setOnline(on) {
    phoneState.online = on;
    cutNetwork(!on);
    emit('online', on);
  },
  setPosition(coordinates) {
    phoneState.position = coordinates;
    emit('position', coordinates);
  },
  setPermission(kind, status) {
    phoneState.permissions[kind] = status;
  },
  scan: (text) => emit('scan', text),
  setTextSize(scale) {
    phoneState.textSize = scale;
    emit('textSize', scale);
  },
  background: () => setPhase('background'),
  foreground: () => setPhase('active'),
  back() {
    if (!pressBack()) setPhase('background');
  },
  links: [],
  notifications: [],
  announcements: [],
  analytics: [],
  badge: 0,
};

window.__phone = phone;
