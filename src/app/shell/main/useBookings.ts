import { useCallback, useEffect } from 'react';

import { bookings } from '#/action/bookings';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import type { News } from '#/core/bookings/bookings';
import { Popup, type PopupOption } from '#/core/handles/popup';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { formatDateVSCurrentTime } from '#/core/utils/dates';
import { sleep } from '#/core/utils/waiting';
import { R } from '#/resource/registry';
import { whenUncovered } from '#/uikit/popups/Layer';

import type { MainAccess } from './mainAccess';

/** The page that made the booking can show its own message first. */
const FIRST_WORD = 1000;
/** Time until the next check of an open booking. It doubles each time. */
const FIRST_PAUSE = 15_000;

const timesOf = ({ bookedAt }: Pick<News, 'bookedAt'>): string =>
  bookedAt.map((time) => formatDateVSCurrentTime(time / 1000)).join(' / ');

/** Not as a toast, which the member could miss. */
async function show(news: News): Promise<void> {
  const { kind, text, mayBeginAnew } = news;
  const message = R.I18n.t(text, { time: timesOf(news) });
  const close: PopupOption =
    kind === 'stuck' ? { text: R.I18n.t('booking_ask_again'), style: 'cancel' } : { text: 'OK' };
  let isBeginningAnew = false;
  const beginAnew: PopupOption = {
    text: R.I18n.t('booking_begin_anew'),
    onPress: () => {
      isBeginningAnew = true;
    },
  };
  await Popup.showPopup({
    message: kind === 'found' && mayBeginAnew ? `${message}\n${R.I18n.t('booking_found_anew')}` : message,
    options: mayBeginAnew ? [close, beginAnew] : [close],
  });
  // If another popup has replaced this one, it comes again.
  if (!Popup.isOpen()) await bookings.hear(news, isBeginningAnew);
}

/** Shown one after the other. The app has only one popup, so the second would replace the first. */
let shown: Promise<void> = Promise.resolve();
function tellNews(accountIds: () => readonly string[]): void {
  const tell = async (): Promise<void> => {
    await sleep(FIRST_WORD);
    await whenUncovered();
    const news = await bookings.nextNews(accountIds());
    if (!news) return;
    await show(news);
    await tell();
  };
  shown = shown.then(tell, tell);
}

/** Settles bookings with an unknown outcome and tells the member. No other code does this. */
export function useBookings({ dispatch, getState, ninjaCallback }: MainAccess): void {
  const accountIds = useCallback(() => getState().user.accounts?.map(({ account }) => account.id) ?? [], [getState]);

  useEffect(
    () =>
      bookings.news.add(() => {
        tellNews(accountIds);
        // The booking may have changed the points.
        dispatch(getSessionInfo()).catch(() => undefined);
      }),
    [dispatch, accountIds],
  );

  useEffect(() => bookings.waits.add(() => ninjaCallback('booking_slow')), [ninjaCallback]);

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useMemberEffect(() => {
    if (!isConnected) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const look = async (pause = FIRST_PAUSE) => {
      clearTimeout(timer);
      const isOpen = await bookings.settle({ dispatch, getState }, accountIds());
      clearTimeout(timer);
      if (isOpen && !isOver) timer = setTimeout(() => void look(2 * pause), pause);
    };
    // Then shows the news that the member has not seen before the app was closed.
    void look().then(() => tellNews(accountIds));
    const ignoreDoubts = bookings.doubts.add(() => void look());
    return () => {
      isOver = true;
      ignoreDoubts();
      clearTimeout(timer);
    };
  }, [dispatch, getState, accountIds, isConnected]);
}
