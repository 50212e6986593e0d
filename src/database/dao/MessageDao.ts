import { type RecordFor } from '../entityDatabase';
import { LocalDatabase } from '../LocalDatabase';
import type { MessageRow } from '../records/inbox';
import { succeeds } from './succeeds';

const newestFirst = { by: 'receivedTime', descending: true } as const;

/** One query for all readers, so that thousands of messages are sorted only once after each change. */
const messages = LocalDatabase.rows('Message', undefined, newestFirst);

export const MessageDao = {
  /** Includes deleted messages. */
  getMessages: () => messages,

  getNewestMessage: () => messages.read().find((row) => !row.deletedLocal && !row.deleted),

  getMessageById: (id: string) => LocalDatabase.find('Message', id),

  getUnreadMessageCount: (): number =>
    LocalDatabase.rows('Message', (row) => !row.readMarkLocal && !row.deletedLocal && !row.deleted).length,

  updateMessage: (message: RecordFor<MessageRow>): boolean => succeeds(() => LocalDatabase.save('Message', message)),

  /** Empties the whole database, not only the inbox. */
  deleteAllMessage: (): boolean => succeeds(() => LocalDatabase.removeAll()),

  /** Includes deleted messages. Ignores upper and lower case. */
  searchMessage(text: string) {
    const wanted = text.toLowerCase();
    const has = (field: string) => field.toLowerCase().includes(wanted);
    return LocalDatabase.rows(
      'Message',
      (row) => has(row.subject) || has(row.searchContent) || has(row.firstLineContent) || has(row.fromName),
      newestFirst,
    );
  },
};
