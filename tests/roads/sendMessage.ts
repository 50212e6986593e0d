import type { Message, PlatformData } from '#preview/data';

import type { Phone } from './phone';

/** Adds a new message to the inbox of the member who signs in by default. */
export async function sendMessage({ control }: Phone, message: Partial<Message> & { id: string }): Promise<void> {
  const now = Date.now();
  const given = { senderId: 'retailer-pelorin', pictures: {}, read: false, deleted: false, firstLine: '', html: '' };
  const whole = { ...given, subject: message.id, receivedAt: now, changedAt: now, ...message };
  await control('data', { members: { 'person-hanako': { messages: { [message.id]: whole } } } });
}

/** Marks all messages of the same member as read. An unread message would cover the app after each start. */
export async function readMessages({ control }: Phone): Promise<void> {
  const { members } = await control<PlatformData>('data');
  const ids = Object.keys(members['person-hanako']!.messages);
  const messages = Object.fromEntries(ids.map((id) => [id, { read: true }]));
  await control('data', { members: { 'person-hanako': { messages } } });
}
