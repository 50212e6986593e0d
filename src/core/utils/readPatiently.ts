import { sleep } from './waiting';

/** Between the attempts. */
const PAUSES = [100, 400, 1500];

/** Reads from the phone's storage, which refuses for a moment while the phone starts or is being unlocked. */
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
