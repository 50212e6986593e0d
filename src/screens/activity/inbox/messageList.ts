import { shallowEqual } from '#/core/utils/comparison';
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

function sectionOf(seconds: number, now: Date): string {
  const date = new Date(seconds * 1000);
  if (date.getFullYear() !== now.getFullYear() || date.getMonth() !== now.getMonth()) {
    return `${date.getMonth()}-${date.getFullYear()}`;
  }
  return date.getDate() === now.getDate() ? 'today' : 'this_month';
}

/** The last copy of each row: one that still says the same is not drawn again. */
const copies = new WeakMap<object, ListedMessage>();

function copyOf(message: StoredRow<MessageRow>, now: Date): ListedMessage {
  const { id, fromId, subject, firstLineContent, receivedTime, readMarkLocal } = message;
  const section = sectionOf(receivedTime, now);
  const copy = { id, fromId, subject, firstLineContent, receivedTime, readMarkLocal, section };
  const before = copies.get(message);
  if (before && shallowEqual(before, copy)) return before;
  copies.set(message, copy);
  return copy;
}

/** Deleted here or elsewhere. The count of unread messages leaves these out as well. */
export const isDeleted = ({ deleted, deletedLocal }: Pick<MessageRow, 'deleted' | 'deletedLocal'>): boolean =>
  deleted || deletedLocal;

/** The messages by day and month, in their order. */
export function sectionsOf(messages: Iterable<StoredRow<MessageRow>>, now = new Date()): MessageSection[] {
  const sections = new Map<string, ListedMessage[]>();
  for (const message of messages) {
    if (isDeleted(message)) continue;
    const copy = copyOf(message, now);
    const rows = sections.get(copy.section);
    if (rows) rows.push(copy);
    else sections.set(copy.section, [copy]);
  }
  return [...sections].map(([key, rows]) => ({ key, rows }));
}

/** Where the searched text stands in the sender's name, the subject and the first line; -1 for nowhere. */
export function matchesOf(texts: readonly string[], searched: string): number[] {
  const wanted = searched.toLowerCase();
  return texts.map((text) => (wanted ? text.toLowerCase().indexOf(wanted) : -1));
}
