import { sleep } from './waiting';

/** Milliseconds before each retry. */
const PAUSES = [100, 400, 1500];

/** Reads from the phone's storage, with retries: it can fail for a moment while the phone starts or is unlocked. */
export async function readPatiently<Result>(read: () => Promise<Result>): Promise<Result> {
  for (const pause of PAUSES) {
    try {
      return await read();
    } catch {
      await sleep(pause);
    }
  }
  return read();
}
