import { os } from '#/platform/os';
import { preferences } from '#/platform/preferences';

/** Stored on the phone by the native app that this app replaces. */
export interface EarlierSession {
  sessionId?: string;
  displayName?: string;
}

/** Name of the earlier app's preferences on Android. */
const FILE = 'app_cfg';

/** Returns undefined if the value is missing, empty or unreadable. The start must not fail because of it. */
async function read(key: string): Promise<string | undefined> {
  try {
    return (await preferences.getItem(key, FILE)) || undefined;
  } catch {
    return undefined;
  }
}

function nameIn(socialInfo: string | undefined): string | undefined {
  try {
    const { displayName } = JSON.parse(socialInfo ?? '{}') as { displayName?: unknown };
    return typeof displayName === 'string' && displayName ? displayName : undefined;
  } catch {
    return undefined;
  }
}

const sessionKeys = () =>
  os.branch === 'android' ? ['sessionId', 'social_info'] : ['KeySessionID', 'CredentialUserNameKey', 'SignInUserKey'];

export async function readEarlierSession(): Promise<EarlierSession> {
  const [sessionId, first, second] = await Promise.all(sessionKeys().map(read));
  return { sessionId, displayName: os.branch === 'android' ? nameIn(first) : (first ?? second) };
}

/** Anyone who can read the phone's preferences could use this session. */
export const eraseEarlierSession = () => Promise.all(sessionKeys().map((key) => preferences.removeItem(key, FILE)));

export const readEarlierDeviceId = () => read(os.branch === 'android' ? 'device_id' : '_APPSETTING_DeviceIdKey');
