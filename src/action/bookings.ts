import { api } from '#/core/api/api';
import type { Answer } from '#/core/askUntilKnown';
import { createBookings, type News } from '#/core/bookings/bookings';
import { Failure, nameOfError } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { formatDateVSCurrentTime } from '#/core/utils/dates';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { getAppState } from '#/store/store';
import type { StoreAccess } from '#/store/thunk';

/** The only way to book what costs money or points. */
export const bookings = createBookings<StoreAccess>(() => api.getSessionInfo(getAppState().user.sessionId ?? ''));

/**
 * Not as a toast, which the member could miss. Returns what they have pressed, if anything: a link, a notification or
 * another popup can close it before.
 */
export async function showNews({ note, again }: News): Promise<'read' | 'again' | undefined> {
  let pressed: 'read' | 'again' | undefined;
  const option = (text: string, choice: typeof pressed) => ({ text, onPress: () => void (pressed = choice) });
  await Popup.showPopup({
    title: note.what.name,
    message: R.I18n.t(`booking_${note.state}` as LocaleKey, { time: formatDateVSCurrentTime(note.since / 1000) }),
    options: [option('OK', 'read'), ...(again ? [option(R.I18n.t('booking_again'), 'again')] : [])],
    onBackPress: () => {
      pressed = 'read';
      Popup.hide();
    },
  });
  if (pressed) await bookings.read({ note });
  return pressed;
}

/** Returns the result of a booking. If there is none, throws an error with a text for the member. */
export function confirmed<Result>(answer: Answer<Result>): Result {
  if (answer.kind === 'done') return answer.result;
  if (answer.kind === 'refused') throw answer.error;
  throw new Failure('cutOff', 'booking_unknown', { cause: answer.error });
}

/** Why the app itself has not sent a booking. Members read this reason, but not those of the platform. */
export function ownReason(error: unknown): LocaleKey | undefined {
  const name = nameOfError(error);
  return name.startsWith('booking_') ? (name as LocaleKey) : undefined;
}
