import { AppInfo } from '#/core/appInfo';
import { COMPARE_RESULT, versionCompare } from '#/core/utils/versions';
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
  /** JSON texts, and a number of seconds; absent when they were not read. */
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

/** Reads the values as the server of the active environment has them; outside production it names its own. */
export async function fetchConfiguration(items: readonly RemoteItem[]): Promise<Map<string, RemoteValue>> {
  const isProduction = ConfigLoader.active === 'pro';
  const prefix = isProduction ? '' : `${ConfigLoader.activeEnv()?.PLATFORM_CODE ?? ''}_`;
  const hasNews = await remoteConfig.fetch(isProduction ? HOUR : TWO_MINUTES);
  // What was acted upon in an earlier run is not read again, but updates and overrides count at each start.
  const read = hasNews
    ? items
    : items.filter(({ key }) => key.includes('force_update') || key === R.Constants.resourcesConfigKey);
  return new Map(
    read.map(({ key, defaultValue }) => {
      return [key, toValue(remoteConfig.getText(prefix + key) || String(defaultValue || ''))];
    }),
  );
}

/** A version without its trailing zero parts: "1.2.0" and "1.2" are one release. */
const release = (version: string) => version.replace(/(\.0+)+$/, '');

/** What the server demands of this start. Never fails: without an answer no update is needed. */
export async function fetchRemoteConfig(): Promise<RemoteConfigResult> {
  const { defaultForceUpdateValue, appleReviewConfigKey, subscriptionCountDownTimeKey, resourcesConfigKey } =
    R.Constants;
  const hasOwnCountDown = ['dev', 'staging'].includes(ConfigLoader.active);
  try {
    const values = await fetchConfiguration([
      ...Object.entries(defaultForceUpdateValue).map(([name, defaultValue]) => ({
        key: name.toLowerCase(),
        defaultValue,
      })),
      ...(os.branch === 'ios' ? [{ key: appleReviewConfigKey }] : []),
      ...(hasOwnCountDown ? [{ key: subscriptionCountDownTimeKey }] : []),
      { key: resourcesConfigKey },
    ]);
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
  } catch {
    return { needUpdate: false };
  }
}
