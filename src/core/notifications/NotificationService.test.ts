/*
 * Checks how a notification gets its id and how a tapped one is kept in the service's module state
 * until it is replaced.
 */
import { NotificationService } from './NotificationService';

const record = (data: { [key: string]: string }, id?: string) => ({
  id,
  message: 'Hello',
  data,
  userInteraction: true,
});

// Each row leaves a less preferred id in place where it matters: '5' beats the gcm id, and 'g'
// beats messageId 'm'.
test.each([
  ['its own', record({ 'gcm.message_id': 'g' }, '5'), '5'],
  ['the push service', record({ 'google.message_id': 'g', messageId: 'm' }), 'g'],
  ['the coupon', record({ referenceId: 'c' }), 'c'],
  ['nobody', record({}), ''],
])('a notification is known by the id of %s', (_name, notification, id) => {
  expect(NotificationService.parseNotification(notification).id).toBe(id);
});

test('a newer tap replaces the waiting one', () => {
  NotificationService.scheduleNotification(record({ referenceType: 'COUPON' }), jest.fn());
  const first = NotificationService.getScheduledNotification();
  // Only this record counts as a coupon, because the type COUPON needs a referenceId as well.
  NotificationService.scheduleNotification(record({ referenceType: 'COUPON', referenceId: 'c' }), jest.fn());
  const second = NotificationService.getScheduledNotification();
  expect([first?.isCoupon, second?.isCoupon, first === second]).toEqual([false, true, false]);
});
