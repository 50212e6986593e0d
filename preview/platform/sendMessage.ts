/*
 * Puts a message into the member's inbox under its id, unread and with a preview line made from
 * the HTML without its tags.
 */
import type { Member, Message } from '../data';

export const stripTags = (html: string) =>
  html
    .replace(/<[^>]*>/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();

export function sendMessage(
  member: Member,
  given: Pick<Message, 'id' | 'subject' | 'html' | 'receivedAt'> & Partial<Message>,
): void {
  // The given fields are spread last, so they override these defaults. An id already in use
  // replaces the earlier message.
  member.messages[given.id] = {
    senderId: 'retailer-pelorin',
    firstLine: stripTags(given.html).slice(0, 60),
    pictures: {},
    changedAt: given.receivedAt,
    read: false,
    deleted: false,
    ...given,
  };
}
