import { crashLog } from '#/platform/crashLog';
import { device } from '#/platform/device';
import { preferences } from '#/platform/preferences';

const MARK = 'plainStart';

/**
 * For an app that cannot be drawn. Its next start does without the resources from the server: a wrong one among them
 * would break it again each time.
 */
export async function startPlain(): Promise<void> {
  await preferences.setItem(MARK, 'true').catch(() => undefined);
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

export const recordFailure = (error: Error) => crashLog.recordError(error);
