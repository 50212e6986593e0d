import type { Thunk } from '#/store/dispatch';
import { noteMember } from '#/store/signedInMember';

/** Calls at the same time share one request and its answer, unless another member has signed in. */
export function joined<Result>(action: () => Thunk<Promise<Result>>): () => Thunk<Promise<Result>> {
  let running: { answer: Promise<Result>; isStillSignedIn: () => boolean } | undefined;
  return () => (dispatch) => {
    if (running?.isStillSignedIn()) return running.answer;
    const own = { isStillSignedIn: noteMember(), answer: dispatch(action()) };
    running = own;
    const end = () => {
      if (running === own) running = undefined;
    };
    own.answer.then(end, end);
    return own.answer;
  };
}
