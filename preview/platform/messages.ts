/*
 * Serves the member's inbox: the list of headers, one message as a mail, and the marks for read
 * and deleted. The app fetches only what changed after a time it already knows, so each change of
 * a mark must also go through `touch`, which moves the message past that time. Deleted messages
 * stay in the data with a mark, because the app learns of the deletion from the next header list.
 * A message's HTML and pictures are packed into MIME text only when it is opened.
 */
import type { MessageHeader } from '#/core/api/types/inbox';
import type { OperationReply } from '#/core/api/types/operations';

import type { Member, Message } from '../data';
import { withOrigin } from '../http';
import { list, record, text } from '../json';
import { readPicture } from '../pictures';
import { Refusal } from '../refusal';
import type { MemberCall, Route } from '../router';
import { SECOND } from '../time';
import { stripTags } from './sendMessage';

/**
 * `receivedTime` is sent in whole seconds, while `updatedTime` keeps the milliseconds of
 * `changedAt`.
 */
const describeHeader = (message: Message): MessageHeader => ({
  id: message.id,
  deleted: message.deleted,
  readMark: message.read,
  updatedTime: message.changedAt,
  receivedTime: Math.floor(message.receivedAt / SECOND),
  fromId: message.senderId,
  fromType: 'RETAILER',
  subject: message.subject,
  firstLineContent: message.firstLine,
});

/** Base64 in lines of 76 characters, as in mails. */
const base64Lines = (bytes: Buffer) => bytes.toString('base64').replace(/.{76}/g, '$&\r\n');

/** The message as a mail: plain text and HTML, then the pictures in the HTML. */
function mimeOf(message: Message, origin: string): string {
  // The two boundaries must differ, because the part with the text versions lies inside the part
  // that also holds the pictures.
  const outer = `related-${message.id}`;
  const inner = `alternative-${message.id}`;
  // The origin has to be filled in before the encoding, since the Base64 text can no longer be
  // searched for paths.
  const html = Buffer.from(withOrigin(`<html><body>${message.html}</body></html>`, origin));
  // The key of each picture becomes its `Content-ID`, by which the HTML can refer to it. A picture
  // that cannot be read is left out, and the mail is still built.
  const pictures = Object.entries(message.pictures).flatMap(([contentId, url]) => {
    const picture = readPicture(url.replace('/_media/', ''));
    if (!picture) return [];
    return [
      `--${outer}`,
      `Content-Type: ${picture.type}; name="${contentId}"`,
      'Content-Transfer-Encoding: base64',
      `Content-ID: <${contentId}>`,
      '',
      base64Lines(picture.bytes),
    ];
  });
  // The empty strings are the blank lines that MIME needs between headers and content. Plain text
  // comes before HTML because mail programs prefer the last version they can show.
  return [
    'MIME-Version: 1.0',
    `Content-Type: multipart/related; boundary="${outer}"`,
    '',
    `--${outer}`,
    `Content-Type: multipart/alternative; boundary="${inner}"`,
    '',
    `--${inner}`,
    'Content-Type: text/plain; charset="UTF-8"',
    'Content-Transfer-Encoding: base64',
    '',
    base64Lines(Buffer.from(stripTags(message.html))),
    `--${inner}`,
    'Content-Type: text/html; charset="UTF-8"',
    'Content-Transfer-Encoding: base64',
    '',
    base64Lines(html),
    `--${inner}--`,
    ...pictures,
    `--${outer}--`,
    '',
  ].join('\r\n');
}

/**
 * Looks only among the member's own messages.
 */
function messageOf(member: Member, id: string): Message {
  const message = member.messages[id];
  if (!message) throw new Refusal('MESSAGE_NOT_FOUND', { http: 404 });
  return message;
}

/**
 * Sets a later time than all changes so far. A fetch of everything after the last known change then includes this one.
 */
function touch(member: Member, message: Message, now: number): void {
  // If now is 1000 and another message also changed at 1000, this one gets 1001. The message's own
  // last change counts too, so its time always moves forward.
  message.changedAt = Math.max(now, ...Object.values(member.messages).map((entry) => entry.changedAt + 1));
}

function headers({ data, member, query }: MemberCall): OperationReply<'fetchMessageHeaders'> {
  // A missing or unreadable time becomes 0, which asks for the full list.
  const fromTime = Number(query.get('fromTime') ?? 0) || 0;
  const all = Object.values(member.messages);
  // `lastModifiedTime` is the value to send as `fromTime` next time. It is not lower than the
  // given time, even with an empty inbox. Deleted messages are included with their mark.
  return {
    status: 0,
    lastModifiedTime: Math.max(fromTime, ...all.map((message) => message.changedAt)),
    messages: all
      .filter((message) => message.changedAt > fromTime)
      .sort((a, b) => b.receivedAt - a.receivedAt)
      .map(describeHeader),
    senders: Object.values(data.retailers).map((retailer) => ({
      fromId: retailer.id,
      fromType: 'RETAILER',
      fromName: retailer.name,
      logoURL: retailer.logoUrl,
      hexColor: retailer.hexColor,
    })),
  };
}

function message({ member, params, query, origin, now }: MemberCall): OperationReply<'getMessageById'> {
  const found = messageOf(member, params.messageId ?? '');
  // Only the first reading counts as a change. Opening the message again leaves `changedAt` alone.
  if (query.get('markAsRead') === 'true' && !found.read) {
    found.read = true;
    touch(member, found, now);
  }
  return { status: 0, ...describeHeader(found), mailContent: mimeOf(found, origin) };
}

function remove({ member, params, now }: MemberCall): OperationReply<'deleteMessage'> {
  const found = messageOf(member, params.messageId ?? '');
  found.deleted = true;
  touch(member, found, now);
  return { status: 0, ...describeHeader(found) };
}

/**
 * Applies a list of marks. Entries with an unknown id or another value are skipped without an
 * error, and the answer holds only the messages that were found and marked.
 */
function changeMarks({ member, body, now }: MemberCall): OperationReply<'updateStatusMessages'> {
  const changed = list(body.json).flatMap((entry) => {
    const found = member.messages[text(record(entry).id)];
    const value = record(entry).value;
    if (!found || (value !== 'READ' && value !== 'DELETED')) return [];
    if (value === 'READ') found.read = true;
    else found.deleted = true;
    // Runs for each message in turn, so several changes in one request get increasing times.
    touch(member, found, now);
    return [describeHeader(found)];
  });
  return { status: 0, data: changed };
}

function readAll({ member, now }: MemberCall): OperationReply<'markAllReadEmail'> {
  for (const entry of Object.values(member.messages)) {
    // Messages already read keep their time and are not sent to the app again.
    if (entry.read) continue;
    entry.read = true;
    touch(member, entry, now);
  }
  return { status: 0, message: 'OK' };
}

export const messageRoutes: Route[] = [
  { method: 'GET', path: '/api/inboxes/me/fetchMessageHeaders', member: headers },
  { method: 'GET', path: '/api/inboxes/me/getMessageById/:messageId', member: message },
  { method: 'POST', path: '/api/inboxes/me/deleteMessage/:messageId', member: remove },
  { method: 'POST', path: '/api/inboxes/me/updateStatusMessages', member: changeMarks },
  { method: 'POST', path: '/api/inboxes/me/messages/markAllRead', member: readAll },
];
