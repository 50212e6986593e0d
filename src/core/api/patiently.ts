import { nameOfError } from '../failure';
import { sleep } from '../utils/waiting';

/** For this many milliseconds after an answer, the app refuses to send the same request again. */
export const REPEATED_AFTER = 4000;

/**
 * Runs a request that the member may be repeating, for example after part of it was lost. If the app refuses it as
 * too early, this waits and sends it again, so that the member does not have to.
 * @param isWanted False once the member has left the page. The request is then not sent again.
 */
export async function patiently<Result>(request: () => Promise<Result>, isWanted: () => boolean): Promise<Result> {
  try {
    return await request();
  } catch (error) {
    if (nameOfError(error) !== 'AGING_REQUEST') throw error;
    await sleep(REPEATED_AFTER);
    if (!isWanted()) throw error;
    return request();
  }
}
