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

/** Lets the page that has booked show its own message first. */
const FIRST_WORD = 1000;
/** Until the next look at what became of a booking; from then on twice as long each time. */
const FIRST_PAUSE = 15_000;

const timesOf = ({ bookedAt }: Pick<News, 'bookedAt'>): string =>
  bookedAt.map((time) => formatDateVSCurrentTime(time / 1000)).join(' / ');

/** The member closes these by hand, since a toast can be missed or dropped. */
function show({ kind, note, text, ...news }: News): Promise<void> {
  const message = R.I18n.t(text, { time: timesOf(news) });
  if (kind !== 'stuck') return Popup.showPopup({ message, options: [{ text: 'OK' }] });
  // Starting again may book twice, if the last try still arrives. The text says so.
  const startAgain = () => void bookings.forget(note);
  return Popup.showPopup({
    message,
    options: [
      { text: R.I18n.t('booking_ask_again'), style: 'cancel' },
      { text: R.I18n.t('booking_begin_anew'), onPress: startAgain },
    ],
  });
}

/** One after the other: the app has one popup, and a second would replace the first. */
let shown: Promise<void> = Promise.resolve();
function tell(news: News): void {
  shown = shown
    .then(() => sleep(FIRST_WORD))
    .then(whenUncovered)
    .then(() => show(news));
}

/** The one place where bookings whose outcome was never heard are settled, and where the member is told. */
export function useBookings({ dispatch, getState, ninjaCallback }: MainAccess): void {
  useEffect(
    () =>
      bookings.news.add((news) => {
        tell(news);
        // It may have cost points.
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
