import { PATIENCE, PAUSES } from '#/core/askUntilKnown';
import { Failure, kindOf, nameOfError } from '#/core/failure';
import { sleep } from '#/core/utils/waiting';

/** Only these leave the request its id: after any other answer a repeat would be a booking of its own. */
const isLost = (error: unknown): boolean =>
  kindOf(error) === 'cutOff' && ['error_network_request_failed', 'TIMED_OUT'].includes(nameOfError(error));

/**
 * Books, and asks again while answers are lost on their way. The platform knows the repeat of a request by its id: it
 * books nothing twice, and says what became of the first, also when the member tries once more.
 */
export async function bookOnce<Result>(book: () => Promise<Result>): Promise<Result> {
  const start = Date.now();
  let isInDoubt = false;
  for (let attempt = 0; ; attempt++) {
    try {
      return await book();
    } catch (error) {
      isInDoubt ||= isLost(error);
      const pause = PAUSES[attempt];
      if (!isInDoubt || !(isLost(error) || kindOf(error) === 'unreachable')) throw error;
      if (pause === undefined || Date.now() - start > PATIENCE)
        throw new Failure('cutOff', 'booking_unknown', { cause: error });
      await sleep(pause);
    }
  }
}
