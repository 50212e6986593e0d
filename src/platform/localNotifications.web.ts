/*
 * Keeps notifications in the simulated phone's list instead of handing them to a system. Tapping
 * an entry takes it out of the list, then reports it to the `onTapped` listeners.
 */
import type { LocalNotifications } from './localNotifications.types';
import { onPhoneEvent, phone, tapNotification } from './phoneControls.web';

function remove(keep: (notification: (typeof phone.notifications)[number]) => boolean): void {
  phone.notifications = phone.notifications.filter(keep);
}

export const localNotifications: LocalNotifications = {
  createChannel: async () => undefined,
  async show(notification) {
    const id = notification.id ?? crypto.randomUUID();
    const shown = { ...notification, id };
    // An entry with the same id is replaced, so an id occurs once at most.
    remove((other) => other.id !== id);
    phone.notifications.push({
      ...shown,
      tap() {
        remove((other) => other.id !== id);
        tapNotification(shown);
      },
    });
    return id;
  },
  cancel: async (id) => remove((notification) => notification.id !== id),
  // Without `at` the time counts as 0, so the entry goes. One with a later time stays.
  dismissAll: async () => remove(({ at = 0 }) => at > Date.now()),
  onTapped: (listener) => onPhoneEvent('notificationTapped', listener),
  initialTapped: async () => null,
  async setBadge(count) {
    phone.badge = count;
  },
  getBadge: async () => phone.badge,
};
