import { os } from '#/platform/os';
import { preferences } from '#/platform/preferences';

/** What the native app that this one replaces has left on the phone. */
export interface EarlierSession {
  sessionId?: string;
  displayName?: string;
}

/** Where the earlier app kept its values on Android. */
const FILE = 'app_cfg';

/** Nothing there may stop the start: what is missing, empty or unreadable is absent. */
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

/** Anybody who can read the phone's preferences could go on with it. */
export const eraseEarlierSession = () => Promise.all(sessionKeys().map((key) => preferences.removeItem(key, FILE)));

export const readEarlierDeviceId = () => read(os.branch === 'android' ? 'device_id' : '_APPSETTING_DeviceIdKey');
