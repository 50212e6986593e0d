import { api } from '#/core/api/api';
import { Popup, type PopupOption } from '#/core/handles/popup';
import { getLogger } from '#/core/log/AppLogger';
import { NotificationService } from '#/core/notifications/NotificationService';
import { crypto } from '#/platform/crypto';
import { R } from '#/resource/registry';
import type { UserState } from '#/store/slices/user';

export const generateUUID = (): string => crypto.randomUUID();

export function showAlert(title: string, message: string, options: PopupOption[]): void {
  Popup.show({ title, message, options });
}

/** Without options the member can only close the message. */
export function apiError(message: string, options?: PopupOption[], onClose?: () => void): void {
  const close: PopupOption = { text: R.I18n.t('btn_close'), onPress: () => onClose?.() };
  showAlert('', message, options?.length ? options : [close]);
}

/** Tells the platform whether the member lets this phone show notifications. */
export function pushNotificationTracking({ isLoggedIn, person }: Pick<UserState, 'isLoggedIn' | 'person'>): void {
  if (!isLoggedIn || !person?.id) return;
  NotificationService.checkPermission(({ alert }) => {
    // No retry: the next start reports again.
    api
      .sendPushNotificationSetting?.(person.id, alert)
      .catch((error: unknown) => getLogger().info('[action] pushNotificationTracking', error));
  });
}
