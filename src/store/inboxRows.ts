import type { MessageHeader } from '#/core/api/types/inbox';
import { getLogger } from '#/core/log/AppLogger';
import { serverNow } from '#/core/serverClock';
import { Database } from '#/database/Database';
import { LocalDatabase } from '#/database/LocalDatabase';
import type { MessageRow } from '#/database/records/inbox';

import type { ActionData } from './actionData';
import type { InboxState } from './slices/inbox';

export const unreadMessages = (): Pick<InboxState, 'numOfUnreadMessages'> => ({
  numOfUnreadMessages: Database.getUnreadMessageCount(),
});

/**
 * Saves each row on its own, so that one failure does not affect the others. The file is written once. Returns the
 * items that failed.
 */
export function saveEach<Item>(items: readonly Item[], save: (item: Item) => boolean): Item[] {
  const failed = LocalDatabase.write(() => items.filter((item) => !save(item)));
  if (failed.length > 0) getLogger().warn('Rows of the inbox that could not be saved:', failed.length);
  return failed;
}

/**
 * The server sends a header again when its message was read or deleted elsewhere. The body has changed only if the
 * subject or the first line has.
 */
const isRewritten = (held: MessageRow, { subject, firstLineContent }: MessageHeader): boolean =>
  (subject ?? held.subject) !== held.subject || (firstLineContent ?? held.firstLineContent) !== held.firstLineContent;

/** After a list that is dated ahead, the next fetch asks for the changes since this long before the platform's clock. */
const OVERLAP = 60_000;

/**
 * The time after which to ask for changes. One ahead of the platform's clock counts as none: asking for changes after
 * it would find no messages until that time has come.
 */
export const changesSince = (time: number): number => (time > serverNow() ? 0 : time);

/**
 * Saves the headers of a list that is newer than `lastTime`, and returns the time for the next fetch. The member's
 * marks on this phone stay. After a failure the time stays too, so that the next fetch brings the same headers again.
 */
export function saveMessages(data: ActionData['FETCH_MESSAGES'], lastTime: number): number {
  const { messages, senders, lastFetchInboxTime: time } = data;
  if (senders?.length) saveEach(senders, Database.updateSender);
  if (!messages?.length || typeof time !== 'number' || !(time > changesSince(lastTime))) return lastTime;
  // Skip messages without an id: they can never be saved, and would make every fetch fail.
  const readable = messages.filter(({ id }) => id);
  const failed = saveEach(readable, (message) => {
    const held = Database.getMessageById(message.id);
    return Database.updateMessage({
      ...message,
      ...(held && isRewritten(held, message) && { mailContent: '', searchContent: '' }),
      fromName: Database.getSenderByFromId(message.fromId ?? '')?.fromName ?? 'Unknown',
      readMarkLocal: Boolean(message.readMark || held?.readMarkLocal),
      deletedLocal: Boolean(message.deleted || held?.deletedLocal),
    });
  });
  if (failed.length > 0) return lastTime;
  const now = Math.floor(serverNow());
  return time > now ? now - OVERLAP : time;
}

/** Deletes all rows except the marks that the platform does not know yet. The next fetch brings their messages back. */
export function keepUnsentMarks(): void {
  const unsent = Database.getMessages()
    .read()
    .filter(
      ({ readMark, readMarkLocal, deleted, deletedLocal }) => readMark !== readMarkLocal || deleted !== deletedLocal,
    )
    .map(({ id, readMark, readMarkLocal, deleted, deletedLocal }) => ({
      id,
      readMark,
      readMarkLocal,
      deleted,
      deletedLocal,
    }));
  LocalDatabase.write(() => {
    LocalDatabase.removeAll();
    for (const marks of unsent) LocalDatabase.save('Message', marks);
  });
}
