import { AppInfo } from '#/core/appInfo';
import { COMPARE_RESULT, versionCompare } from '#/core/utils/versions';
import { sleep } from '#/core/utils/waiting';
import { os } from '#/platform/os';
import { remoteConfig } from '#/platform/remoteConfig';
import { R } from '#/resource/registry';

import { ConfigLoader } from './ConfigLoader';

export interface RemoteConfigResult {
  needUpdate: boolean;
  /** The update cannot be skipped. */
  required?: boolean;
  version?: string;
  url?: string;
  message?: string;
  /** Two JSON texts and a number of seconds. They are absent if they were not read. */
  appleReviewConfig?: string;
  resourcesConfig?: string;
  subscriptionCountDownTime?: string;
}
export interface RemoteItem {
  key: string;
  defaultValue?: string | boolean;
}
export interface RemoteValue {
  asString(): string;
  asBoolean(): boolean;
}

const HOUR = 3600;
const TWO_MINUTES = 120;

const toValue = (text: string): RemoteValue => ({
  asString: () => text,
  asBoolean: () => /^(1|true|t|yes|y|on)$/i.test(text),
});

/** The active values for the current environment. Outside production, their keys begin with the platform code. */
function readActive(items: readonly RemoteItem[]): Map<string, RemoteValue> {
  const prefix = ConfigLoader.active === 'pro' ? '' : `${ConfigLoader.activeEnv()?.PLATFORM_CODE ?? ''}_`;
  return new Map(
    items.map(({ key, defaultValue }) => {
      return [key, toValue(remoteConfig.getText(prefix + key) || String(defaultValue || ''))];
    }),
  );
}

/** Values that an earlier run has applied are not read again, except for updates and resource overrides. */
const isReadAlways = ({ key }: RemoteItem) => key.includes('force_update') || key === R.Constants.resourcesConfigKey;

export async function fetchConfiguration(items: readonly RemoteItem[]): Promise<Map<string, RemoteValue>> {
  const hasNews = await remoteConfig.fetch(ConfigLoader.active === 'pro' ? HOUR : TWO_MINUTES);
  return readActive(hasNews ? items : items.filter(isReadAlways));
}

/** A version without its trailing zero parts: "1.2.0" and "1.2" are one release. */
const release = (version: string) => version.replace(/(\.0+)+$/, '');

function requestedItems(): RemoteItem[] {
  const { defaultForceUpdateValue, appleReviewConfigKey, subscriptionCountDownTimeKey, resourcesConfigKey } =
    R.Constants;
  const hasOwnCountDown = ['dev', 'staging'].includes(ConfigLoader.active);
  return [
    ...Object.entries(defaultForceUpdateValue).map(([name, defaultValue]) => ({
      key: name.toLowerCase(),
      defaultValue,
    })),
    ...(os.branch === 'ios' ? [{ key: appleReviewConfigKey }] : []),
    ...(hasOwnCountDown ? [{ key: subscriptionCountDownTimeKey }] : []),
    { key: resourcesConfigKey },
  ];
}

function resultOf(values: Map<string, RemoteValue>): RemoteConfigResult {
  const { appleReviewConfigKey, subscriptionCountDownTimeKey, resourcesConfigKey } = R.Constants;
  const text = (key: string) => values.get(key)?.asString();
  const flag = (key: string) => values.get(key)?.asBoolean() ?? false;
  const version = text('force_update_current_version') ?? '';
  return {
    needUpdate:
      flag('force_update_enabled') &&
      version !== '' &&
      versionCompare(release(version), release(AppInfo.appVersion)) === COMPARE_RESULT.ASCENDING,
    required: flag('force_update_required'),
    version,
    url: text('force_update_url'),
    message: text('force_update_message'),
    appleReviewConfig: text(appleReviewConfigKey),
    resourcesConfig: text(resourcesConfigKey),
    subscriptionCountDownTime: text(subscriptionCountDownTimeKey),
  };
}

interface Waiting {
  /** How many milliseconds to wait. After that, the values of an earlier run apply. */
  patience?: number;
  /** Gets an answer that comes after `patience` has run out. */
  onLate?: (result: RemoteConfigResult) => void;
}

/** What the server demands at this start, such as an update. Never throws: without an answer, no update is needed. */
export async function fetchRemoteConfig({ patience, onLate }: Waiting = {}): Promise<RemoteConfigResult> {
  const items = requestedItems();
  const answer = fetchConfiguration(items)
    .then(resultOf)
    .catch(() => ({ needUpdate: false }));
  if (patience === undefined) return answer;
  const inTime = await Promise.race([answer, sleep(patience)]);
  if (inTime) return inTime;
  if (onLate) void answer.then(onLate);
  return resultOf(readActive(items.filter(isReadAlways)));
}
