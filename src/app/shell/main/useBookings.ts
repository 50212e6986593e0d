import { useEffect } from 'react';

import { bookings } from '#/action/bookings';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import type { News } from '#/core/bookings/bookings';
import { Popup } from '#/core/handles/popup';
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
function show({ kind, note, text, ...news }: News): Promise<void> {
  const message = R.I18n.t(text, { time: timesOf(news) });
  if (kind !== 'stuck') return Popup.showPopup({ message, options: [{ text: 'OK' }] });
  // A new start can book twice if the last try still arrives. The text warns of that.
  const startAgain = () => void bookings.forget(note);
  return Popup.showPopup({
    message,
    options: [
      { text: R.I18n.t('booking_ask_again'), style: 'cancel' },
      { text: R.I18n.t('booking_begin_anew'), onPress: startAgain },
    ],
  });
}

/** Shown one after the other. The app has only one popup, so the second would replace the first. */
let shown: Promise<void> = Promise.resolve();
function tell(news: News): void {
  shown = shown
    .then(() => sleep(FIRST_WORD))
    .then(whenUncovered)
    .then(() => show(news));
}

/** Settles bookings with an unknown outcome and tells the member. No other code does this. */
export function useBookings({ dispatch, getState, ninjaCallback }: MainAccess): void {
  useEffect(
    () =>
      bookings.news.add((news) => {
        tell(news);
        // The booking may have changed the points.
        dispatch(getSessionInfo()).catch(() => undefined);
      }),
    [dispatch, ninjaCallback],
  );

  useEffect(() => bookings.waits.add(() => ninjaCallback('booking_slow')), [ninjaCallback]);

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useMemberEffect(() => {
    if (!isConnected) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const look = async (pause = FIRST_PAUSE) => {
      clearTimeout(timer);
      const accountIds = getState().user.accounts?.map(({ account }) => account.id) ?? [];
      const isOpen = await bookings.settle({ dispatch, getState }, accountIds);
      clearTimeout(timer);
      if (isOpen && !isOver) timer = setTimeout(() => void look(2 * pause), pause);
    };
    void look();
    const ignoreDoubts = bookings.doubts.add(() => void look());
    return () => {
      isOver = true;
      ignoreDoubts();
      clearTimeout(timer);
    };
  }, [dispatch, getState, isConnected]);
}
