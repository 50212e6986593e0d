import { nameOfError } from '../failure';
import { sleep } from '../utils/waiting';

/** For as long after its answer the app refuses to send the same request again. */
const REPEATED_AFTER = 4000;

/**
 * Runs a request that the member may be trying again, such as after a part of it got lost: what comes too soon for the
 * app itself waits a little longer, in place of asking the member to.
 * @param isWanted False once the member has left the page; then it is not sent again.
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
