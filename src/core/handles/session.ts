import { Failure } from '../failure';

/** Called when a request is sent. What it returns is called when the platform no longer knows the session of then. */
export type NoteSession = () => () => void;

let noteSession: NoteSession | undefined;

export function registerNoteSession(note: NoteSession): void {
  noteSession = note;
}

const quietFailures = new WeakSet<Failure>();

/** Has the member asked to sign in again when the request fails because their session has ended. */
export function watchSession<Reply>(request: Promise<Reply>): Promise<Reply> {
  const tellEnded = noteSession?.();
  request.catch((error: unknown) => {
    if (!(error instanceof Failure) || error.kind !== 'expired') return;
    // First comes whoever sent the request: the failure may be one to keep quiet about, or have a popup of its own.
    setTimeout(() => quietFailures.has(error) || tellEnded?.());
  });
  return request;
}

/** For work that must not disturb the member: none of the requests in it has them asked. */
export function keepQuiet<Result>(work: Promise<Result>): Promise<Result> {
  work.catch((error: unknown) => error instanceof Failure && quietFailures.add(error));
  return work;
}
