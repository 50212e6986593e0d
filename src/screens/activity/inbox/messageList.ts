import type { MessageRow } from '#/database/records/inbox';
import type { StoredRow } from '#/database/rows';

/** What the list shows of a message. */
export interface ListedMessage extends Pick<
  MessageRow,
  'id' | 'fromId' | 'subject' | 'firstLineContent' | 'receivedTime' | 'readMarkLocal'
> {
  /** "today", "this_month", or the month from 0 to 11 with its year, such as "0-2024". */
  section: string;
}

export interface MessageSection {
  key: string;
  rows: ListedMessage[];
}

/** The section of a time. All messages received between `since` and that time belong to it too. */
function sectionAt(seconds: number, now: Date): { key: string; since: number } {
  const date = new Date(seconds * 1000);
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  if (year !== now.getFullYear() || month !== now.getMonth()) {
    return { key: `${month}-${year}`, since: new Date(year, month).getTime() / 1000 };
  }
  return { key: day === now.getDate() ? 'today' : 'this_month', since: new Date(year, month, day).getTime() / 1000 };
}

/** The last copy of each row. An unchanged row keeps its copy, so that the list does not redraw it. */
const copies = new WeakMap<object, ListedMessage>();

const fields = ['id', 'fromId', 'subject', 'firstLineContent', 'receivedTime', 'readMarkLocal'] as const;

function copyOf(message: StoredRow<MessageRow>, section: string): ListedMessage {
  const before = copies.get(message);
  if (before?.section === section && fields.every((name) => before[name] === message[name])) return before;
  const { id, fromId, subject, firstLineContent, receivedTime, readMarkLocal } = message;
  const copy = { id, fromId, subject, firstLineContent, receivedTime, readMarkLocal, section };
  copies.set(message, copy);
  return copy;
}

/** Deleted on this phone or on another one. The count of unread messages leaves these out too. */
export const isDeleted = ({ deleted, deletedLocal }: Pick<MessageRow, 'deleted' | 'deletedLocal'>): boolean =>
  deleted || deletedLocal;

interface Listing {
  now?: Date;
  /** Stops after this many messages. */
  most?: number;
}

/** Groups the messages by day and month. They must come newest first. */
export function sectionsOf(
  messages: Iterable<StoredRow<MessageRow>>,
  { now = new Date(), most = Infinity }: Listing = {},
): MessageSection[] {
  const sections = new Map<string, ListedMessage[]>();
  let place = { key: '', since: Infinity };
  let listed = 0;
  for (const message of messages) {
    if (isDeleted(message)) continue;
    if (++listed > most) break;
    if (message.receivedTime < place.since) place = sectionAt(message.receivedTime, now);
    const rows = sections.get(place.key) ?? [];
    if (rows.push(copyOf(message, place.key)) === 1) sections.set(place.key, rows);
  }
  return [...sections].map(([key, rows]) => ({ key, rows }));
}

/** The position of the searched text in each of the texts, or -1. */
export function matchesOf(texts: readonly string[], searched: string): number[] {
  const wanted = searched.toLowerCase();
  return texts.map((text) => (wanted ? text.toLowerCase().indexOf(wanted) : -1));
}
