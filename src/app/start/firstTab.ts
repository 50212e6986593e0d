import { checkTabPositionExists } from '#/core/utils/checks';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';

/** Position of the tab that the app begins with. What opened the app decides before what the edition prefers. */
export function firstTab({ user, notification }: RootState, linked: number | undefined): number {
  const { DEFAULT = 0, DEFAULT_NOT_LOGIN = 0, COUPON, INBOX } = R.Enums.TAB_POSITION;
  const usual = user.isLoggedIn ? DEFAULT : DEFAULT_NOT_LOGIN;
  if (linked !== undefined) return linked;
  const { notif, openedFromTray } = notification;
  if (!openedFromTray || !notif.id) return usual;
  const target = notif.referenceType === 'COUPON' ? COUPON : R.Layout.showInboxOnTopBar ? undefined : INBOX;
  return checkTabPositionExists(target) ? target : usual;
}
