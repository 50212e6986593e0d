import { generateUUID } from '#/action/actionUtils';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { getLogger } from '#/core/log/AppLogger';
import { preferences } from '#/platform/preferences';

import { readEarlierDeviceId } from './earlierApp';

const KEY = 'deviceKey';

/**
 * Fixes by what the platform knows this installation: the earlier app's identifier, else that of the last run, else a
 * new one. Every request carries it, so this comes before the first.
 */
export async function settleDeviceKey(): Promise<void> {
  const [earlier, stored] = await Promise.all([readEarlierDeviceId(), preferences.getItem(KEY).catch(() => null)]);
  ConfigLoader.deviceKey = earlier ?? (stored || generateUUID());
  if (ConfigLoader.deviceKey === stored) return;
  // Not waited for: on a full phone the key serves this run only.
  preferences
    .setItem(KEY, ConfigLoader.deviceKey)
    .catch((error: unknown) => getLogger().warn('The device key cannot be stored', error));
}
