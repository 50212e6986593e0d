import type { Message } from '../../preview/data';
import type { Phone } from './phone';

/** A new message in the inbox of the member who signs in by default. */
export async function sendMessage({ control }: Phone, message: Partial<Message> & { id: string }): Promise<void> {
  const now = Date.now();
  const given = { senderId: 'retailer-pelorin', pictures: {}, read: false, deleted: false, firstLine: '', html: '' };
  const whole = { ...given, subject: message.id, receivedAt: now, changedAt: now, ...message };
  await control('data', { members: { 'person-hanako': { messages: { [message.id]: whole } } } });
}
