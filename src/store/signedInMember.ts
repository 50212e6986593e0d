import { createListeners } from '#/core/events/listeners';

/**
 * Guards against answers that arrive after their member has signed out. Code that asks the platform for member data
 * calls `noteMember` at its start, and drops the answer if the member has changed since:
 *
 *   const isStillSignedIn = noteMember();
 *   const reply = await api.getMedia(id);
 *   if (!isStillSignedIn()) return undefined;
 *
 * Actions made with `memberAction` do this automatically.
 */
let changes = 0;
const listeners = createListeners();
/** Listeners run at each sign-in and sign-out, before anybody sees the new state. */
export const onMemberChange = listeners.add;

/** Every sign-in and sign-out counts, even if the same member comes back. */
export function memberChanged(): void {
  changes++;
  listeners.tell();
}

export function noteMember(): () => boolean {
  const noted = changes;
  return () => noted === changes;
}
