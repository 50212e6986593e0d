import type { ParsedNotification } from '#/core/notifications/NotificationService';

import { createSlice } from './slice';

/** The tapped notification that opened the app, until the screen it leads to has shown its target. */
export interface NotificationState {
  openedFromTray: boolean;
  notif: Partial<ParsedNotification>;
}

const defaults: NotificationState = { openedFromTray: false, notif: {} };

export const notification = createSlice(() => defaults, {
  OPENED_FROM_TRAY: (state, data) => ({ ...state, ...data }),
  LOGGED_OUT: () => defaults,
  CHANGE_APP: () => defaults,
});
