import { useEffect } from 'react';

import { bookings } from '#/action/bookings';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import type { News } from '#/core/bookings/bookings';
import { Popup } from '#/core/handles/popup';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { formatDateVSCurrentTime } from '#/core/utils/dates';
import { R } from '#/resource/registry';
import { whenUncovered } from '#/uikit/popups/Layer';

import type { MainAccess } from './mainAccess';

/** Until the next look at what became of a booking; from then on twice as long each time. */
const FIRST_PAUSE = 15_000;

const timesOf = ({ bookedAt }: News): string =>
  bookedAt.map((time) => formatDateVSCurrentTime(time / 1000)).join(' / ');

/** The member may go on asking, or begin anew, knowing that the last try may still be booked. */
function askWhetherToBeginAnew({ note, text }: News): void {
  const beginAnew = () => void bookings.forget(note);
  Popup.show({
    message: R.I18n.t(text),
    options: [
      { text: R.I18n.t('booking_ask_again'), style: 'cancel' },
      { text: R.I18n.t('booking_begin_anew'), onPress: beginAnew },
    ],
  });
}

/** The one place where bookings whose outcome was never heard are settled, and where the member is told. */
export function useBookings({ dispatch, getState, ninjaCallback }: MainAccess): void {
  useEffect(
    () =>
      bookings.news.add((news) => {
        if (news.kind === 'stuck') return askWhetherToBeginAnew(news);
        void whenUncovered().then(() => ninjaCallback(news.text, { time: timesOf(news) }));
        // It may have cost points.
        dispatch(getSessionInfo()).catch(() => undefined);
      }),
    [dispatch, ninjaCallback],
  );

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
