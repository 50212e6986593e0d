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
  // Photos use the browser's file dialogs, and notifications go into a list. Neither needs a permission.
  if (kind !== 'camera' && kind !== 'location') return 'granted';
  const name = (kind === 'camera' ? 'camera' : 'geolocation') as PermissionName;
  return STATUS[(await navigator.permissions.query({ name })).state];
}

/** Browsers ask for a permission only when the camera or the position is really used. */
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
      // The member has refused, or there is no camera. The next check tells which.
    }
    const after = await check(kind);
    return after === 'not-determined' ? 'denied' : after;
  },
};
