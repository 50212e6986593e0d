import { type RecordFor } from '../entityDatabase';
import { LocalDatabase } from '../LocalDatabase';
import type { MessageRow } from '../records/inbox';
import { succeeds } from './succeeds';

/** The id of a message, and the fields to change. */
export type MessageChange = RecordFor<MessageRow> & {
  id: string;
  /** The body: HTML with its pictures inside. An empty one deletes the stored body. */
  mailContent?: string;
};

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

  hasMessageBody: (id: string): boolean => LocalDatabase.hasText(id),

  /** Undefined until the body has been fetched. */
  getMessageBody: (id: string): Promise<string | undefined> => LocalDatabase.readText(id),

  updateMessage: ({ mailContent, ...message }: MessageChange): boolean =>
    succeeds(() => {
      LocalDatabase.save('Message', message);
      if (mailContent !== undefined) LocalDatabase.saveText(message.id, mailContent);
    }),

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
