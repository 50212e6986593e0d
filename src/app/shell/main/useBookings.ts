import { bookings, showNews } from '#/action/bookings';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { sleep } from '#/core/utils/waiting';
import { whenUncovered } from '#/uikit/popups/Layer';

import { preloadScreens } from '../screens';
import type { MainAccess } from './mainAccess';

/** The page that made the booking can close first what it has open. */
const FIRST_WORD = 300;
/** Unread news come again after this time. */
const UNREAD_PAUSE = 15_000;
/** Time until the next check of an open booking. It doubles each time. */
const FIRST_PAUSE = 15_000;

/** Shown one after the other. The app has only one popup, so the second would replace the first. */
let shown: Promise<void> = Promise.resolve();
function tellNews(accountIds: () => readonly string[]): void {
  const tell = async (): Promise<void> => {
    await sleep(FIRST_WORD);
    await whenUncovered();
    const news = await bookings.news(accountIds());
    if (!news) return;
    if (!(await showNews(news))) await sleep(UNREAD_PAUSE);
    await tell();
  };
  shown = shown.then(tell, tell);
}

/** Finds out the outcomes that are still unknown, and tells the member. Payment pages also do so before they open. */
export function useBookings({ dispatch, getState }: MainAccess): void {
  useMemberEffect(() => bookings.waits.add(() => Toast.tell('booking_slow')), []);

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useMemberEffect(() => {
    if (!isConnected) return;
    const accountIds = () => getState().user.accounts?.map(({ account }) => account.id) ?? [];
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const look = async (pause = FIRST_PAUSE) => {
      clearTimeout(timer);
      const isOpen = await bookings.look(accountIds());
      clearTimeout(timer);
      if (isOver) return;
      tellNews(accountIds);
      if (isOpen) timer = setTimeout(() => void look(2 * pause), pause);
    };
    // The pages' code registers most kinds of bookings. Without it, their notes are skipped.
    void preloadScreens().then(() => (isOver ? undefined : look()));
    const stop = bookings.changes.add(({ state }) => {
      void look();
      // The booking may have changed the points.
      if (state === 'booked') dispatch(getSessionInfo()).catch(() => undefined);
    });
    return () => {
      isOver = true;
      stop();
      clearTimeout(timer);
    };
  }, [dispatch, getState, isConnected]);
}
