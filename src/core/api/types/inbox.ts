import type { ApiResponse } from './response';

export interface MessageHeader {
  id: string;
  deleted?: boolean;
  readMark?: boolean;
  updatedTime?: number;
  /** SECONDS since 1970 UTC. */
  receivedTime?: number;
  fromId?: string;
  fromType?: string;
  subject?: string;
  firstLineContent?: string;
}

export interface MessageSender {
  fromId: string;
  fromType?: string;
  fromName?: string;
  logoURL?: string;
  hexColor?: string;
}

export interface MessageHeadersResponse extends ApiResponse {
  /** Sent back as the next start time. */
  lastModifiedTime?: number;
  messages?: MessageHeader[];
  senders?: MessageSender[];
}

/** The message's fields stand at the top of the reply; a refusal has none. */
export interface MessageResponse extends ApiResponse, Partial<MessageHeader> {
  /** The whole message as MIME text. */
  mailContent?: string;
}

export interface MessageStatusChange {
  id: string;
  value: 'READ' | 'DELETED';
}
