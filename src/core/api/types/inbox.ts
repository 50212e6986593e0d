import { flag, listOf, needed, number, record, text, type Typed } from './readers';
import { answer, reply } from './response';

const header = {
  id: text,
  deleted: flag,
  readMark: flag,
  updatedTime: number,
  /** SECONDS since 1970 UTC. */
  receivedTime: number,
  fromId: text,
  fromType: text,
  subject: text,
  firstLineContent: text,
};

export const messageHeader = record({ ...header, id: needed(text) });
export type MessageHeader = Typed<typeof messageHeader>;

const messageSender = record({
  fromId: needed(text),
  fromType: text,
  fromName: text,
  logoURL: text,
  hexColor: text,
});
export type MessageSender = Typed<typeof messageSender>;

export const messageHeaders = answer(
  { messages: listOf(messageHeader) },
  {
    /** The next request sends it as `fromTime`. */
    lastModifiedTime: number,
    senders: listOf(messageSender),
  },
);

/** The message's fields are at the top level of the reply. A refusal has none. */
export const message = answer(
  {
    /** The whole message as MIME text. */
    mailContent: text,
  },
  header,
);

export const deletedMessage = reply(header);

export interface MessageStatusChange {
  id: string;
  value: 'READ' | 'DELETED';
}
