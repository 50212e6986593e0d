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

import { preloadScreens } from '../screens';
import type { MainAccess } from './mainAccess';

/** The page that made the booking can show its own message first. */
const FIRST_WORD = 1000;
/** Unread news come again after this time. */
const UNREAD_PAUSE = 15_000;
/** Time until the next check of an open booking. It doubles each time. */
const FIRST_PAUSE = 15_000;

const timesOf = ({ bookedAt }: Pick<News, 'bookedAt'>): string =>
  bookedAt.map((time) => formatDateVSCurrentTime(time / 1000)).join(' / ');

/**
 * Not as a toast, which the member could miss. Returns whether they have read it: a link, a notification or another popup
 * can close it before.
 */
async function show(news: News): Promise<boolean> {
  const { kind, text, mayBeginAnew } = news;
  const message = R.I18n.t(text, { time: timesOf(news) });
  let pressed: 'close' | 'beginAnew' | undefined;
  const close: PopupOption = {
    ...(kind === 'stuck' ? { text: R.I18n.t('booking_ask_again'), style: 'cancel' } : { text: 'OK' }),
    onPress: () => {
      pressed = 'close';
    },
  };
  const beginAnew: PopupOption = {
    text: R.I18n.t('booking_begin_anew'),
    onPress: () => {
      pressed = 'beginAnew';
    },
  };
  await Popup.showPopup({
    message: kind === 'found' && mayBeginAnew ? `${message}\n${R.I18n.t('booking_found_anew')}` : message,
    options: mayBeginAnew ? [close, beginAnew] : [close],
    onBackPress: () => {
      pressed = 'close';
      Popup.hide();
    },
  });
  if (pressed) await bookings.hear(news, pressed === 'beginAnew');
  return pressed !== undefined;
}

/** Shown one after the other. The app has only one popup, so the second would replace the first. */
let shown: Promise<void> = Promise.resolve();
function tellNews(accountIds: () => readonly string[]): void {
  const tell = async (): Promise<void> => {
    await sleep(FIRST_WORD);
    await whenUncovered();
    const news = await bookings.nextNews(accountIds());
    if (!news) return;
    if (!(await show(news))) await sleep(UNREAD_PAUSE);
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
    const begin = async () => {
      // The pages' code registers most kinds of bookings. Without it, their notes and news are skipped.
      await preloadScreens();
      if (isOver) return;
      await look();
      // The news that the member has not seen before the app was closed.
      tellNews(accountIds);
    };
    void begin();
    const ignoreDoubts = bookings.doubts.add(() => void look());
    return () => {
      isOver = true;
      ignoreDoubts();
      clearTimeout(timer);
    };
  }, [dispatch, getState, accountIds, isConnected]);
}
