import type { PermissionKind, Permissions, PermissionStatus } from './permissions.types';
import { phoneState } from './phoneControls.web';

const STATUS: { [State in PermissionState]: PermissionStatus } = {
  granted: 'granted',
  denied: 'never_ask_again',
  prompt: 'not-determined',
};

async function check(kind: PermissionKind): Promise<PermissionStatus> {
  const set = phoneState.permissions[kind];
  if (set) return set;
  if (kind === 'location' && phoneState.position !== undefined) return 'granted';
  // Photos go through the browser's file dialogs and notifications into a list: nobody needs to be asked.
  if (kind !== 'camera' && kind !== 'location') return 'granted';
  const name = (kind === 'camera' ? 'camera' : 'geolocation') as PermissionName;
  return STATUS[(await navigator.permissions.query({ name })).state];
}

/** Browsers ask only when the thing itself is wanted. */
const want = {
  async camera() {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    for (const track of stream.getTracks()) track.stop();
  },
  location: () =>
    new Promise<void>((resolve) => {
      navigator.geolocation.getCurrentPosition(
        () => resolve(),
        () => resolve(),
      );
    }),
};

export const permissions: Permissions = {
  check,
  async request(kind) {
    const before = await check(kind);
    if (before !== 'not-determined' || (kind !== 'camera' && kind !== 'location')) return before;
    try {
      await want[kind]();
    } catch {
      // Refused, or there is no camera; what the browser now answers tells which.
    }
    const after = await check(kind);
    return after === 'not-determined' ? 'denied' : after;
  },
};
