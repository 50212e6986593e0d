import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { LocaleKey } from '#/resource/locales/locales';

/** Path of the badge's count in the application state. */
export type BadgePath = 'inbox.numOfUnreadMessages' | 'user.numOfUnopenedCoupon';

/** Screen readers read these texts instead of the badge. */
export const newsTexts: Record<BadgePath, LocaleKey> = {
  'inbox.numOfUnreadMessages': 'has_unread_messages',
  'user.numOfUnopenedCoupon': 'has_new_coupons',
};

export const useHasNews = (path?: BadgePath): boolean =>
  useAppSelector(({ inbox, user }) => {
    if (path === 'inbox.numOfUnreadMessages') return inbox.numOfUnreadMessages > 0;
    return path === 'user.numOfUnopenedCoupon' && user.numOfUnopenedCoupon > 0;
  });
