import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { LocaleKey } from '#/resource/locales/locales';

/** What a badge tells of, by its place in the application state. */
export type BadgePath = 'inbox.numOfUnreadMessages' | 'user.numOfUnopenedCoupon';

/** What screen readers say in place of the badge. */
export const newsTexts: Record<BadgePath, LocaleKey> = {
  'inbox.numOfUnreadMessages': 'has_unread_messages',
  'user.numOfUnopenedCoupon': 'has_new_coupons',
};

export const useHasNews = (path?: BadgePath): boolean =>
  useAppSelector(({ inbox, user }) => {
    if (path === 'inbox.numOfUnreadMessages') return inbox.numOfUnreadMessages > 0;
    return path === 'user.numOfUnopenedCoupon' && user.numOfUnopenedCoupon > 0;
  });
