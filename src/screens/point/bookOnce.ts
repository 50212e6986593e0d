import { askUntilKnown } from '#/core/askUntilKnown';
import { Failure } from '#/core/failure';

/**
 * Books, and asks again while nobody knows what became of it. The platform knows the repeat of a request by its id: it
 * books nothing twice, also when the member tries once more.
 */
export async function bookOnce<Result>(book: () => Promise<Result>): Promise<Result> {
  const answer = await askUntilKnown(book, false);
  if (answer.kind === 'done') return answer.result;
  throw answer.kind === 'unknown' ? new Failure('cutOff', 'booking_unknown', { cause: answer.error }) : answer.error;
}
