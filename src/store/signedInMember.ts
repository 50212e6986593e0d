import { createListeners } from '#/core/events/listeners';

/**
 * Guards against answers that arrive after their member has gone. Whatever asks the platform for something of the
 * member notes at its start who that is, and drops the answer when it is no longer so:
 *
 *   const isStillSignedIn = noteMember();
 *   const reply = await ApiService.getMedia(id);
 *   if (!isStillSignedIn()) return undefined;
 *
 * `memberAction` does this by itself for the actions made with it.
 */
let changes = 0;
const listeners = createListeners();
/** Called at each sign-in and sign-out, before anybody sees the new state. */
export const onMemberChange = listeners.add;

/** Each sign-in and each sign-out counts, also when the same member comes back. */
export function memberChanged(): void {
  changes++;
  listeners.tell();
}

export function noteMember(): () => boolean {
  const noted = changes;
  return () => noted === changes;
}
