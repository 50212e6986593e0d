import { generateUUID } from '#/action/actionUtils';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { getLogger } from '#/core/log/AppLogger';
import { preferences } from '#/platform/preferences';

import { readEarlierDeviceId } from './earlierApp';

const KEY = 'deviceKey';

/**
 * Sets the id of this installation, which is sent with every request. It is the earlier app's id, or the one of the
 * last run, or a new one.
 */
export async function settleDeviceKey(): Promise<void> {
  const [earlier, stored] = await Promise.all([readEarlierDeviceId(), preferences.getItem(KEY).catch(() => null)]);
  ConfigLoader.deviceKey = earlier ?? (stored || generateUUID());
  if (ConfigLoader.deviceKey === stored) return;
  // If it cannot be stored, for example because the phone is full, the key is only used for this run.
  preferences
    .setItem(KEY, ConfigLoader.deviceKey)
    .catch((error: unknown) => getLogger().warn('The device key cannot be stored', error));
}
