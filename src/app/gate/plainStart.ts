import { getLogger } from '#/core/log/AppLogger';
import { device } from '#/platform/device';
import { preferences } from '#/platform/preferences';
import { persistor } from '#/store/store';

const MARK = 'plainStart';

/**
 * Restarts an app that fails to render. A wrong stored value would break it at each start. The restart therefore
 * ignores the resources from remote config and fetches everything else again.
 */
export async function startPlain(): Promise<void> {
  const prepared = await Promise.allSettled([preferences.setItem(MARK, 'true'), persistor.forget()]);
  for (const step of prepared) if (step.status === 'rejected') getLogger().error('A plain start', step.reason);
  await device.restart();
}

async function takeMark(): Promise<boolean> {
  try {
    const isMarked = (await preferences.getItem(MARK)) === 'true';
    if (isMarked) await preferences.removeItem(MARK);
    return isMarked;
  } catch {
    return false;
  }
}

let isPlain: Promise<boolean> | undefined;

/** Returns the same answer for the whole run, also when the start is repeated. */
export const isPlainStart = (): Promise<boolean> => (isPlain ??= takeMark());
