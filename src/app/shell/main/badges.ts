import { useAppSelector } from '#/core/hooks/useAppSelector';

/** What a badge tells of, by its place in the application state. */
export type BadgePath = 'inbox.numOfUnreadMessages' | 'user.numOfUnopenedCoupon';

export const useHasNews = (path?: BadgePath): boolean =>
  useAppSelector(({ inbox, user }) => {
    if (path === 'inbox.numOfUnreadMessages') return inbox.numOfUnreadMessages > 0;
    return path === 'user.numOfUnopenedCoupon' && user.numOfUnopenedCoupon > 0;
  });
