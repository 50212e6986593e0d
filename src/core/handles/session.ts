import { Failure } from '../failure';

/** Called when a request is sent. The returned function is called if the session of that moment has expired. */
export type NoteSession = () => () => void;

let noteSession: NoteSession | undefined;

export function registerNoteSession(note: NoteSession): void {
  noteSession = note;
}

const quietFailures = new WeakSet<Failure>();

/** Asks the member to sign in again if the request fails because their session has expired. */
export function watchSession<Reply>(request: Promise<Reply>): Promise<Reply> {
  const tellEnded = noteSession?.();
  request.catch((error: unknown) => {
    if (!(error instanceof Failure) || error.kind !== 'expired') return;
    // Waits until the sender has handled the failure: it may use `keepQuiet`, or show its own popup.
    setTimeout(() => quietFailures.has(error) || tellEnded?.());
  });
  return request;
}

/** For work that must not disturb the member: its requests never ask them to sign in again. */
export function keepQuiet<Result>(work: Promise<Result>): Promise<Result> {
  work.catch((error: unknown) => error instanceof Failure && quietFailures.add(error));
  return work;
}
