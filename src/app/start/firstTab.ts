import { positionOf } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';

/** Position of the first tab. A link comes first, then a tapped notification, then the edition's default. */
export function firstTab({ user, notification }: RootState, linked: number | undefined): number {
  const usual = positionOf(user.isLoggedIn ? 'DEFAULT' : 'DEFAULT_NOT_LOGIN') ?? 0;
  if (linked !== undefined) return linked;
  const { notif, openedFromTray } = notification;
  if (!openedFromTray || !notif.id) return usual;
  if (notif.referenceType === 'COUPON') return positionOf('COUPON') ?? usual;
  return (R.Layout.showInboxOnTopBar ? undefined : positionOf('INBOX')) ?? usual;
}
