import { api } from '#/core/api/api';
import type { Answer } from '#/core/askUntilKnown';
import { createBookings, type News, type Texts } from '#/core/bookings/bookings';
import type { Outcome } from '#/core/bookings/states';
import { Failure, nameOfError } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { CLOCK_ERROR } from '#/core/serverClock';
import { formatMoment } from '#/core/utils/dates';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { getAppState, store } from '#/store/store';
import type { StoreAccess } from '#/store/thunk';

/** The only way to book what costs money or points. */
export const bookings = createBookings<StoreAccess>(store, () =>
  api.getSessionInfo(getAppState().user.sessionId ?? ''),
);

/** Texts for what stands in a history. */
export const bookingTexts = {
  booked: 'booking_booked',
  refused: 'booking_refused',
  stuck: 'booking_stuck',
  lost: 'booking_lost',
  question: 'booking_question',
  again: 'booking_again',
} satisfies Texts;

/** Texts for what is used up, such as a coupon. */
export const useTexts = {
  booked: 'use_booked',
  refused: 'use_refused',
  stuck: 'use_stuck',
  lost: 'use_lost',
  question: 'use_question',
  again: 'use_again',
} satisfies Texts;

/** What news say under the name of what was booked. */
function messageOf({ note, texts, again }: News): string {
  const time = formatMoment(note.since + CLOCK_ERROR);
  const lines = [R.I18n.t(texts[note.state as Outcome], { time })];
  if (texts.advice && note.state === 'booked') lines.push(R.I18n.t(texts.advice));
  if (again && note.state === 'booked') lines.push(R.I18n.t(texts.question));
  return lines.join('\n');
}

/**
 * Not as a toast, which the member could miss. Returns whether they have read it: a link, a notification or another popup
 * can close it before.
 */
export async function showNews(news: News): Promise<boolean> {
  const { note, texts, again } = news;
  let isOpen = true;
  let isRead = false;
  const read = () => {
    isRead = true;
    return bookings.read(news);
  };
  const repeat = async () => {
    await read();
    const answer = await again?.();
    if (isOpen) Popup.hide();
    // The text is empty if further news tell the outcome.
    if (answer && answer.kind !== 'done') Toast.tellFailure(failureOf(answer));
  };
  const repeatOption = {
    text: R.I18n.t(texts.again),
    showloading: true,
    onPress: () => void repeat(),
  };
  const closeOption = { text: again ? R.I18n.t('btn_close') : 'OK', onPress: () => void read() };
  // The page may have said just now that the outcome is unknown.
  Toast.hide();
  await Popup.showPopup({
    title: note.what.name,
    message: messageOf(news),
    options: again ? [closeOption, repeatOption] : [closeOption],
    onBackPress: () => {
      void read();
      Popup.hide();
    },
  });
  isOpen = false;
  return isRead;
}

/** An error with a text for the member. */
const failureOf = ({ kind, error }: Extract<Answer<unknown>, { error: unknown }>): unknown =>
  kind === 'refused' ? error : new Failure('cutOff', 'booking_unknown', { cause: error });

/**
 * Returns the result of a booking. If there is none, throws an error with a text for the member. The text is empty if a
 * popup tells them.
 */
export function confirmed<Result>(answer: Answer<Result>): Result {
  if (answer.kind === 'done') return answer.result;
  throw failureOf(answer);
}

/** Why the app itself has not sent a booking. Members read this reason, but not those of the platform. */
export function ownReason(error: unknown): LocaleKey | undefined {
  const name = nameOfError(error);
  return name.startsWith('booking_') ? (name as LocaleKey) : undefined;
}
