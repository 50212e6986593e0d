import { kindOf, nameOfError } from '#/core/failure';
import { sleep } from '#/core/utils/waiting';

const RETRY_AFTER = 1000;

/**
 * Books, and asks once more when the answer was lost on its way. The platform knows the repeat of a request by its id:
 * it books nothing twice, and says what became of the first.
 */
export async function bookOnce<Result>(book: () => Promise<Result>): Promise<Result> {
  try {
    return await book();
  } catch (error) {
    if (kindOf(error) !== 'cutOff' || nameOfError(error) !== 'error_network_request_failed') throw error;
    await sleep(RETRY_AFTER);
    return book();
  }
}
