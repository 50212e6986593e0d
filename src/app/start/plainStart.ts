import { getLogger } from '#/core/log/AppLogger';
import { device } from '#/platform/device';
import { preferences } from '#/platform/preferences';
import { persistor } from '#/store/store';

const MARK = 'plainStart';

/**
 * For an app that cannot be drawn. Its next start does without the resources from the server, and fetches all else that
 * it showed: a wrong value among them would break it again each time.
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

/** The same answer for the whole run, however often its start is repeated. */
export const isPlainStart = (): Promise<boolean> => (isPlain ??= takeMark());
