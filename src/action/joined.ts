import type { Thunk } from '#/store/dispatch';
import { noteMember } from '#/store/signedInMember';

/** Whoever asks for the same while it is on its way gets that answer too, unless another member has signed in. */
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
