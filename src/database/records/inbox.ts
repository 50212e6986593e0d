export interface MessageRow {
  id: string;
  /**
   * `deleted` and `readMark` are the server's values. The fields with `Local` are the member's marks on this device.
   */
  deleted: boolean;
  readMark: boolean;
  deletedLocal: boolean;
  readMarkLocal: boolean;
  updatedTime: number;
  /** SECONDS since 1970 UTC. */
  receivedTime: number;
  fromId: string;
  fromType: string;
  /** Copied from the sender when the header is saved. */
  fromName: string;
  subject: string;
  firstLineContent: string;
  /** The body's plain text, for the search. `getMessageBody` reads the body itself. */
  searchContent: string;
}

export interface SenderRow {
  fromId: string;
  logoURL: string;
  fromType: string;
  fromName: string;
  hexColor: string;
}
